// Kings' heads for lists: the same as beside the player's name.
export { default } from './KingHeadIcon.mjs';
