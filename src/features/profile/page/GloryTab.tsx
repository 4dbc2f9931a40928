import type { GloryItem, GloryKind } from '@protocol/users'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { recordsIn } from '@/core/records'
import { useShownProfile } from '@/features/people/ShownProfile'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { GloryTile } from './GloryTile'

/** The cars and gifts somebody has collected: the best of them. */
export function GloryTab() {
  const t = useText('screens')
  const { cars, carsHasMore, gifts, giftsHasMore } = useShownProfile().profile?.glory ?? {}
  return (
    <View style={styles.tab}>
      <Collection
        kind="cars"
        title={t('userProfile.cars')}
        items={cars}
        hasMore={carsHasMore}
        empty={t('userProfile.noCarsYet')}
      />
      <Collection
        kind="gifts"
        title={t('userProfile.gifts')}
        items={gifts}
        hasMore={giftsHasMore}
        empty={t('userProfile.noGiftsYet')}
      />
    </View>
  )
}

type CollectionProps = { kind: GloryKind; title: string; items?: GloryItem[]; hasMore?: boolean; empty: string }

function Collection({ kind, title, items, hasMore, empty }: CollectionProps) {
  const t = useText('screens')
  const { userId } = useShownProfile()
  const shown = recordsIn(items)
  return (
    <View>
      <View style={styles.heading}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {hasMore && (
          <Pressable
            role="link"
            aria-label={`${t('userProfile.seeAll')}: ${title}`}
            onPress={() => go('GiftsAll', { userId, type: kind })}
            style={({ pressed }) => [styles.more, pressed && styles.pressed]}
          >
            <Text style={styles.moreText}>{t('userProfile.seeAll')}</Text>
            <Icon name="chevron-forward" size={16} color={colors.primary} />
          </Pressable>
        )}
      </View>
      {shown.length === 0 && <Text style={styles.empty}>{empty}</Text>}
      <View style={styles.items}>
        {shown.map((item, i) => (
          <View key={item.giftId ?? i} style={kind === 'cars' ? styles.third : styles.quarter}>
            <GloryTile item={item} mark={t('mall.inUse')} />
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { gap: spacing.lg, paddingHorizontal: spacing.md, paddingVertical: spacing.md },
  heading: { minHeight: 40, flexDirection: 'row', alignItems: 'center', paddingLeft: spacing.s4 },
  title: { ...typography.h3, flex: 1, color: colors.text },
  more: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: spacing.s2, paddingLeft: spacing.lg },
  moreText: { ...typography.bodySm, color: colors.primary },
  pressed: { opacity: 0.6 },
  empty: { ...typography.body, paddingVertical: spacing.lg, textAlign: 'center', color: colors.textMuted },
  items: { flexDirection: 'row', flexWrap: 'wrap' },
  third: { width: '33.33%' },
  quarter: { width: '25%' },
})
