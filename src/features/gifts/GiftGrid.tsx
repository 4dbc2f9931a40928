import { FlatList, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { StateView } from '@/ui/StateView'
import { failureText } from '@/ui/sheets/failureText'
import { colors, spacing, typography } from '@/ui/theme'
import { giftIdOf } from './catalogue'
import { GiftTile } from './GiftTile'
import { PANEL_WIDTH, useIsLow } from './PanelContainer'
import type { GiftChoice } from './useGiftChoice'

const COLUMNS = 4
/** Where there are more of them. */
const COLUMN_WIDTH = 80

type GiftGridProps = {
  choice: Pick<GiftChoice, 'list' | 'gift' | 'choose'>
  /** Those who are chosen can't get it. */
  isOutOfReach: (gift: NonNullable<GiftChoice['gift']>) => boolean
  stars: ReadonlyMap<string, number>
  lightMode: boolean
}

/** What the open tab sells. */
export function GiftGrid({ choice: { list, gift: chosen, choose }, isOutOfReach, stars, lightMode }: GiftGridProps) {
  const panelWidth = Math.min(useWindowDimensions().width, PANEL_WIDTH)
  const columns = useIsLow() ? Math.max(COLUMNS, Math.floor(panelWidth / COLUMN_WIDTH)) : COLUMNS
  const width = (panelWidth - 2 * spacing.md - (columns - 1) * spacing.sm) / columns
  if (!list.data) return list.error && !list.isFetching ? <Failure list={list} /> : <StateView query={list} />
  if (list.data.length === 0) return <NoGifts />

  return (
    <FlatList
      key={columns}
      data={list.data}
      numColumns={columns}
      keyExtractor={giftIdOf}
      initialNumToRender={16}
      style={styles.list}
      contentContainerStyle={styles.content}
      columnWrapperStyle={styles.row}
      renderItem={({ item: gift }) => (
        <GiftTile
          gift={gift}
          width={width}
          isChosen={gift === chosen}
          isOutOfReach={isOutOfReach(gift)}
          stars={stars.get(giftIdOf(gift))}
          isMoving={!lightMode}
          onPress={() => choose(gift)}
        />
      )}
    />
  )
}

/** The usual page for it is higher than the room there is between tabs and coins. */
function Failure({ list }: Pick<GiftChoice, 'list'>) {
  const t = useText('common')
  const retry = <Button kind="outline" icon="refresh" label={t('buttons.retry')} onPress={list.refetch} />
  return (
    <ScrollView contentContainerStyle={styles.failure}>
      <StateView title={t('alerts.loadFailed')} text={failureText(list.error)} action={retry} />
    </ScrollView>
  )
}

function NoGifts() {
  const t = useText('liveRoom')
  return (
    <View style={styles.empty}>
      <MaterialIcon name="gift-off-outline" size={44} color={colors.textMuted} />
      <Text style={styles.words}>{t('gift.none')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingVertical: spacing.s6, paddingHorizontal: spacing.md },
  row: { gap: spacing.sm },
  failure: { flexGrow: 1 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  words: { ...typography.body, color: colors.textSecondary },
})
