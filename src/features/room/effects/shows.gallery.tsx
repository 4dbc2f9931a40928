/*
 * Lays out examples of the banners for arrivals, wins and pairs, in three columns. Small builders
 * fill in complete items from a name, and the lists above `Gallery` vary only what each example is
 * about. The newcomers are drawn twice, as `EntranceBanner` and as `JoinNotification`, so a new
 * entry there appears in two columns. What reports its own end is wrapped in `Again`, which hands
 * it the `onDone` to call.
 */
import { StyleSheet, View } from 'react-native'
import { art, Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { Again } from './Again'
import { EntranceBanner } from './arrivals/EntranceBanner'
import { JoinNotification } from './arrivals/JoinNotification'
import type { Newcomer } from './arrivals/newcomer'
import type { GameWin } from './gameWins'
import { CoupleBand } from './pairs/CoupleBand'
import { GuardianBand } from './pairs/GuardianBand'
import { WinBanner } from './WinBanner'

const still = (path: string) => art(`${path}.webp`)

/**
 * The first word of the name picks the avatar: `Bartholomäus-Maximilian von und zu` asks for
 * `avatar/Bartholomäus-Maximilian`. `more` is spread last and so wins over every default.
 */
const newcomer = (username: string, more: Partial<Newcomer> = {}): Newcomer => ({
  username,
  avatar: still(`avatar/${username.split(' ')[0]}`),
  ...{ vipLevel: 0, wealthLevel: 0, charmingLevel: 0, age: 24, gender: 'female' },
  ...{ equippedFrameUrl: null, anonymous: false, hiddenId: null },
  ...more,
})

/**
 * Long enough to try how a banner copes with a name that needs much room.
 */
const long = 'Bartholomäus-Maximilian von und zu'

/**
 * The first of each entry is also its React key, so it has to differ from the others in the list.
 */
const newcomers: [name: string, newcomer: Newcomer][] = [
  ['Gold', newcomer('Nehir')],
  ['Platinum', newcomer('Selin', { vipLevel: 2 })],
  ['Diamond, a long name', newcomer(long, { vipLevel: 3, equippedFrameUrl: still('frames/laurel') })],
  ['Glory', newcomer('عبدالرحمن الفارسي', { vipLevel: 4, wealthLevel: 28 })],
  ['Supreme', newcomer('Emre', { vipLevel: 9, wealthLevel: 60 })],
  ['Hidden', newcomer('', { anonymous: true, hiddenId: 48213 })],
  ['Hidden, without a number', newcomer('', { anonymous: true })],
]

/**
 * The id follows from the name, so the two of a pair need different names to be two people.
 */
const user = (username: string) => ({
  userId: `gallery-${username}`,
  username,
  profilePicture: still(`avatar/${username.split(' ')[0]}`),
})

/**
 * The spread is shallow: whoever passes `game` replaces all of it, and its title no longer follows
 * `gameName`.
 */
const win = (winnerName: string, gameName: string, more: Partial<GameWin> = {}): GameWin => ({
  ...{
    winnerName,
    winnerAvatar: still(`avatar/${winnerName.split(' ')[0]}`),
    gameName,
    gameIcon: still('emoji/1f352'),
  },
  ...{ coins: 5000, art: null, game: { url: '', title: gameName, category: 'casino' } },
  ...more,
})

/**
 * Between them they try a short text, a long name with a seven-digit sum, and a win that has
 * neither avatar nor icon.
 */
const wins: [name: string, win: GameWin][] = [
  ['A win', win('Selin', 'Fruit Slots')],
  ['A long one', win(long, 'The Great Race of a Thousand Camels', { coins: 1_250_000 })],
  [
    'In a room, without pictures',
    win('Can', 'Ludo', { winnerAvatar: null, gameIcon: null, game: { url: '/?yvRoom=1', title: '', category: 'fun' } }),
  ],
]

/** What a room shows of people who come in, belong together or win. */
export function Gallery() {
  // The long name stands first in a couple but second among guardians, so each band is tried with
  // it on one side.
  return (
    <View style={styles.columns}>
      <View style={styles.column}>
        {newcomers.map(([name, shown]) => (
          <Example key={name} name={name}>
            <Again height={56}>{(onDone) => <EntranceBanner newcomer={shown} top={4} onDone={onDone} />}</Again>
          </Example>
        ))}
      </View>
      <View style={styles.column}>
        {newcomers.map(([name, shown]) => (
          <Example key={name} name={`${name}, compact`}>
            <JoinNotification newcomer={shown} />
          </Example>
        ))}
      </View>
      <View style={styles.column}>
        {wins.map(([name, shown]) => (
          <Example key={name} name={name}>
            <Again>{(onDone) => <WinBanner win={shown} onDone={onDone} />}</Again>
          </Example>
        ))}
        {['Can', long].map((name) => (
          <Example key={name} name={`A couple: ${name}`}>
            <Again>
              {(onDone) => (
                <CoupleBand item={{ user: user(name), partner: user('Deniz'), relationLabel: 'Eş' }} onDone={onDone} />
              )}
            </Again>
          </Example>
        ))}
        {['Mert', long].map((name) => (
          <Example key={name} name={`Guardians: ${name}`}>
            <Again>
              {(onDone) => (
                <GuardianBand item={{ sender: user('Elif'), receiver: user(name), relateName: '' }} onDone={onDone} />
              )}
            </Again>
          </Example>
        ))}
      </View>
    </View>
  )
}

/**
 * Three columns need 3 × 328 = 984 plus two gaps to stand side by side. With less width the last
 * ones wrap, and those in a row grow to fill it.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xxl },
  column: { flexGrow: 1, flexBasis: 328 },
})
