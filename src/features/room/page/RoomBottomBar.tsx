import type { ReactNode, Ref } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { openGifts } from '@/features/gifts/openGifts'
import { roomLayers } from '@/features/visit/roomLayers'
import { roomVoice } from '@/features/visit/roomVoice'
import { useRoom } from '@/features/visit/useRoom'
import { microphoneLook } from '@/features/visit/voice/voiceState'
import { useText } from '@/i18n/useText'
import { useTakesFocus } from '@/platform/screen/useTakesFocus'
import { CountBadge, useCounted } from '@/ui/CountBadge'
import { Icon, type IconName } from '@/ui/Icon'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { colors, palette, spacing } from '@/ui/theme'
import { openChatInput } from '../chat/chatInput'
import { GameBar } from './GameBar'
import { microphoneLooks } from './microphoneLooks'

/** Chat, voice, gifts and messages. Whoever sits has two buttons more. After typing, people go on at "chat". */
export function RoomBottomBar({ isAfterTyping }: { isAfterTyping: boolean }) {
  const isGameOpen = useRoom((room) => room.roomGameMode)
  // Here, since the buttons also come back when a game closes.
  const { ref } = useTakesFocus(isAfterTyping)
  return isGameOpen ? <GameBar /> : <AllButtons chatRef={ref} />
}

function AllButtons({ chatRef }: { chatRef: Ref<View> }) {
  const t = useText('liveRoom')
  const { bottom } = useSafeAreaInsets()
  const isSeated = useRoom((room) => room.mySeat !== null)
  return (
    <View role="toolbar" style={[styles.bar, { paddingBottom: Math.max(bottom, spacing.sm) }]}>
      <BarButton ref={chatRef} label={t('pageButtons.chat')} icon="chatbubble-outline" onPress={openChatInput} />
      {isSeated && <MicrophoneButton />}
      {isSeated && (
        <BarButton label={t('pageButtons.emoji')} icon="happy-outline" onPress={() => roomLayers.open('emojis')} />
      )}
      <BarButton label={t('pageButtons.gift')} isGlowing onPress={() => openGifts()}>
        <MaterialIcon name="gift-outline" size={26} color={palette.magenta.light} />
      </BarButton>
      <MessagesButton />
      <SpeakerButton />
      <BarButton label={t('pageButtons.menu')} icon="grid-outline" onPress={() => roomLayers.open('menu')} />
    </View>
  )
}

function MicrophoneButton() {
  const t = useText('liveRoom')
  const look = useRoom(microphoneLook)
  const { name, icon, color } = microphoneLooks[look]
  const isResting = useRoom(({ voice }) => voice.isMicResting)
  return (
    <BarButton
      label={t(`pageButtons.${name}`)}
      {...{ icon, color }}
      isResting={isResting}
      onPress={() => roomVoice.pressMicrophone(look)}
    />
  )
}

function SpeakerButton() {
  const t = useText('liveRoom')
  const isOff = useRoom(({ voice }) => voice.isSoundOff)
  return (
    <BarButton
      label={t(isOff ? 'menu.turnOnSpeaker' : 'menu.turnOffSpeaker')}
      icon={isOff ? 'volume-mute' : 'volume-high'}
      color={isOff ? colors.error : colors.white}
      onPress={roomVoice.toggleSound}
    />
  )
}

function MessagesButton() {
  const t = useText('liveRoom')
  const unread = useRoom((room) => room.unread)
  const dealerPending = useRoom((room) => room.dealerPending)
  const name = useCounted(t('pageButtons.messages'), unread + dealerPending)
  return (
    <BarButton label={name} icon="mail-outline" onPress={() => roomLayers.open('messages')}>
      <View style={[styles.count, styles.unread]}>
        <CountBadge count={unread} />
      </View>
      <View style={[styles.count, styles.held]}>
        <CountBadge count={dealerPending} color={colors.success} textColor={colors.background} />
      </View>
    </BarButton>
  )
}

type BarButtonProps = {
  ref?: Ref<View>
  label: string
  icon?: IconName
  color?: string
  /** Takes no press for a moment, but keeps the focus. */
  isResting?: boolean
  isGlowing?: boolean
  onPress: () => void
  children?: ReactNode
}

function BarButton({ ref, label, icon, color = colors.white, isResting, isGlowing, ...rest }: BarButtonProps) {
  return (
    <Pressable
      ref={ref}
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={isResting}
      onPress={rest.onPress}
      style={[styles.button, isGlowing && styles.glowing, isResting && styles.resting]}
    >
      {icon && <Icon name={icon} size={22} color={color} />}
      {rest.children}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-evenly', alignItems: 'center', paddingTop: spacing.s6 },
  button: {
    width: 42,
    height: 42,
    borderRadius: 21,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.overlay.medium,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
  },
  glowing: {
    backgroundColor: palette.magenta.soft,
    borderColor: palette.magenta.edge,
    boxShadow: `0 0 14px ${palette.magenta.edge}`,
  },
  resting: { opacity: 0.4 },
  count: { position: 'absolute', top: -4, pointerEvents: 'none' },
  unread: { right: -6 },
  held: { left: -6 },
})
