import type { GloryItem } from '@protocol/users'
import { type RouteProp, useRoute } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { getGloryItems } from '@/features/people/usersApi'
import { inSentence } from '@/i18n/inSentence'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { GloryTile } from './GloryTile'
import { GLORY_PAGE, gloryPage } from './gloryPage'

const columns = { cars: 3, gifts: 4 }

/** Everything of one kind that somebody was given or has collected. */
export function GiftsAllScreen() {
  const t = useText('screens')
  const { userId, type } = useRoute<RouteProp<RouteParams, 'GiftsAll'>>().params
  const title = t(`giftsAll.${type}`)
  const mark = t('giftsAll.on')

  const list = usePagedList<GloryItem>({
    key: ['glory', userId, type],
    load: async (page = 1) => gloryPage(await getGloryItems(userId, type, page, GLORY_PAGE), type, page),
    idOf: ({ giftId }) => giftId,
  })

  return (
    <Screen title={title}>
      <PagedList
        list={list}
        columns={columns[type]}
        renderItem={(item) => <GloryTile item={item} mark={mark} />}
        contentStyle={styles.content}
        empty={
          <StateView
            icon={type === 'gifts' ? 'gift-outline' : 'car-sport-outline'}
            title={t('giftsAll.noItems', { type: (say) => inSentence(say(`giftsAll.${type}`)) })}
          />
        }
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 600, alignSelf: 'center', padding: spacing.md, paddingBottom: spacing.s40 },
})
