// The mercenary troops and their higher forms, as rows of Creature.
export default [];
