import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { grouped } from '@/core/numbers'
import { numberOf } from '@/core/records'
import { useText } from '@/i18n/useText'
import { Gradient } from '@/ui/Gradient'
import { ProgressBar } from '@/ui/ProgressBar'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { bannerHalo, FAMILY_GOLD, familyGradeBadge, familyProfileBg } from '../familyArt'
import { gradeOf } from '../grade'
import { Heat } from '../Heat'
import { MemberCount } from '../MemberCount'
import { EditButton } from '../members/EditButton'
import { EmblemButton } from '../members/EmblemButton'
import { TOP_BAR } from './FamilyTopBar'
import { useFamilyPage } from './familyPage'
import { gradeShare } from './progress'

/** Who this family is, in the splendour of its grade. */
export function FamilyBanner() {
  const { family } = useFamilyPage()
  const { top } = useSafeAreaInsets()
  const { name, level, heat } = family
  return (
    <View style={[styles.banner, { paddingTop: top + TOP_BAR }]}>
      <FrescoImage source={familyProfileBg(level)} style={StyleSheet.absoluteFill} />
      <Gradient colors={shades} locations={stops} style={StyleSheet.absoluteFill} />
      <EmblemButton />
      <View style={styles.line}>
        <View role="heading" style={styles.name}>
          <FittingText minScale={0.7} style={styles.nameText}>
            {name}
          </FittingText>
        </View>
        <View accessible role="img" aria-label={`Lv.${gradeOf(level)}`}>
          <FrescoImage source={familyGradeBadge(level)} resizeMode="contain" style={styles.badge} />
        </View>
        <EditButton />
      </View>
      <View style={styles.line}>
        <View style={styles.pill}>
          <MemberCount family={family} color={colors.text} />
        </View>
        <View style={styles.pill}>
          <Heat value={heat} />
        </View>
      </View>
      <GradeProgress />
    </View>
  )
}

/** The way to the next grade. */
function GradeProgress() {
  const t = useText('screens')
  const { progress } = useFamilyPage().family
  if (!progress) return null
  const { curScores, nextLevelUpScores, isMax } = progress
  const text = isMax
    ? t('family.profile.maxGrade')
    : `${grouped(numberOf(curScores))} / ${grouped(numberOf(nextLevelUpScores))}`
  return (
    <View style={styles.progress}>
      <ProgressBar share={gradeShare(progress)} name={text} color={FAMILY_GOLD} />
      <Text style={styles.scores}>{text}</Text>
    </View>
  )
}

// Behind the phone's own bar and the buttons; then a quarter, as for the whole picture; then into the page.
const shades = ['rgba(0,0,0,0.55)', 'rgba(0,0,0,0.25)', 'rgba(0,0,0,0.25)', colors.background] as const
const stops = [0, 0.3, 0.7, 1] as const

const styles = StyleSheet.create({
  banner: { alignItems: 'center', gap: spacing.sm, paddingHorizontal: spacing.lg, paddingBottom: spacing.lg },
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  name: { flexShrink: 1 },
  nameText: { ...typography.h1, ...bannerHalo, color: colors.text },
  badge: { width: 30, height: 30 },
  pill: {
    minHeight: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.md,
    borderRadius: radius.pill,
    backgroundColor: palette.overlay.base,
  },
  progress: { width: '100%', maxWidth: 280, gap: spacing.xs },
  scores: { ...typography.sm, ...bannerHalo, textAlign: 'center', color: colors.text },
})
