import { useQuery } from '@tanstack/react-query'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { FamilyEmblem } from '../FamilyEmblem'
import { bannerHalo, familyProfileBg } from '../familyArt'
import { gradeOf, TOP_GRADE } from '../grade'
import { MemberCount } from '../MemberCount'
import { userFamilyQuery } from '../useMyFamily'

type FamilyProfileCardProps = { userId: string; onOpen?: (familyId: string) => void }

/** The family somebody belongs to, in the colours of its grade. */
export function FamilyProfileCard({ userId, onOpen }: FamilyProfileCardProps) {
  const t = useText('screens')
  const { data: family } = useQuery(userFamilyQuery(userId))
  if (!family) return null

  const { _id: familyId, name, emblem, level } = family
  const color = gradeOf(level) === TOP_GRADE ? TOP_GOLD : colors.white
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.title}>
        {t('family.profile.title')}
      </Text>
      <Pressable
        role="button"
        onPress={() => familyId && onOpen?.(familyId)}
        style={({ pressed }) => [styles.card, pressed && styles.pressed]}
      >
        <FrescoImage source={familyProfileBg(level)} style={StyleSheet.absoluteFill} />
        <View style={styles.shade} />
        <FamilyEmblem uri={emblem} size={64} />
        <View style={styles.name}>
          <FittingText minScale={0.6} style={[styles.nameText, { color }]}>
            {name}
          </FittingText>
        </View>
        <MemberCount family={family} color={color} />
      </Pressable>
    </View>
  )
}

const TOP_GOLD = '#FFD54A'

const styles = StyleSheet.create({
  section: { gap: spacing.sm },
  title: { ...typography.h3, color: colors.text },
  card: {
    height: 90,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.md,
    borderRadius: radius.lg,
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  pressed: { opacity: 0.8 },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.15)' },
  name: { flex: 1 },
  nameText: {
    ...typography.h2,
    ...bannerHalo,
    fontWeight: typography.weight.bold,
    fontStyle: 'italic',
    // The last letter leans out.
    paddingRight: spacing.xs,
  },
})
