/*
 * Opens sample games over a box that takes the place of a room, or on a page of their own, and
 * shows the notices for trouble below. In the box, `title` holds the name of the open game, and
 * the overlay is there as long as it is set. The page gets its address and title through the route
 * instead.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { colors, radius } from '@/ui/theme'
import { SlotGameOverlay } from '../inRoom/SlotGameOverlay'
import { GameTrouble, SlowGame } from './GameTrouble'
import { wholeAddress } from './readAddress'

/**
 * Each name serves as label, title and key. The paths start without a slash, since `urlOf` puts
 * them behind /games/.
 */
const games = {
  'Half a sheet': 'fruit-slots/?yvHalf=1&yvHalfH=116',
  'With a header': 'pirate-king/',
  'Classic Ludo': 'newludo/',
  'Never ready': 'hangs/?yvNoBar=1',
  'Without WebGL': 'flat/',
  'No such page': 'gone/',
}

const nothing = () => {}
const back = { label: 'Close', onPress: nothing }

/** Games need somebody who is signed in. */
export function Gallery() {
  // Closing, asking to close and opening a dialog all lead back to null, which takes the overlay
  // away.
  const [title, setTitle] = useState<keyof typeof games | null>(null)
  const [isMinimized, setMinimized] = useState(false)
  // In a browser the path is completed with the address of the app. It has to be whole, as
  // withParameters parses it without a base and would throw on a path alone.
  const urlOf = (name: keyof typeof games) => wholeAddress(`/games/${games[name]}`)
  // Object.keys is typed as plain strings; the cast brings the names back, so they can index
  // `games`.
  const names = Object.keys(games) as (keyof typeof games)[]
  // The overlay has the title as its key, so choosing another game mounts a new one instead of
  // changing the address of the old.
  return (
    <>
      <Example name="Over a room">
        {names.map((name) => (
          <Button key={name} kind="quiet" label={name} onPress={() => setTitle(name)} />
        ))}
        <View style={styles.room}>
          {title && (
            <SlotGameOverlay
              key={title}
              url={urlOf(title)}
              title={title}
              isMinimized={isMinimized}
              onMinimize={setMinimized}
              onClose={() => setTitle(null)}
              onCloseRequest={() => setTitle(null)}
              onDialog={() => setTitle(null)}
              onSettings={nothing}
            />
          )}
        </View>
      </Example>
      <Example name="On a page of its own">
        {names.map((name) => (
          <Button key={name} label={name} onPress={() => go('Game', { gameUrl: urlOf(name), title: name })} />
        ))}
      </Example>
      <Example name="Trouble">
        {(['failed', 'noToken', 'noWebgl', 'off'] as const).map((kind) => (
          <View key={kind} style={styles.card}>
            <GameTrouble kind={kind} onRetry={nothing} leave={back} />
          </View>
        ))}
        <View style={styles.card}>
          <SlowGame onReload={nothing} leave={back} />
        </View>
      </Example>
    </>
  )
}

/**
 * The cards need a fixed height: GameTrouble grows to fill its parent, and SlowGame is laid over
 * it absolutely, so neither would give the card a height.
 */
const styles = StyleSheet.create({
  room: { height: 760, marginHorizontal: -16, overflow: 'hidden', backgroundColor: colors.surface },
  card: { height: 380, borderRadius: radius.lg, overflow: 'hidden', backgroundColor: colors.surface },
})
