import type { VerifyPhone } from './phoneVerification.types'

export const verifyPhone: VerifyPhone = async () => {
  throw new Error('')
}
