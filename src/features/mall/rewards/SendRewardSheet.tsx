import type { RewardStock } from '@protocol/mall'
import { useText } from '@/i18n/useText'
import { GiftSheet } from '../GiftSheet'
import { IdSearch } from './IdSearch'
import { useSendReward } from './useRewardActions'

type SendRewardSheetProps = { reward: RewardStock; visible: boolean; onClose: () => void }

/** Whom a reward is for: a friend, or anybody by their ID. */
export function SendRewardSheet({ reward, visible, onClose }: SendRewardSheetProps) {
  const t = useText('screens')
  const { run, busy, arg } = useSendReward(reward, onClose)
  return (
    <GiftSheet
      visible={visible}
      title={`${t('rewardCenter.sendTitle')} · ${reward.label ?? ''}`}
      texts={{
        search: t('mall.searchFriends'),
        none: t('rewardCenter.noFriends'),
        notFound: t('rewardCenter.noFriends'),
      }}
      busyId={busy ? arg?.id : undefined}
      onPick={run}
      onClose={onClose}
    >
      <IdSearch isSending={busy} onPick={run} />
    </GiftSheet>
  )
}
