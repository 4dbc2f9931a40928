import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { hiddenLabel, MASK_AVATAR } from '@/features/people/hiddenNames'
import type { SeatReaction, SeatSlot } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { setSpeakingIds } from '@/features/visit/voice/speaking'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { MicSlot } from './MicSlot'
import { RoomSeatArea } from './RoomSeatArea'
import { person } from './samplePeople'

const frames = ['ring.webp', 'laurel.webp', 'comet.webp?fs=2', 'halo.svga?fs=1.6'].map((file) => art(`frames/${file}`))
const hidden = { name: hiddenLabel(48213), avatar: MASK_AVATAR, isInvisible: true }

const seats: [name: string, slots: SeatSlot[]][] = [
  ['Free, muted, locked, both', [null, { seatMuted: true }, { isLocked: true }, { isLocked: true, seatMuted: true }]],
  [
    'Host, admin, guest, muted, reserved',
    [
      person('Ayse', { role: 'host' }),
      person('Can', { role: 'admin' }),
      person('Deniz'),
      person('Emre', { seatMuted: true }),
      person('Mert', { isPending: true }),
    ],
  ],
  [
    'Speaking: guest, host, with a frame, with a wave',
    [
      person('speaker-Selin'),
      person('speaker-Ayse', { role: 'host' }),
      person('speaker-Can', { equippedFrameUrl: frames[0] }),
      person('speaker-Zeynep', { equippedMicWaveUrl: art('frames/wave.svga') }),
    ],
  ],
  ['Frames', frames.map((equippedFrameUrl, i) => person(`Ece${i}`, { name: 'Ece', equippedFrameUrl }))],
  [
    'Hidden, long, Arabic, two words, VIP, name effect, no name, no picture',
    [
      person('Leyla', hidden),
      person('Bartholomäus-Maximilian'),
      person('عبدالرحمن الفارسي', { avatar: art('avatar/Omar.webp') }),
      person('Su Deniz'),
      person('Kerem', { vipLevel: 7 }),
      person('Nehir', { equippedNickEffect: 'legendary' }),
      person('Nobody', { name: '' }),
      person('Lost', { avatar: art('deleted/picture.webp') }),
    ],
  ],
]

const dressed = (i: number): SeatSlot =>
  i % 3 === 2
    ? null
    : person(`${i % 4 ? 'guest' : 'speaker'}-${i}`, {
        name: ['Ayse', 'Can', 'Zeynep', 'Bartholomäus'][i % 4],
        role: i ? 'speaker' : 'host',
        equippedFrameUrl: i % 5 ? null : (frames[i % 4] ?? null),
      })

const crowd = Array.from({ length: 30 }, (_, i) => dressed(i))

const speakers = new Set(
  [...seats.flatMap(([, slots]) => slots), ...crowd].flatMap((slot) =>
    slot?.id?.includes('speaker') ? [slot.id] : [],
  ),
)

/** The seats of a room in all their states, as large as on wide and narrow phones. */
export function Gallery() {
  useEffect(() => {
    setSpeakingIds(speakers)
    return () => setSpeakingIds(new Set())
  }, [])

  return (
    <>
      {seats.map(([name, slots]) => (
        <Example key={name} name={name}>
          {[66, 47].map((size) => (
            <View key={size} style={styles.row}>
              {slots.map((slot, i) => (
                <MicSlot key={i} participant={slot} position={i + 1} slotSize={size} />
              ))}
            </View>
          ))}
        </Example>
      ))}
      <Example name="Battle teams, cinema">
        <View style={styles.row}>
          {(['red', 'blue'] as const).map((team, i) => (
            <MicSlot key={team} participant={person(team)} position={i + 1} battleTeam={team} gap={spacing.xxl} />
          ))}
        </View>
        <View style={[styles.row, styles.cinema]}>
          {[person('Ayse', { role: 'host' }), person('Can'), null, { isLocked: true }].map((slot, i) => (
            <MicSlot key={i} participant={slot} position={i + 1} cinema />
          ))}
        </View>
      </Example>
      <Example name="A room of so many seats">
        <WholeRoom />
      </Example>
      <Example name="Reactions: a dice, a picture, an animation">
        <Reactions />
      </Example>
    </>
  )
}

const reactions: [name: string, next: () => SeatReaction | null][] = [
  ['A dice', () => ({ url: '', dice: 1 + Math.floor(Math.random() * 6) })],
  ['A picture', () => ({ url: art('emoji/1f60d.webp'), personalEmojiId: null, ownerId: 'gallery-Ayse' })],
  ['An animation', () => ({ url: art('reactions/heart.json'), personalEmojiId: null, ownerId: 'gallery-Ayse' })],
  ['Nothing', () => null],
]

function Reactions() {
  const [reaction, setReaction] = useState<SeatReaction | null>(null)
  return (
    <>
      <View style={styles.row}>
        {[66, 47].map((size) => (
          <MicSlot key={size} participant={person('Ayse')} position={1} slotSize={size} activeEmoji={reaction} />
        ))}
      </View>
      <View style={styles.row}>
        {reactions.map(([name, next]) => (
          <Button key={name} kind="quiet" label={name} onPress={() => setReaction(next())} />
        ))}
      </View>
    </>
  )
}

/** Takes the place of the room somebody may be in. */
function WholeRoom() {
  return (
    <>
      <View style={styles.row}>
        {[2, 8, 12, 20, 30].map((count) => (
          <Button
            key={count}
            kind="quiet"
            label={`${count}`}
            onPress={() => useRoom.setState({ seats: crowd.slice(0, count) })}
          />
        ))}
      </View>
      <View style={styles.whole}>
        <RoomSeatArea />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  cinema: { paddingBottom: spacing.xxl },
  // The seats reckon with the whole page.
  whole: { marginHorizontal: -spacing.lg },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.md, rowGap: spacing.xl, paddingVertical: spacing.md },
})
