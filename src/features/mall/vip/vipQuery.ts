import type { VipStatus } from '@protocol/vip'
import { getMyVip } from './vipApi'
import { openVipLevels } from './vipLevelStore'

export const vipKey = ['vip', 'me']

/** The own VIP, known only once there is something to compare it with. */
export const vipQuery = {
  queryKey: vipKey,
  async queryFn(): Promise<VipStatus> {
    const [status] = await Promise.all([getMyVip(), openVipLevels()])
    return status ?? {}
  },
}
