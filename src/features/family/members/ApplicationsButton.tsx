export function ApplicationsButton() {
  return null
}
