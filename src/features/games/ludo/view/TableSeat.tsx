import { cornerOf } from '@protocol/rules/ludoBoard'
import { StyleSheet, View } from 'react-native'
import { useLudo } from '../controller/useLudo'
import type { Ludo106State, LudoPlayer } from '../ludoState'
import { DiceBox } from '../table/DiceBox'
import { Seat } from '../table/Seat'
import { SEAT_RING } from '../table/seatSizes'
import type { LudoTable } from './createTable'
import { MyDice, MyPayButton } from './MyDice'
import type { TableGeometry } from './tableGeometry'
import { isInPlay, isLive } from './tableRules'
import { useDisguise } from './useDisguise'
import type { Reply } from './useRefusals'

type SeatActions = {
  /** Says why what was asked of the server was refused. */
  tell: (asked: Promise<Reply | null>) => void
  /** For others than the user; none where a tap on them does nothing. */
  onPlayer: (player: LudoPlayer) => (() => void) | undefined
  onGiftUser?: (uid: string, name: string) => void
}

type TableSeatProps = SeatActions & {
  table: LudoTable
  geometry: TableGeometry
  /** 0 top left, 1 top right, 2 bottom right, 3 bottom left. */
  corner: 0 | 1 | 2 | 3
}

/** Whoever sits at this corner, as the user sees the board. */
export function TableSeat({ corner, geometry, ...rest }: TableSeatProps) {
  const disguise = useDisguise()
  const player = useLudo(rest.table.controller, ({ players, rot }) =>
    players.find(({ color }) => cornerOf(color, rot) === corner),
  )
  const scale = geometry.seatScale
  const { left, ...box } = geometry.seats[corner]
  // A trophy widens the seat, but its picture stays where it is.
  const aside = player?.rank ? (SEAT_RING * scale) / 2 : 0
  return (
    <View style={[styles.place, corner < 2 && styles.upper, box, { left: left + (isOnLeft(corner) ? aside : -aside) }]}>
      {player && <PlayerSeat {...rest} corner={corner} scale={scale} player={disguise(player)} />}
    </View>
  )
}

const isOnLeft = (corner: number) => corner === 0 || corner === 3

const timerOf = ({ dice, turn, over }: Ludo106State, uid: string) =>
  turn?.uid === uid && !turn.isSpent && !over && !dice.rolling ? turn : null

type PlayerSeatProps = Omit<TableSeatProps, 'geometry'> & { scale: number; player: LudoPlayer }

function PlayerSeat({ table, corner, scale, player, tell, onPlayer, onGiftUser }: PlayerSeatProps) {
  const { controller, avatars } = table
  const { uid, name = '', isBot, status } = player
  const isMe = useLudo(controller, ({ myUid }) => myUid === uid)
  const timer = useLudo(controller, (state) => timerOf(state, uid))
  const hasDice = useLudo(controller, (state) => isLive(state) && state.dice.uid === uid) && isInPlay(player)
  const emoji = useLudo(controller, ({ emojis }) => emojis.find((it) => it.uid === uid)?.emoji)
  const hits = useLudo(controller, ({ prankHits }) => prankHits[uid])
  const box = { table, name, scale, tailLeft: isOnLeft(corner) }
  const takeOver = status === 'robot' && isInPlay(player) ? () => tell(table.takeOver()) : undefined
  return (
    <Seat
      player={player}
      corner={corner}
      scale={scale}
      isMe={isMe}
      timer={timer}
      dice={hasDice && (isMe ? <MyDice {...box} tell={tell} /> : <TheirDice {...box} />)}
      payButton={isMe && <MyPayButton table={table} scale={scale} />}
      emoji={emoji}
      onAvatarPress={isMe ? takeOver : onPlayer(player)}
      onGiftPress={onGiftUser && !isMe && !isBot ? () => onGiftUser(uid, name) : undefined}
      shakeTick={hits}
      avatarRef={avatars.register(uid)}
    />
  )
}

function TheirDice({ table, ...box }: { table: LudoTable; name: string; scale: number; tailLeft: boolean }) {
  const { value, rolling, sixTick, skipTick } = useLudo(table.controller, ({ dice }) => dice)
  return <DiceBox {...box} {...{ value, rolling, sixTick, skipTick }} enabled={false} payType={0} />
}

const styles = StyleSheet.create({
  place: { position: 'absolute', alignItems: 'center', pointerEvents: 'box-none' },
  upper: { justifyContent: 'flex-end' },
})
