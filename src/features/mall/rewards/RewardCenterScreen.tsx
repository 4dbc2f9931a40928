import type { RewardStock } from '@protocol/mall'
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
import { useRewardText } from './useRewardText'

/** What people were given and haven't used yet. */
export function RewardCenterScreen() {
  const text = useRewardText()
  const gift = useLayerItem<RewardStock>()
  const list = usePagedList({ key: rewardsKey, load: async () => ({ rows: await getRewardStock() }) })
  const drawReward = (reward: RewardStock) => <RewardRow reward={reward} onSend={gift.open} />
  return (
    <Screen title={text('title')}>
      <PagedList
        list={list}
        renderItem={drawReward}
        empty={<StateView icon="gift-outline" title={text('empty')} />}
        contentStyle={{ paddingBottom: spacing.xxl }}
      />
      {gift.item && (
        <SendRewardSheet key={gift.item._id} reward={gift.item} visible={gift.isOpen} onClose={gift.close} />
      )}
    </Screen>
  )
}
