import { useEffect, useRef } from 'react'
import { Keyboard, Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { keepsKeyboard } from '@/features/chat/composer/ComposerBar'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { roomVoice } from '@/features/visit/roomVoice'
import { useRoom } from '@/features/visit/useRoom'
import { microphoneLook } from '@/features/visit/voice/voiceState'
import { useText } from '@/i18n/useText'
import { staysInField } from '@/platform/screen/isTyping'
import { useFootPad } from '@/platform/screen/keyboard'
import { expectCorrection, isLateCorrection, useClearAgain } from '@/platform/screen/lateCorrection'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { colors, fonts, palette, radius, spacing, typography } from '@/ui/theme'
import { handleSendMessage } from '../chat/sendChat'
import { useChatField } from '../chat/useChatField'
import { microphoneLooks } from './microphoneLooks'

/** To talk and write on while a game lies over the room. */
export function GameBar() {
  const t = useText('liveRoom')
  const pad = useFootPad()
  return (
    <View role="toolbar" style={[styles.bar, { paddingBottom: Math.max(pad, spacing.sm) }]}>
      <MicrophonePill />
      <GameChatInput />
      <Pressable accessibilityRole="button" onPress={send} style={styles.send} {...keepsKeyboard}>
        <Text numberOfLines={1} style={styles.sendText}>
          {t('giftPanel.send')}
        </Text>
      </Pressable>
    </View>
  )
}

function MicrophonePill() {
  const t = useText('liveRoom')
  const isSeated = useRoom((room) => room.mySeat !== null)
  const isResting = useRoom(({ voice }) => voice.isMicResting)
  const look = useRoom((room) => (room.mySeat === null ? 'muted' : microphoneLook(room)))
  const { name, icon, color } = microphoneLooks[look]
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t(`pageButtons.${name}`)}
      aria-busy={isResting}
      // A disabled one would lose the focus while it rests.
      disabled={!isSeated}
      onPress={() => roomVoice.pressMicrophone(look)}
      style={[styles.microphone, (!isSeated || isResting) && styles.disabled]}
    >
      <Icon name={icon} size={20} color={color} />
    </Pressable>
  )
}

/** Draws anew with every letter, so it stands alone. */
function GameChatInput() {
  const field = useChatField()
  const input = useRef<TextInput>(null)
  useClearAgain(field.value, input)
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  useEffect(() => {
    if (isMinimized) Keyboard.dismiss()
  }, [isMinimized])
  return (
    <TextInput
      {...field}
      ref={input}
      onChangeText={(text) => isLateCorrection(text, field.value) || field.onChangeText(text)}
      accessibilityLabel={field.placeholder}
      returnKeyType="send"
      onSubmitEditing={send}
      blurOnSubmit={!staysInField()}
      placeholderTextColor={withAlpha(colors.white, 0.45)}
      selectionColor={colors.primary}
      keyboardAppearance="dark"
      style={styles.field}
    />
  )
}

/** What could not be sent stays in the field. */
function send(): void {
  expectCorrection()
  handleSendMessage()
  if (!staysInField()) Keyboard.dismiss()
}

const pill = {
  height: 40,
  borderRadius: radius.full,
  backgroundColor: palette.overlay.medium,
  borderWidth: 1,
  borderColor: palette.glass.borderSoft,
} as const

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingTop: spacing.s6,
    paddingHorizontal: spacing.md,
  },
  microphone: { ...pill, width: 52, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.45 },
  field: {
    ...pill,
    flex: 1,
    minWidth: 0,
    paddingHorizontal: spacing.md,
    // Android has some of its own, which leaves large letters too little height.
    paddingVertical: 0,
    color: colors.text,
    fontFamily: fonts.sans,
    // Smaller letters make an iPhone's browser zoom in.
    fontSize: 16,
  },
  send: {
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: spacing.lg,
    borderRadius: radius.full,
    backgroundColor: colors.primary,
  },
  sendText: { ...typography.bodySm, fontWeight: typography.weight.bold, color: colors.background },
})
