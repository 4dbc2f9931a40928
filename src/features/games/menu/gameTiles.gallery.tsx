/*
 * Shows the same five sample games as tiles of a room's menu and as cards on the tab, and then two
 * of them while one starts. The samples pass through readGames like an answer of the service, so
 * its fallbacks can be seen too.
 */
import { StyleSheet, View } from 'react-native'
import { art, Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { wholeAddress } from '../web/readAddress'
import { FunGameCard } from './FunGameCard'
import { GameTile } from './GameTile'
import { readGames } from './readGames'

const picture = (name: string) => wholeAddress(art(`game/${name}.webp`))
/**
 * The entries differ on purpose: a long label, no icon, an Ionicon, a picture with an unknown icon
 * behind it. 'red' isn't of the form "#rrggbb", so chess gets the color null. None has an order,
 * so all count as 0 and stay as listed. 'kano' has to be among the first two, as the last example
 * takes just those and marks it as busy.
 */
const games = readGames({
  games: [
    { gameId: 'kano', label: 'Kano', thumbnail: picture('kano'), color: '#14b8a6', hasNew: true },
    { gameId: 'melonmerge2', label: 'Melon Merge: The Long Summer', icon: 'fruit-watermelon', color: '#22c55e' },
    { gameId: 'newludo', label: 'Classic Ludo', thumbnail: picture('newludo') },
    { gameId: 'chillchess', label: 'Chess', icon: 'grid', iconLib: 'ion', color: 'red' },
    { gameId: 'broken', label: 'Picture gone', thumbnail: picture('nowhere'), icon: 'no-such-icon' },
  ],
})
const nothing = () => {}

export function Gallery() {
  return (
    <>
      <Example name="In a room's menu">
        <View style={styles.row}>
          {games.map((game) => (
            <GameTile
              key={game.id}
              game={game}
              state={game.id === 'newludo' ? 'Eşleşen' : undefined}
              onPress={nothing}
            />
          ))}
        </View>
      </Example>
      <Example name="On the tab">
        <View style={styles.row}>
          {games.map((game) => (
            <FunGameCard key={game.id} game={game} busy={false} disabled={false} onPlay={nothing} />
          ))}
        </View>
      </Example>
      <Example name="While one of them starts">
        <View style={styles.row}>
          {games.slice(0, 2).map((game) => (
            <FunGameCard key={game.id} game={game} busy={game.id === 'kano'} disabled onPlay={nothing} />
          ))}
        </View>
      </Example>
    </>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.md } })
