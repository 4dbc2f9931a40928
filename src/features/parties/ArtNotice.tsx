/*
 * Fills the room its parent gives with a centred picture, a sentence and, if there is one, an
 * action below. It keeps no state. The polite live region has a screen reader announce the text
 * without interrupting what it is saying.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, spacing, typography } from '@/ui/theme'

/**
 * `action` comes last in the column, and without it nothing takes its place.
 */
type ArtNoticeProps = { art: string; text: string; action?: ReactNode }

/** A picture and a sentence where there is nothing to show. */
export const ArtNotice = ({ art, text, action }: ArtNoticeProps) => (
  <View accessibilityLiveRegion="polite" style={styles.page}>
    <FrescoImage source={art} resizeMode="contain" style={styles.art} />
    <Text style={styles.text}>{text}</Text>
    {action}
  </View>
)

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.lg, padding: spacing.xxl },
  art: { width: 160, height: 160 },
  text: { ...typography.body, maxWidth: 280, textAlign: 'center', color: colors.textSecondary },
})
