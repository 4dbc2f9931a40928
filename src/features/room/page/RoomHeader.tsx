import { resolveRoomRole } from '@protocol/rules/roomRoles'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { dateText } from '@/core/times'
import { changeGames } from '@/features/games/inRoom/gameState'
import { Avatar } from '@/features/people/Avatar'
import { getDisplayId } from '@/features/people/displayId'
import { roomLayers } from '@/features/visit/roomLayers'
import { useLightMode } from '@/features/visit/roomSettings'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { CountBadge, useCounted } from '@/ui/CountBadge'
import { Icon, type IconName } from '@/ui/Icon'
import { MarqueeText } from '@/ui/text/MarqueeText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { TopSenderBar } from './TopSenderBar'
import { useIsModerator } from './useIsModerator'

/** What the room is, who gives most, how many listen, and the way out. */
export function RoomHeader() {
  const isModerator = useIsModerator()
  // That of the visit's start, also after midnight.
  const [date] = useState(() => dateText(Date.now(), 'yyyy.MM.dd'))
  return (
    <View style={styles.header}>
      <View style={styles.left}>
        <RoomPill />
        <TopSenderBar />
      </View>
      <View style={styles.right}>
        <View style={styles.date}>
          <Text allowFontScaling={false} style={styles.dateText}>
            Yuvo{date}
          </Text>
        </View>
        <ListenerCount />
        {isModerator && (
          <HeaderButton icon="ellipsis-vertical" name="hostOptions" onPress={() => roomLayers.open('hostOptions')} />
        )}
        <GoToRoom />
        <BackToGame />
        <HeaderButton icon="power" name="exit" color={colors.error} onPress={() => roomLayers.open('keepExit')} />
      </View>
    </View>
  )
}

function RoomPill() {
  const name = useRoom(({ room }) => room?.roomName ?? '')
  const cover = useRoom(({ room }) => room?.coverImage)
  const isPublic = useRoom(({ room }) => room?.isPublic === true)
  const isLight = useLightMode()
  return (
    <Pressable accessibilityRole="button" onPress={() => roomLayers.open('roomInfo')} style={styles.pill}>
      <Avatar uri={cover} size={32} animated={!isLight} />
      <View style={styles.words}>
        <MarqueeText text={name} style={styles.name} />
        <View style={styles.idLine}>
          {!isPublic && <Icon name="lock-closed" size={9} color={colors.gold} />}
          <RoomId />
        </View>
      </View>
    </Pressable>
  )
}

function RoomId() {
  const roomId = useRoom(({ room }) => room?._id ?? '')
  const hostId = useRoom(({ room }) => getDisplayId(room?.host))
  // Not that of somebody who has only the owner's powers.
  const isOwn = useRoom(({ room, me }) => resolveRoomRole(room, me.id) === 'host')
  const ownId = useSessionUser(getDisplayId)
  return (
    <Text numberOfLines={1} style={styles.id}>
      ID:{(isOwn && ownId) || hostId || roomId.slice(-8)}
    </Text>
  )
}

function ListenerCount() {
  const t = useText('liveRoom')
  const listeners = useRoom(({ room }) => room?.stats?.currentListeners ?? 0)
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${t('members.listeners')}, ${listeners}`}
      onPress={() => roomLayers.open('memberList')}
      style={styles.count}
    >
      <Icon name="person" size={12} color={colors.primary} />
      <Text allowFontScaling={false} style={styles.listeners}>
        {listeners}
      </Text>
    </Pressable>
  )
}

/** Puts the game away that lies over the room. */
function GoToRoom() {
  const isGameOpen = useRoom((room) => room.roomGameMode)
  const unread = useRoom((room) => room.unread)
  return (
    isGameOpen && (
      <HeaderButton
        icon="home"
        name="goToRoom"
        count={unread}
        onPress={() => changeGames({ type: 'minimized', isMinimized: true })}
      />
    )
  )
}

/** Leads to the game that was put away, or to the one that the others play. */
function BackToGame() {
  const isThere = useRoom(({ games, gamePlace }) =>
    games.shown ? games.isMinimized && gamePlace === 'inside' : games.roomGame !== null,
  )
  return (
    isThere && <HeaderButton icon="game-controller" name="backToGame" onPress={() => changeGames({ type: 'back' })} />
  )
}

type HeaderButtonProps = {
  icon: IconName
  /** What screen readers call it. */
  name: 'hostOptions' | 'goToRoom' | 'backToGame' | 'exit'
  color?: string
  count?: number
  onPress: () => void
}

function HeaderButton({ icon, name, color = colors.white, count = 0, onPress }: HeaderButtonProps) {
  const t = useText('liveRoom')
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={useCounted(t(`pageButtons.${name}`), count)}
      hitSlop={{ top: 6, bottom: 6, left: 2, right: 2 }}
      onPress={onPress}
      style={styles.button}
    >
      <Icon name={icon} size={17} color={color} />
      <View style={styles.badge}>
        <CountBadge count={count} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.sm,
    paddingHorizontal: spacing.sm,
    paddingTop: 14,
    paddingBottom: spacing.s6,
  },
  left: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  right: { flexShrink: 0, flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  pill: {
    flexShrink: 1,
    maxWidth: 210,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    padding: 3,
    paddingRight: spacing.md,
    borderRadius: radius.full,
    backgroundColor: palette.overlay.medium,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    // In narrow windows its words would run below the senders.
    overflow: 'hidden',
  },
  words: { flexShrink: 1, minWidth: 40 },
  name: { ...typography.bodySm, lineHeight: 17, fontWeight: typography.weight.semibold, color: colors.text },
  idLine: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  id: { fontFamily: typography.xs.fontFamily, fontSize: 9, lineHeight: 12, color: colors.textSecondary },
  count: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingHorizontal: spacing.sm,
    borderRadius: 15,
    backgroundColor: palette.overlay.medium,
  },
  listeners: { ...typography.caption, fontWeight: typography.weight.bold, color: colors.text },
  button: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.overlay.medium,
  },
  badge: { position: 'absolute', top: -7, right: -5, pointerEvents: 'none' },
  date: { position: 'absolute', right: 0, bottom: '100%', marginBottom: 2, opacity: 0.5, pointerEvents: 'none' },
  dateText: { fontFamily: typography.xs.fontFamily, fontSize: 9, lineHeight: 11, color: colors.text },
})
