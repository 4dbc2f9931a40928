/** A spinner that blocks the whole app. */
export function Loader(_props: { visible: boolean }) {
  return null
}
