import { askStandIn } from '../askStandIn'
import type { VerifyPhone } from './phoneVerification.types'

/** Browsers get their codes from the development server: its console and the operator's page show them. */
export const verifyPhone: VerifyPhone = async (phone) => {
  const { ticket } = await askStandIn('POST /stand-ins/phone/send', { phone })
  return {
    confirm: async (code) => (await askStandIn('POST /stand-ins/phone/confirm', { ticket, code })).idToken,
  }
}
