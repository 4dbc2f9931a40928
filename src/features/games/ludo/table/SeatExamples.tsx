import { type ComponentProps, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import type { LudoPlayer } from '../ludoState'
import { DiceBox } from './DiceBox'
import { PayDiceButton } from './PayDiceButton'
import { Seat } from './Seat'
import { face } from './sampleBoard'

const player = (name: string, more: Partial<LudoPlayer> = {}): LudoPlayer => ({
  uid: name,
  seat: 0,
  color: 1,
  name,
  avatar: face(name.slice(0, 5)),
  rolls: [],
  ...more,
})

type Shown = Partial<ComponentProps<typeof Seat>> & { player: LudoPlayer }

const nothing = () => {}
const longest = 'Abdurrahman Gazi Öztürkoğlu'
const still = { scale: 1, value: 3, rolling: false, sixTick: 0, skipTick: 0, payType: 0 } as const

const seats: [name: string, Shown][] = [
  [
    'The user may roll',
    { player: player('Can', { color: 3 }), isMe: true, dice: <DiceBox {...still} name="Can" enabled tailLeft /> },
  ],
  ['On the right, with a long name', { player: player(longest, { color: 2 }), corner: 1, onGiftPress: nothing }],
  ['Hidden, without a picture', { player: player('Hidden User 48213', { avatar: '' }), emoji: '😂' }],
  ['Rolls', { player: player('Ayse', { color: 4, rolls: [6, 6, 3, 1, 2, 4, 5] }), corner: 2, emoji: '👏' }],
  ['A robot plays for the user', { player: player('Can', { status: 'robot' }), isMe: true, onAvatarPress: nothing }],
  ['A robot plays for somebody', { player: player('Mert', { status: 'robot', rolls: [6] }) }],
  ['Frozen', { player: player('Deniz', { ice: true }) }],
  ['Surrendered, and frozen', { player: player('Elif', { status: 'surrendered', ice: true }) }],
  ['First', { player: player('Ayse', { rank: 1 }) }],
  ['Third, on the right', { player: player('Mert', { rank: 3, color: 2 }), corner: 2 }],
  ['Speaking', { player: player('Ayse'), voice: { micOn: true, speaking: true } }],
  ['Silent, on the right', { player: player('Can', { color: 3 }), voice: { micOn: true, speaking: false }, corner: 1 }],
  ['Microphone closed', { player: player('Elif'), voice: null }],
]

export function SeatExamples() {
  const [hits, setHits] = useState(0)
  const [start, setStart] = useState(Date.now)
  const timer = (leftMs: number) => ({ deadline: start + leftMs, totalMs: 8000 })
  return (
    <>
      <Example name="Seats" row>
        {seats.map(([name, shown]) => (
          <Example key={name} name={name}>
            <View style={styles.seat}>
              <Seat corner={0} scale={1} isMe={false} shakeTick={hits} {...shown} />
            </View>
          </Example>
        ))}
      </Example>
      <Example name="With paid dice; a turn from its start, its middle, and over">
        <View style={styles.seat}>
          <Seat
            player={player('Can', { color: 3 })}
            corner={3}
            scale={1}
            isMe
            timer={timer(8000)}
            dice={<DiceBox {...still} name="Can" enabled payType={3} tailLeft />}
            payButton={<PayDiceButton scale={1} left={5} isUsable onPress={nothing} />}
          />
        </View>
        <View style={styles.row}>
          <Seat player={player('Mert')} corner={0} scale={1} isMe={false} timer={timer(4000)} />
          <Seat player={player('Elif')} corner={1} scale={0.86} isMe={false} timer={timer(0)} />
        </View>
        <View style={styles.row}>
          <Button kind="quiet" label="Turns anew" onPress={() => setStart(Date.now())} />
          <Button kind="quiet" label="Hit all" onPress={() => setHits((n) => n + 1)} />
        </View>
      </Example>
    </>
  )
}

const styles = StyleSheet.create({
  seat: { alignItems: 'flex-start', paddingTop: 40, paddingHorizontal: 20 },
  row: { flexDirection: 'row', gap: spacing.xl },
})
