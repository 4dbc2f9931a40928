import type { RewardStock } from '@protocol/mall'
import { refreshUser } from '@/core/refreshUser'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { readMessageRights } from '../messageRights'
import { isPackType } from '../shop/mallItems'
import { sendRewardStock } from '../storeApi'
import { allMallKeys } from '../useStoreItems'
import { countIn } from './rewardItems'

export const rewardsKey = ['rewards']

/** Uses a reward for oneself. It costs no coins, but like coins it goes only once. */
export function useApplyReward(reward: RewardStock) {
  const t = useText('screens')
  const { _id, kind, label: item = '', durationDays: days = 0 } = reward
  const readRights = () => isPackType(kind) && readMessageRights(kind)
  const words = kind === 'flying_msg' ? 'selfMsgFlyPack' : kind === 'room_image' ? 'selfMsgPack' : 'selfMsg'
  return useSpend({
    what: _id,
    ask: {
      title: t('rewardCenter.selfTitle'),
      message: t(`rewardCenter.${words}`, { item, days, count: countIn(reward) }),
      icon: 'gift-outline',
      iconColor: colors.success,
      yes: t('rewardCenter.apply'),
      no: t('specialId.cancel'),
    },
    send: () => sendRewardStock(_id),
    refresh: [rewardsKey, ...allMallKeys],
    done() {
      refreshUser()
      readRights()
      dialog.tell({ title: t('rewardCenter.done'), message: t('rewardCenter.selfDone'), tone: 'success' })
    },
    failed(error) {
      readRights()
      dialog.fail(error, { title: t('mall.error') })
    },
  })
}

export type Receiver = { id: string; name: string }

/** Gives a reward to somebody. */
export function useSendReward(reward: RewardStock, onSent: () => void) {
  const t = useText('screens')
  const { _id, label: item = '', durationDays: days = 0 } = reward
  const look = { icon: 'paper-plane-outline', iconColor: colors.success } as const
  return useSpend({
    what: ({ id }: Receiver) => `${_id} for ${id}`,
    ask: ({ name }) => ({
      title: t('mall.send'),
      message: t(isPackType(reward.kind) ? 'rewardCenter.confirmSendPack' : 'rewardCenter.confirmSend', {
        item,
        days,
        name,
      }),
      yes: t('mall.send'),
      no: t('specialId.cancel'),
      ...look,
    }),
    send: ({ id }) => sendRewardStock(_id, id),
    refresh: [rewardsKey],
    done(_answer, { name }) {
      onSent()
      dialog.tell({ title: t('mall.sent'), message: t('rewardCenter.sentMsg', { item, name }), ...look })
    },
    failed: (error) => dialog.fail(error, { title: t('mall.sendFailed') }),
  })
}
