import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { CpSlotImage } from '@/features/relations/CpSlotImage'
import { guardianConfigQuery } from '@/features/relations/guardianConfig'
import { relateNameTr } from '@/features/relations/guardianNames'
import { tierPlaqueSlot, typeBadge } from '@/features/relations/relationArt'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, fonts } from '@/ui/theme'
import { SeatCalm } from '../../seats/SeatCalm'
import { type PairLook, pairLook, pairsInRow, type SeatPair } from '../seatPlaces'
import { useEffectsSeen } from '../useEffectsSeen'
import { PairFrameSheet } from './PairFrameSheet'

type RowProps = {
  /** Seats by their number minus one. */
  row: readonly number[]
  seatSize: number
  gap: number
  isDense: boolean
}

/** What couples and guardians in a row of seats wear between them. */
export function CoupleSeatEffect(props: RowProps) {
  const isSeen = useEffectsSeen()
  const hasPairs = useRoom(({ seats, pairs }) => pairsInRow(props.row, seats, pairs).length > 0)
  const [explained, setExplained] = useState<string | null>(null)
  // Most rows have none, and needn't look at each change of a seat. What is being explained closes softly.
  return isSeen && (hasPairs || explained) ? <Pairs {...props} explained={explained} onExplain={setExplained} /> : null
}

type PairsProps = RowProps & { explained: string | null; onExplain: (key: string | null) => void }

function Pairs({ row, seatSize, gap, isDense, explained, onExplain }: PairsProps) {
  const seats = useRoom((room) => room.seats)
  const tables = useRoom((room) => room.pairs)
  const effectUrl = useRoom((room) => room.seatEffectUrl)
  const pairs = pairsInRow(row, seats, tables)
  const middle = (row.length * (seatSize + gap) - gap) / 2
  return (
    <View style={styles.layer}>
      {pairs.map((pair) => {
        const look = pairLook(pair, Boolean(effectUrl))
        if (!look) return null
        const scale = seatSize / 56
        const side = Math.round(scale * (look === 'pairFrame' ? (isDense ? 48 : 60) : isDense ? 56 : 64))
        const x = (pair.place + 1) * (seatSize + gap) - gap / 2 - middle
        return (
          <View
            key={pair.key}
            style={[styles.mark, { width: side, height: side, marginLeft: x - side / 2, top: (seatSize - side) / 2 }]}
          >
            <View style={styles.art}>
              <SeatCalm people={pair.people.map(({ id }) => id)}>
                <Mark pair={pair} look={look} effectUrl={effectUrl ?? ''} isDense={isDense} side={side} />
              </SeatCalm>
            </View>
            <Touch
              pair={pair}
              look={look}
              width={Math.max(24, Math.min(side, gap + 12))}
              height={Math.min(side, 44)}
              onExplain={() => onExplain(pair.key)}
            />
          </View>
        )
      })}
      <PairFrameSheet
        pair={pairs.find(({ key }) => key === explained) ?? null}
        effectUrl={effectUrl ?? ''}
        onClose={() => onExplain(null)}
      />
    </View>
  )
}

type MarkProps = { pair: SeatPair; look: PairLook; effectUrl: string; isDense: boolean; side: number }

function Mark({ pair: { couple, guard }, look, effectUrl, isDense, side }: MarkProps) {
  if (look === 'pairFrame') return <EffectMedia uri={effectUrl} loops={0} style={StyleSheet.absoluteFill} />
  if (look === 'guard' && guard) return <Plaque {...guard} side={side} largest={isDense ? 12 : 14} />
  return <FrescoImage source={typeBadge(couple?.type)} resizeMode="contain" style={StyleSheet.absoluteFill} />
}

type PlaqueProps = { relateType: number; level: number; side: number; largest: number }

function Plaque({ relateType, level, side, largest }: PlaqueProps) {
  const t = useText('screens')
  const { data: config } = useQuery(guardianConfigQuery)
  const slot = tierPlaqueSlot(level)
  const name = relateType > 0 ? relateNameTr(t, relateType, config) : t('couple.type.confidant')
  // So that long names end within the plaque, too.
  const size = Math.min(largest, (1.6 * side) / (name.length + 1))
  return (
    <>
      {slot && <CpSlotImage slot={slot} style={StyleSheet.absoluteFill} />}
      {edge.map(([x, y]) => (
        <Text
          key={`${x} ${y}`}
          aria-hidden
          numberOfLines={1}
          allowFontScaling={false}
          style={[styles.name, styles.edge, { fontSize: size, transform: [{ translateX: x }, { translateY: y }] }]}
        >
          {name}
        </Text>
      ))}
      <Text numberOfLines={1} allowFontScaling={false} style={[styles.name, { fontSize: size }]}>
        {name}
      </Text>
    </>
  )
}

const steps = [-1, 0, 1]
const edge = steps.flatMap((x) => steps.flatMap((y) => (x || y ? [[x, y] as const] : [])))

type TouchProps = { pair: SeatPair; look: PairLook; width: number; height: number; onExplain: () => void }

/** Explains the frame to anybody; the rest leads the two of them to their page. */
function Touch({ pair: { people }, look, width, height, onExplain }: TouchProps) {
  const me = useRoom((room) => room.me.id)
  const partner = people.find(({ id }) => id !== me)
  const isMine = people.some(({ id }) => id === me)
  if (!partner || (look !== 'pairFrame' && !isMine)) return null

  const open = () =>
    leaveRoomFor(look === 'guard' ? 'IntimateSpace' : 'Relationship', {
      userId: partner.id,
      userName: partner.name || undefined,
      userAvatar: partner.avatar || undefined,
    })
  return (
    <Pressable
      role="button"
      aria-label={people.map(({ name }) => name).join(' ♥ ')}
      onPress={look === 'pairFrame' ? onExplain : open}
      style={{ width, height }}
    />
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  mark: {
    position: 'absolute',
    left: '50%',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  art: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  name: { fontFamily: fonts.sans, color: colors.white, textAlign: 'center' },
  edge: { position: 'absolute', color: '#2BCDFF' },
})
