/** `agencyInfo`: what the signed-in user's record says of the agency, until the dashboard has come. */
export function AgencyOwnerTab(_props: { agencyInfo?: Record<string, unknown> }) {
  return null
}
