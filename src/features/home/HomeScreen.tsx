/** The home tab: rooms to enter. */
export function HomeScreen() {
  return null
}
