import type { RewardStock } from '@protocol/mall'
import { refreshUser } from '@/core/refreshUser'
import { useSpend } from '@/features/wallet/useSpend'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { readMessageRights } from '../messageRights'
import { isPackType } from '../shop/mallItems'
import { sendRewardStock } from '../storeApi'
import { allMallKeys } from '../useStoreItems'
import { countIn } from './rewardItems'
import { useRewardText } from './useRewardText'

export const rewardsKey = ['rewards']

/** Uses a reward for oneself. It costs no coins, but like coins it goes only once. */
export function useApplyReward(reward: RewardStock) {
  const text = useRewardText()
  const { _id, kind, label: item = '', durationDays: days = 0 } = reward
  const readRights = () => isPackType(kind) && readMessageRights(kind)
  const words = kind === 'flying_msg' ? 'selfMsgFlyPack' : kind === 'room_image' ? 'selfMsgPack' : 'selfMsg'
  return useSpend({
    what: _id,
    ask: {
      title: text('selfTitle'),
      message: text(words, { item, days, count: countIn(reward) }),
      icon: 'gift-outline',
      iconColor: colors.success,
      yes: text('apply'),
      no: text('cancel'),
    },
    send: () => sendRewardStock(_id),
    refresh: [rewardsKey, ...allMallKeys],
    done() {
      refreshUser()
      readRights()
      dialog.tell({ title: text('done'), message: text('selfDone'), tone: 'success' })
    },
    late: readRights,
    failed: (error) => dialog.fail(error, { title: text('error'), fallback: 'Send failed' }),
  })
}

export type Receiver = { id: string; name: string }

/** Gives a reward to somebody. */
export function useSendReward(reward: RewardStock, onSent: () => void) {
  const text = useRewardText()
  const { _id, label: item = '', durationDays: days = 0 } = reward
  const look = { icon: 'paper-plane-outline', iconColor: colors.success } as const
  return useSpend({
    what: ({ id }: Receiver) => `${_id} for ${id}`,
    ask: ({ name }) => ({
      title: text('send'),
      message: text(isPackType(reward.kind) ? 'confirmSendPack' : 'confirmSend', { item, days, name }),
      yes: text('send'),
      no: text('cancel'),
      ...look,
    }),
    send: ({ id }) => sendRewardStock(_id, id),
    refresh: [rewardsKey],
    done(_answer, { name: who }) {
      onSent()
      dialog.tell({ title: text('sent'), message: text('sentMsg', { item, who }), ...look })
    },
    failed: (error) => dialog.fail(error, { title: text('sendFailed'), fallback: 'Send failed' }),
  })
}
