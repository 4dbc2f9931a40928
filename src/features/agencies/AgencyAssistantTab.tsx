/** `agencyInfo`: what the signed-in user's record says of the agency, until the dashboard has come. */
export function AgencyAssistantTab(_props: { agencyInfo?: Record<string, unknown> }) {
  return null
}
