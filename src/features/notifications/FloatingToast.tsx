export function FloatingToast() {
  return null
}
