/** Stands in for a page that isn't built yet: its name and what it was opened with. */
export function Placeholder() {
  return null
}
