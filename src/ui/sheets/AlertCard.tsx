import { useEffect } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { readableOn } from '../colorMath'
import { Icon } from '../Icon'
import { colors, fonts, motion, palette } from '../theme'
import { useReady } from '../useReady'
import { CLOSING_MS } from './alertStore'
import type { AlertButton, Notice, NoticeSkin } from './notice'
import { notePress, SecondTapShield, SURPRISE_MS } from './pressShield'

/** By then nobody can have read it. */
const UNREAD_MS = 300

type AlertCardProps = { notice: Notice; isOpen: boolean; onPress: (action: AlertButton['onPress']) => void }

export function AlertCard({ notice, isOpen, onPress }: AlertCardProps) {
  const { title, message, icon, art, more, iconColor, skin, buttons, isNews } = notice
  const growing = useGrowing(isOpen)
  const isReady = useReady(isNews ? SURPRISE_MS : UNREAD_MS)
  const isStacked = buttons.length > 2

  return (
    // Another question may follow. In browsers this one lies outside the app, which hears of no press on it.
    <View onStartShouldSetResponderCapture={notePress} style={styles.backdrop}>
      <Animated.View style={[styles.card, skin && skinned(skin), growing]}>
        <ScrollView style={styles.words} contentContainerStyle={styles.centred}>
          {art ??
            (icon && (
              <View style={[styles.circle, { backgroundColor: discOf(iconColor) }]}>
                <Icon name={icon} size={32} color={iconColor} />
              </View>
            ))}
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {message ? (
            <Text selectable style={[styles.message, skin && { color: skin.words }]}>
              {message}
            </Text>
          ) : null}
          {more}
        </ScrollView>
        <View style={[styles.divider, skin && { backgroundColor: skin.edge }]} />
        <View collapsable={false} style={[styles.buttons, !isStacked && styles.sideBySide, !isReady && styles.resting]}>
          {buttons.map(({ text, style = 'default', onPress: action }, index) => (
            <Pressable
              key={index}
              role="button"
              aria-label={text}
              onPress={() => isReady && onPress(action)}
              style={({ pressed }) => [
                styles.button,
                isStacked ? styles.stacked : styles.equal,
                { backgroundColor: iconColor },
                fills[style],
                skin && style === 'cancel' && { backgroundColor: skin.quiet, borderColor: skin.edge },
                pressed && styles.pressed,
              ]}
            >
              <Text style={[styles.label, { color: labelColor(notice, style) }]}>{text}</Text>
            </Pressable>
          ))}
        </View>
      </Animated.View>
      {buttons.length > 1 && <SecondTapShield ms={SURPRISE_MS} />}
    </View>
  )
}

function labelColor({ iconColor, skin }: Notice, style: AlertButton['style']): string {
  if (style === 'cancel') return skin?.words ?? colors.textSecondary
  return readableOn(style === 'destructive' ? colors.error : iconColor)
}

const skinned = ({ card, edge }: NoticeSkin) => ({ borderWidth: 3, borderColor: edge, backgroundColor: card })

/** Grows while it fades in, shrinks while it fades out. A card that is open already doesn't move. */
function useGrowing(isOpen: boolean) {
  const scale = useSharedValue(0.85)
  const opacity = useSharedValue(0)

  useEffect(() => {
    const leaving = { duration: CLOSING_MS }
    scale.set(isOpen ? withSpring(1, { ...motion.spring.soft, mass: 1 }) : withTiming(0.85, leaving))
    opacity.set(isOpen ? withTiming(1, { duration: motion.duration.fast }) : withTiming(0, leaving))
  }, [isOpen, scale, opacity])

  return useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ scale: scale.get() }] }))
}

const fills = StyleSheet.create({
  default: {},
  cancel: { backgroundColor: colors.surfaceHigh, borderWidth: 1, borderColor: colors.border },
  destructive: { backgroundColor: colors.error },
})

/** Quiet icons are themselves half transparent. */
const discOf = (iconColor: string) => (iconColor.startsWith('#') ? `${iconColor}18` : palette.glass.base)

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 32,
    backgroundColor: 'rgba(0,0,0,0.75)',
  },
  card: {
    width: '100%',
    // Phones are narrower. In a browser's wide window the card stays a card.
    maxWidth: 420,
    maxHeight: '100%',
    alignItems: 'center',
    padding: 24,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 20,
    backgroundColor: colors.surfaceModal,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 8 },
    shadowOpacity: 0.5,
    shadowRadius: 24,
    elevation: 12,
  },
  circle: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 16,
    borderRadius: 32,
  },
  title: {
    maxWidth: '100%',
    marginBottom: 8,
    color: colors.text,
    fontFamily: fonts.sans,
    fontSize: 18,
    fontWeight: '700',
    textAlign: 'center',
  },
  // Gives way, so that the buttons of a long notice stay within reach.
  words: { alignSelf: 'stretch', flexGrow: 0, flexShrink: 1 },
  centred: { alignItems: 'center' },
  message: {
    maxWidth: '100%',
    marginBottom: 4,
    color: colors.textSecondary,
    fontFamily: fonts.sans,
    fontSize: 14,
    lineHeight: 21,
    textAlign: 'center',
  },
  divider: { width: '100%', height: 1, marginVertical: 16, backgroundColor: colors.border },
  buttons: { width: '100%', gap: 10 },
  sideBySide: { flexDirection: 'row' },
  resting: { pointerEvents: 'none' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    paddingVertical: 13,
    borderRadius: 12,
  },
  // Equally wide, unless a long word needs more, such as "Заблокировать".
  equal: { flexGrow: 1, flexShrink: 1, minWidth: '38%', paddingHorizontal: 12 },
  stacked: { marginBottom: 8 },
  pressed: { opacity: 0.8 },
  label: { fontFamily: fonts.sans, fontSize: 15, fontWeight: '700', textAlign: 'center' },
})
