export function MembershipBar() {
  return null
}
