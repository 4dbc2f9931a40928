import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useShallow } from 'zustand/react/shallow'
import { computeSeatLayout } from '@/features/visit/people/computeSeatLayout'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { isUnderGame, useRoom } from '@/features/visit/useRoom'
import { DOUBLE_TAP_MS } from '@/ui/sheets/pressShield'
import { spacing } from '@/ui/theme'
import { useRest } from '@/ui/useRest'
import { CoupleSeatEffect } from '../effects/pairs/CoupleSeatEffect'
import { BattleArea } from '../events/battle/BattleArea'
import { seatTeamOf, showsBattleSeats } from '../events/battle/battleState'
import { ScoreboardCountBar } from '../events/scoreboard/ScoreboardCountBar'
import { seatScoreOf } from '../events/scoreboard/scoreboardState'
import { isCinema } from '../media/video/cinema'
import { holdSeat, pressSeat } from '../state/seatActions'
import { decorationOf } from '../state/seatPairs.room'
import { MicSlot } from './MicSlot'
import { SeatCalm } from './SeatCalm'
import { measureSeatArea, seatArea, useSeatView } from './seatViews'
import { TakeEmoji } from './TakeEmoji'

const STRIP_SEAT = 29
/** With so many seats there is less place between them. */
const DENSE_FROM = 12
/** A phone on its side. */
const LOW = 480
/** Less leaves no place for a video, all seats and the chat: they move closer together. */
const HIGH_ENOUGH_FOR_CINEMA = 720

/** The room's seats, as large as fit beside each other. They scroll where the window is too low for them. */
export function RoomSeatArea() {
  // They appear where people have tapped for the room.
  const rest = useRest(!useRoomVisit((visit) => visit.isMinimized))
  // Games end by a tap anywhere, of which only their page knows the place. If it becomes a double tap, that takes no seat.
  const pause = useRest(!useRoom(isUnderGame), DOUBLE_TAP_MS)
  return (
    <View ref={seatArea} collapsable={false} style={[styles.area, rest, pause]} onLayout={measureSeatArea}>
      <Seats />
    </View>
  )
}

function Seats() {
  const count = useRoom(({ seats }) => seats.length)
  const isGameOpen = useRoom((room) => room.roomGameMode)
  const isBattle = useRoom(showsBattleSeats)
  if (isGameOpen) return <SeatStrip count={count} />
  if (isBattle) return <BattleArea />
  return (
    <>
      <SeatGrid count={count} />
      <CountBar />
    </>
  )
}

/** Boards come many times a second: most of them change points alone. */
function CountBar() {
  const board = useRoom(useShallow(({ scoreboard }) => scoreboard))
  const isHost = useRoom((room) => room.isHost)
  return board && <ScoreboardCountBar board={board} isHost={isHost} />
}

function SeatGrid({ count }: { count: number }) {
  const { width, height } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const isTight = useRoom(isCinema) && height - top - bottom < HIGH_ENOUGH_FOR_CINEMA
  const { rows, seatGap, rowGap, seatSize } = computeSeatLayout(count, isTight ? 0.88 * width : width)
  const hasBoard = useRoom(({ scoreboard }) => scoreboard !== null)
  const isLow = height < LOW || isTight
  return (
    <ScrollView
      alwaysBounceVertical={false}
      showsVerticalScrollIndicator={false}
      style={styles.scroll}
      contentContainerStyle={[styles.grid, isLow && styles.lowGrid, hasBoard && styles.belowBar, { gap: rowGap }]}
    >
      {rows.map((row, i) => (
        // Frames reach up to the names above them, which stay in front.
        <View key={row[0]} style={[styles.row, { gap: seatGap, zIndex: rows.length - i }]}>
          {row.map((index) => (
            <RoomSeat key={index} index={index} size={seatSize} gap={seatGap} />
          ))}
          <CoupleSeatEffect row={row} seatSize={seatSize} gap={seatGap} isDense={count >= DENSE_FROM} />
        </View>
      ))}
    </ScrollView>
  )
}

/** Small seats side by side, which leave the room to a game. */
function SeatStrip({ count }: { count: number }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={[styles.row, styles.stripRow]}
    >
      {Array.from({ length: count }, (_, index) => (
        <RoomSeat key={index} index={index} size={STRIP_SEAT} gap={spacing.md} />
      ))}
    </ScrollView>
  )
}

const nobody: readonly string[] = []

/** Reads only its own slot: what happens on another seat doesn't redraw it. */
function RoomSeat({ index, size, gap }: { index: number; size: number; gap: number }) {
  // A microphone turned off and on again within a frame leaves a copy.
  const slot = useRoom(useShallow(({ seats }) => seats[index])) ?? null
  const userId = slot?.id
  const reaction = useRoom(({ reactions }) => (userId ? reactions[userId] : null)) ?? null
  const personal = reaction && 'personalEmojiId' in reaction ? reaction : null
  const battleTeam = useRoom((room) => seatTeamOf(room, index + 1)) ?? undefined
  const cinema = useRoom((room) => isCinema(room) && !room.roomGameMode)
  const score = useRoom((room) => seatScoreOf(room, index)?.score)
  const scoreLevel = useRoom((room) => seatScoreOf(room, index)?.level)
  const decoration = useRoom((room) => decorationOf(room, userId))
  const view = useSeatView(userId)

  return (
    <View ref={view} collapsable={false}>
      <SeatCalm people={userId ? [userId] : nobody}>
        <MicSlot
          participant={slot}
          position={index + 1}
          slotSize={size}
          gap={gap}
          activeEmoji={reaction}
          battleTeam={battleTeam}
          cinema={cinema}
          score={score}
          scoreLevel={scoreLevel}
          decoration={decoration}
          onPress={() => pressSeat(index + 1, slot)}
          onLongPress={() => holdSeat(index + 1)}
        />
      </SeatCalm>
      {personal?.personalEmojiId && (
        <TakeEmoji
          key={personal.personalEmojiId}
          emojiId={personal.personalEmojiId}
          ownerId={personal.ownerId}
          size={size}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flexShrink: 1 },
  scroll: { flexGrow: 0 },
  grid: { paddingTop: spacing.s40, paddingBottom: spacing.s10 },
  lowGrid: { paddingTop: spacing.xl },
  // Crowns reach out of their seats.
  belowBar: { paddingTop: spacing.s40 + spacing.md },
  strip: { flexGrow: 0, maxHeight: 70 },
  // Frames reach out of their seats, and the numbers of hidden people stand below their names.
  stripRow: { gap: spacing.md, paddingTop: spacing.sm, paddingBottom: spacing.s10, paddingHorizontal: spacing.md },
  row: { flexDirection: 'row', justifyContent: 'center' },
})
