import type { Family } from '@protocol/family'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { textIn } from '@/core/records'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, spacing, typography } from '@/ui/theme'
import { FamilyEmblem } from '../FamilyEmblem'
import { familyGradeBadge } from '../familyArt'

/** One family in a list, with the way to its page. */
export function FamilyRow({ family, lead, right }: { family: Family; lead?: ReactNode; right: ReactNode }) {
  const t = useText('screens')
  const { _id: familyId, name, emblem, level, patriarch } = family
  return (
    <Pressable
      role="button"
      onPress={() => go('FamilyProfile', { familyId })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {lead}
      <FamilyEmblem uri={emblem} size={56} />
      <View style={styles.words}>
        <View style={styles.line}>
          <View style={styles.name}>
            <FittingText minScale={0.75} style={styles.nameText}>
              {name}
            </FittingText>
          </View>
          <FrescoImage source={familyGradeBadge(level)} resizeMode="contain" style={styles.badge} />
        </View>
        <Text numberOfLines={1} style={styles.leader}>
          {t('family.square.leader')}: {isolate(textIn(patriarch, 'username') ?? '—', t('family.square.leader'))}
        </Text>
      </View>
      {right}
      <Icon name="chevron-forward" size={18} color={colors.textMuted} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s10,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
  pressed: { opacity: 0.7 },
  words: { flex: 1, gap: spacing.s2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  name: { flexShrink: 1 },
  nameText: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  badge: { width: 22, height: 22 },
  leader: { ...typography.sm, color: colors.textSecondary },
})
