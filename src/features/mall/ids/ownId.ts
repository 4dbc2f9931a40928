import { getMySpecialId, getSpecialIdVouchers } from './specialIdsApi'

export const ownIdKey = ['specialId', 'own']

/** The own special ID, and those that wait for their digits. */
export const ownIdQuery = {
  queryKey: ownIdKey,
  async queryFn() {
    const [own, vouchers] = await Promise.all([getMySpecialId(), getSpecialIdVouchers()])
    return { specialId: own?.specialId ?? undefined, vouchers }
  },
  // Stands there at once when people come back to the tab.
  gcTime: Number.POSITIVE_INFINITY,
}
