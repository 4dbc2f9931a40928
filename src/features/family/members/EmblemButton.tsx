export function EmblemButton() {
  return null
}
