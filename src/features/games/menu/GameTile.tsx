import { StyleSheet } from 'react-native'
import { MenuTile } from '@/ui/MenuTile'
import { GamePicture } from './GamePicture'
import type { Game } from './readGames'

const PLAIN = '#8e8e93'

/** A game in a room's menu. */
export function GameTile({ game, state, onPress }: { game: Game; state?: string; onPress: () => unknown }) {
  const color = game.color ?? PLAIN
  return (
    <MenuTile
      label={game.label}
      color={color}
      mark={game.isNew && game.id !== 'newludo' ? 'N' : undefined}
      state={state}
      onPress={onPress}
    >
      <GamePicture game={game} iconSize={30} color={color} style={styles.picture} />
    </MenuTile>
  )
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } })
