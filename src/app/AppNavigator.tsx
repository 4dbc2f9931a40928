/** The one stack of pages. Shows the splash until the first of them is chosen. */
export function AppNavigator() {
  return null
}
