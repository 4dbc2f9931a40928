/*
 * Draws the relations block of the shown profile: a header and a horizontal row of cards. Close
 * friends and couples are loaded by separate queries and merged by relationList, while
 * useRelationPresses supplies the handlers for the row. Owners get a link to the settings, and a
 * sentence in place of the row once both answers are in and empty. On other people's pages the row
 * stays even without cards, because the tile for binding can stand at its head.
 */
import { useQuery } from '@tanstack/react-query'
import { useRef } from 'react'
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useShownProfile } from '@/features/people/ShownProfile'
import { useText } from '@/i18n/useText'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { radius, spacing, typography } from '@/ui/theme'
import { RELATION_CARD } from './CpRelationCard'
import { couplesQuery } from './couplesQuery'
import { CP, cpFont, PROFILE_UI } from './cpArt'
import { ListedCard } from './ListedCard'
import { relationList } from './relationList'
import { closeFriendsQuery } from './relationQueries'
import { useRelationPresses } from './useRelationPresses'

/** On a profile: whom they are closest to. */
export function RelationsSection() {
  const t = useText('screens')
  const { userId, isSelf } = useShownProfile()
  const friends = useQuery(closeFriendsQuery(userId))
  const couples = useQuery(couplesQuery(userId))
  // Either answer may still be undefined here, so the list can grow when the second one arrives.
  const list = relationList(friends.data, couples.data, isSelf)
  // Has to stay above the early return below, since hooks must run in the same order on every
  // render.
  const presses = useRelationPresses()
  // Waits for the friends only while there is nothing to draw: couples that arrive first show at
  // once. A failed request is no longer pending, so the header then appears.
  if (friends.isPending && list.length === 0) return null

  // Nobody is told that they have none while nobody knows.
  const isNone = list.length === 0 && friends.data !== undefined && couples.data !== undefined
  // An owner without friends whose couples failed to load sees the header alone: isNone is false
  // because couples.data is undefined, and the row needs at least one card.
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          {t('cpCenter.title')}
        </Text>
        {isSelf && <SettingsLink />}
      </View>
      {isSelf && isNone && <Text style={styles.none}>{t('cpCenter.noCp')}</Text>}
      {(!isSelf || list.length > 0) && <Row list={list} {...presses} />}
    </View>
  )
}

/**
 * Derived from the hook and from relationList, so the row's props follow when either of them
 * changes.
 */
type RowProps = ReturnType<typeof useRelationPresses> & { list: ReturnType<typeof relationList> }

/** As long as somebody's heart is large, so only what is near is drawn. */
function Row({ list, openCard, openAvatar, bind }: RowProps) {
  // The same ref goes to the list and to useMouseScroll. Cards are keyed by the partner's id, so a
  // partner may appear only once in the list. Where openAvatar or bind is missing, the cards get
  // no avatar handler or the row gets no tile.
  const row = useRef<FlatList>(null)
  useMouseScroll(row)
  return (
    <FlatList
      ref={row}
      horizontal
      data={list}
      keyExtractor={({ partner }) => partner._id}
      renderItem={({ item }) => (
        <View style={styles.card}>
          <ListedCard
            relation={item}
            onPress={() => openCard(item)}
            onPressAvatar={openAvatar && (() => openAvatar(item))}
          />
        </View>
      )}
      ListHeaderComponent={bind && <BindTile onPress={bind} />}
      initialNumToRender={4}
      maxToRenderPerBatch={4}
      windowSize={3}
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.cards}
    />
  )
}

function SettingsLink() {
  const t = useText('screens')
  return (
    <Pressable
      role="button"
      hitSlop={spacing.sm}
      onPress={() => go('CpSettings')}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      <Text style={styles.linkText}>{t('titles.settings')}</Text>
      <FrescoImage source={PROFILE_UI.moreArrow} resizeMode="contain" style={styles.arrow} />
    </Pressable>
  )
}

/**
 * Used as the list's header, so it shows with no cards at all and scrolls away together with them.
 */
function BindTile({ onPress }: { onPress: () => void }) {
  const t = useText('screens')
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.bind, pressed && styles.pressed]}>
      <Icon name="add" size={28} color={CP.pink} />
      <Text style={styles.bindText}>{t('cpProfile.bind')}</Text>
    </Pressable>
  )
}

/**
 * The negative margin of `row` is given back by the left padding of `cards`: the content starts in
 * line with the title, yet scrolls to the edge of the page. `bind` is spacing.xs shorter than a
 * card and starts that much lower, so its foot lies at the full card height.
 */
const styles = StyleSheet.create({
  section: { gap: spacing.sm },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...typography.h3, color: CP.text },
  link: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  linkText: { ...typography.bodySm, color: CP.textSub },
  arrow: { width: 12, height: 12 },
  none: { ...typography.body, paddingVertical: spacing.sm, color: CP.textMuted },
  // To the edges of the page, which has its space on both sides.
  row: { flexGrow: 0, marginHorizontal: -spacing.lg },
  cards: { paddingLeft: spacing.lg, paddingRight: spacing.sm },
  card: { marginRight: spacing.sm },
  bind: {
    width: RELATION_CARD.width,
    height: RELATION_CARD.height - spacing.xs,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    marginTop: spacing.xs,
    marginRight: spacing.sm,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: CP.pinkEdge,
    borderRadius: radius.md,
    backgroundColor: CP.pinkSoft,
  },
  bindText: { ...typography.bodySm, fontWeight: cpFont.bold, color: CP.pinkLight },
  pressed: { opacity: 0.7 },
})
