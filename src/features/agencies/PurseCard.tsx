import type { ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { GradientBox } from '@/ui/GradientBox'
import { FittingText } from '@/ui/text/FittingText'
import { colors, diagonal, palette, radius, spacing, typography } from '@/ui/theme'

type PurseCardProps = { title: string; beans: unknown; label: string; children: ReactNode }

/** What people open this page for. It stands out from all other cards. */
export const PurseCard = ({ title, beans, label, children }: PurseCardProps) => (
  <GradientBox colors={purse} {...diagonal} style={styles.card}>
    <Text style={styles.title}>{title}</Text>
    <FittingText minScale={0.4} style={styles.sum}>
      <BeanAmount value={beans} size={32} color={palette.gold.light} />
    </FittingText>
    <Text style={styles.label}>{label}</Text>
    {children}
  </GradientBox>
)

const purse = [palette.gold.deep, palette.bg600, palette.bg700] as const
const styles = StyleSheet.create({
  card: {
    gap: spacing.sm,
    padding: spacing.lg,
    borderWidth: 1,
    borderColor: palette.gold.base,
    borderRadius: radius.xl,
  },
  title: { ...typography.body, alignSelf: 'flex-start', fontWeight: typography.weight.semibold, color: colors.white },
  sum: { ...typography.display1, color: colors.white },
  label: { ...typography.sm, alignSelf: 'flex-start', color: colors.textSecondary },
})
