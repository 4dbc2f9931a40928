import type { RewardStock } from '@protocol/mall'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { getRewardStock } from '../storeApi'
import { useLayerItem } from '../useLayerItem'
import { RewardRow } from './RewardRow'
import { SendRewardSheet } from './SendRewardSheet'
import { rewardsKey } from './useRewardActions'

/** What people were given and haven't used yet. */
export function RewardCenterScreen() {
  const t = useText('screens')
  const gift = useLayerItem<RewardStock>()
  const list = usePagedList({ key: rewardsKey, load: async () => ({ rows: await getRewardStock() }) })
  const drawReward = (reward: RewardStock) => <RewardRow reward={reward} onSend={gift.open} />
  return (
    <Screen title={t('rewardCenter.title')}>
      <PagedList
        list={list}
        renderItem={drawReward}
        empty={<StateView icon="gift-outline" title={t('rewardCenter.empty')} />}
        contentStyle={{ paddingBottom: spacing.xxl }}
      />
      {gift.item && (
        <SendRewardSheet key={gift.item._id} reward={gift.item} visible={gift.isOpen} onClose={gift.close} />
      )}
    </Screen>
  )
}
