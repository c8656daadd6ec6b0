// Betterments of soldiers: the same pictures as in the research tree.
export { default } from './TechIcon.mjs';
