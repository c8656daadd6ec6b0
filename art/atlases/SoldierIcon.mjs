// Soldiers' heads on battle's buttons: the same as in lists.
export { default } from './SoldierHeadIcon.mjs';
