import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { actionText, readAction } from '@/features/notifications/notificationAction'
import { replaceToast, type Toast } from '@/features/notifications/toasts'
import { Avatar } from '@/features/people/Avatar'
import { toPerson } from '@/features/people/toPerson'
import { EventCard } from '@/features/visit/EventCard'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { maskHero } from '@/features/visit/people/maskHeroes'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { SURPRISE_MS, shieldPresses } from '@/ui/sheets/pressShield'
import { springIn } from '@/ui/springIn'
import { colors, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { typeLabel } from '../partyTexts'
import { SubscribeButton } from '../SubscribeButton'

const forget = () => useRoom.setState({ welcomeTo: null })
const close = () => {
  shieldPresses()
  forget()
}

/** Greets the guests of the party that goes on in the room. */
export function PartyWelcomeSheet() {
  return (
    <EventCard onClose={forget}>
      <Welcome />
    </EventCard>
  )
}

function Welcome() {
  const t = useText('liveRoom')
  const { width } = useWindowDimensions()
  const party = useRoom(({ parties }) => parties.live)
  const host = useHost()
  const isReady = useReady(SURPRISE_MS)
  useEffect(() => replaceToast(callsToParty), [])
  if (!party) return null
  const cardWidth = Math.min(width - 40, 340)
  const openDetails = () => {
    close()
    leaveRoomFor('PartyDetail', { partyId: party.id })
  }
  return (
    <Animated.View pointerEvents={isReady ? 'auto' : 'none'} style={[styles.card, { width: cardWidth }, arrive]}>
      <View style={[styles.poster, { height: cardWidth / 2 }]}>
        {party.posterUrl ? <FrescoImage source={party.posterUrl} style={StyleSheet.absoluteFill} /> : null}
        <Text style={styles.type}>{typeLabel(t, party.type)}</Text>
        <Pressable
          role="button"
          aria-label={t('common:buttons.close')}
          hitSlop={6}
          onPress={close}
          style={styles.close}
        >
          <Icon name="close" size={18} color={colors.white} />
        </Pressable>
      </View>
      <View aria-live="polite" style={styles.body}>
        <Text role="heading" style={styles.title}>
          {t('partySquare.welcomeTitle')}
        </Text>
        <Text numberOfLines={5} style={styles.message}>
          {t('partySquare.welcomeBody', { name: host.name ?? '', topic: party.topic ?? '' })}
        </Text>
        <View style={styles.host}>
          <Avatar uri={host.avatar} name={host.name} size={28} />
          <Text numberOfLines={1} style={styles.name}>
            {host.name}
          </Text>
        </View>
        <View style={styles.buttons}>
          <View style={styles.half}>
            <Button kind="outline" label={t('partySquare.details')} onPress={openDetails} />
          </View>
          <SubscribeButton party={party} style={styles.half} />
        </View>
      </View>
    </Animated.View>
  )
}

/** Subscribers are called by a toast too, which has nothing to add where they are. */
const callsToParty = ({ type, actionData }: Toast) =>
  type === 'party_started' && actionText(readAction(actionData)?.partyId) === useRoom.getState().parties.live?.id

/** Masked as everywhere in the room, also when they begin to hide while the card is open. */
function useHost() {
  const owner = useRoom(({ parties, room }) => parties.live?.owner ?? room?.host)
  const hidden = useRoom((room) => room.hidden)
  const { id: userId, name, avatar } = toPerson(owner)
  return maskHero({ userId, name, avatar }, hidden)
}

const arrive = springIn(0.8, 14, 240)

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: palette.magenta.edge,
    borderRadius: radius.xl,
    backgroundColor: colors.surfaceModal,
    ...shadows.glowMagenta,
  },
  poster: { backgroundColor: colors.surfaceHigh },
  type: {
    ...typography.caption,
    position: 'absolute',
    top: spacing.s10,
    left: spacing.s10,
    paddingHorizontal: spacing.s10,
    paddingVertical: spacing.xs,
    borderRadius: radius.md,
    overflow: 'hidden',
    color: colors.text,
    backgroundColor: palette.overlay.base,
  },
  close: {
    position: 'absolute',
    top: spacing.sm,
    right: spacing.sm,
    ...circle(32),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.overlay.base,
  },
  body: { alignItems: 'center', gap: spacing.sm, padding: spacing.lg },
  title: { ...typography.h2, textAlign: 'center', color: colors.text },
  message: { ...typography.body, textAlign: 'center', color: colors.textSecondary },
  host: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  name: { ...typography.md, flexShrink: 1, fontWeight: typography.weight.semibold, color: colors.text },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.s10, marginTop: spacing.sm },
  // Begun at nothing, a button with a padding of its own would be the wider one.
  half: { flexGrow: 1, flexBasis: '40%' },
})
