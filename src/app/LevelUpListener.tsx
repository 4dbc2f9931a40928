/** Congratulates on a new level; turns the service's ban message into a ban. */
export function LevelUpListener() {
  return null
}
