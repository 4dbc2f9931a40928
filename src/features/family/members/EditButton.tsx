export function EditButton() {
  return null
}
