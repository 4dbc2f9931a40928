export function CreateRoom() {
  return null
}
