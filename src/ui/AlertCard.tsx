import { useEffect } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { type AlertButton, CLOSING_MS, type Notice } from './alertStore'
import { Icon } from './Icon'
import { colors, fonts, motion } from './theme'

type AlertCardProps = { notice: Notice; isOpen: boolean; onPress: (action: AlertButton['onPress']) => void }

export function AlertCard({ notice, isOpen, onPress }: AlertCardProps) {
  const { title, message, icon, iconColor, buttons } = notice
  const growing = useGrowing(isOpen)
  const isStacked = buttons.length > 2

  return (
    <View style={styles.backdrop}>
      <Animated.View style={[styles.card, growing]}>
        {icon && (
          <View style={[styles.circle, { backgroundColor: `${iconColor}18` }]}>
            <Icon name={icon} size={32} color={iconColor} />
          </View>
        )}
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {message ? (
          <ScrollView style={styles.messageArea}>
            <Text style={styles.message}>{message}</Text>
          </ScrollView>
        ) : null}
        <View style={styles.divider} />
        <View style={[styles.buttons, !isStacked && styles.sideBySide]}>
          {buttons.map(({ text, style = 'default', onPress: action }, index) => (
            <Pressable
              key={index}
              role="button"
              aria-label={text}
              onPress={() => onPress(action)}
              style={({ pressed }) => [
                styles.button,
                isStacked ? styles.stacked : styles.equal,
                { backgroundColor: iconColor },
                fills[style],
                pressed && styles.pressed,
              ]}
            >
              <Text style={[styles.label, style === 'cancel' && styles.cancelLabel]}>{text}</Text>
            </Pressable>
          ))}
        </View>
      </Animated.View>
    </View>
  )
}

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
    marginBottom: 8,
    color: colors.text,
    fontFamily: fonts.sans,
    fontSize: 18,
    fontWeight: '700',
    textAlign: 'center',
  },
  // Gives way, so that the buttons of a long notice stay within reach.
  messageArea: { flexGrow: 0, flexShrink: 1, marginBottom: 4 },
  message: { color: colors.textSecondary, fontFamily: fonts.sans, fontSize: 14, lineHeight: 21, textAlign: 'center' },
  divider: { width: '100%', height: 1, marginVertical: 16, backgroundColor: colors.border },
  buttons: { width: '100%', gap: 10 },
  sideBySide: { flexDirection: 'row' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    paddingVertical: 13,
    borderRadius: 12,
  },
  equal: { flex: 1 },
  stacked: { marginBottom: 8 },
  pressed: { opacity: 0.8 },
  label: { color: '#fff', fontFamily: fonts.sans, fontSize: 15, fontWeight: '700', textAlign: 'center' },
  cancelLabel: { color: colors.textSecondary },
})
