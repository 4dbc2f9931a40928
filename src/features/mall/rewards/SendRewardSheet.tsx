import type { RewardStock } from '@protocol/mall'
import { GiftSheet } from '../GiftSheet'
import { IdSearch } from './IdSearch'
import { useSendReward } from './useRewardActions'
import { useRewardText } from './useRewardText'

type SendRewardSheetProps = { reward: RewardStock; visible: boolean; onClose: () => void }

/** Whom a reward is for: a friend, or anybody by their ID. */
export function SendRewardSheet({ reward, visible, onClose }: SendRewardSheetProps) {
  const text = useRewardText()
  const { run, busy, arg } = useSendReward(reward, onClose)
  return (
    <GiftSheet
      visible={visible}
      title={`${text('sendTitle')} · ${reward.label ?? ''}`}
      texts={{ search: text('searchFriends'), none: text('noFriends'), notFound: text('noFriends') }}
      busyId={busy ? arg?.id : undefined}
      onPick={run}
      onClose={onClose}
    >
      <IdSearch isSending={busy} onPick={run} />
    </GiftSheet>
  )
}
