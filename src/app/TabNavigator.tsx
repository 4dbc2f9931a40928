/** The five main tabs. */
export function TabNavigator() {
  return null
}
