import { useRef } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { daysLeft } from '@/core/times'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { spacing } from '@/ui/theme'
import { relateTypeNameTr } from '../guardianNames'
import { GuardianCount } from './GuardianCount'
import { GuardianTierCard } from './GuardianTierCard'
import { countPeople, guardianFace } from './guardianRows'
import { useUserGuardians } from './useUserGuardians'

type GuardianStripProps = { userId: string; onOpenProfile: (userId: string) => void }

/** Who watches over somebody, as a row of cards. Nothing for people without guardians. */
export function GuardianStrip({ userId, onOpenProfile }: GuardianStripProps) {
  const guardians = useUserGuardians(userId)
  return guardians.items.length > 0 && <Cards {...guardians} onOpenProfile={onOpenProfile} />
}

type CardsProps = Pick<GuardianStripProps, 'onOpenProfile'> & ReturnType<typeof useUserGuardians>

function Cards({ items, hasMore, config, onOpenProfile }: CardsProps) {
  const t = useText('screens')
  const now = useNow(60_000)
  const row = useRef<FlatList>(null)
  useMouseScroll(row)
  const count = countPeople(items, hasMore)
  return (
    <View style={styles.strip}>
      <GuardianCount text={t('guardian.usersNumber', { n: count })} />
      <FlatList
        ref={row}
        horizontal
        data={items}
        keyExtractor={({ partner, relateType }) => `${partner._id} ${relateType}`}
        renderItem={({ item }) => {
          const { id, name, avatar, canOpen } = guardianFace(item)
          const value = Math.floor(Number(item.guardianValue) || 0)
          const days = daysLeft(item.deadline, now)
          return (
            <GuardianTierCard
              title={relateTypeNameTr(t, item.relateType, config)}
              level={item.relateLevel}
              avatar={avatar}
              name={name}
              valueText={value > 0 ? grouped(value) : ''}
              tag={item.closeFriend ? t('cpProfile.confidantTag') : undefined}
              durationText={days > 0 ? t('guardian.daysLeft', { days, count: days }) : undefined}
              onPress={canOpen ? () => onOpenProfile(id) : undefined}
            />
          )
        }}
        initialNumToRender={4}
        maxToRenderPerBatch={4}
        windowSize={3}
        showsHorizontalScrollIndicator={false}
        style={styles.row}
        contentContainerStyle={styles.cards}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { gap: spacing.sm },
  // To the edges of the page, which has its space on both sides.
  row: { flexGrow: 0, marginHorizontal: -spacing.lg },
  cards: { gap: spacing.sm, paddingHorizontal: spacing.lg },
})
