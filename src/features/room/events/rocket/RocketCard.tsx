/*
 * Provides the framed card and its button, both of which stretch a picture over their whole area
 * as a background. The picture comes first among the children, so that the content is drawn over
 * it.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { rocketPicture } from './rocketLooks'

/** The face that reward and rules share. */
export function RocketCard({ children }: { children: ReactNode }) {
  // A window 360 wide gives a card of 300, and 288 inside its padding. From 400 on the card stays
  // at 340.
  const { width } = useWindowDimensions()
  return (
    <View style={[styles.card, { width: Math.min(width - 60, 340) }]}>
      <Face name="card_bg.png" />
      {children}
    </View>
  )
}

type CardButtonProps = { label: string; busy?: boolean; onPress: () => void }

/**
 * While busy the button takes no presses and shows '…' in place of its text. Its accessible name
 * stays the label, so a screen reader can still tell which button it is.
 */
export const CardButton = ({ label, busy = false, onPress }: CardButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    aria-busy={busy}
    disabled={busy}
    onPress={onPress}
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
  >
    <Face name="ic_treasure_box_btn.webp" />
    <Text style={styles.label}>{busy ? '…' : label}</Text>
  </Pressable>
)

/**
 * Fills its parent, whose size must therefore come from elsewhere: from the content, the padding
 * or a minimum.
 */
const Face = ({ name }: { name: string }) => (
  <FrescoImage source={rocketPicture(name)} resizeMode="stretch" autoPlay={false} style={StyleSheet.absoluteFill} />
)

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    overflow: 'hidden',
    // Four rewards stand in a row on a phone 360 wide.
    paddingHorizontal: 6,
    paddingVertical: spacing.xxl,
    borderRadius: radius.xxl,
    backgroundColor: palette.bg700,
    ...shadows.glowGold,
  },
  button: {
    minWidth: 180,
    minHeight: 48,
    marginTop: spacing.lg,
    paddingHorizontal: spacing.xl,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.85 },
  label: { ...typography.lg, fontWeight: typography.weight.bold, textAlign: 'center', color: colors.white },
})
