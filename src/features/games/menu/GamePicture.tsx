import Ionicons from '@expo/vector-icons/Ionicons'
import { type FunctionComponent, lazy, Suspense, useState } from 'react'
import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native'
import { darken, withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { Icon, type IconName } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, diagonal } from '@/ui/theme'
import type { AnyIconProps } from './AnyMaterialIcon'
import type { Game } from './readGames'

/** Addresses that didn't load. */
const broken = new Set<string>()
export const tryPicturesAgain = (): void => broken.clear()

type GamePictureProps = { game: Game; iconSize: number; color: string; style: StyleProp<ImageStyle> }

/** A game's own picture, or a poster made of its icon and colour. Silent for screen readers: its name stands beside it. */
export function GamePicture({ game, iconSize, color, style }: GamePictureProps) {
  const { picture } = game
  const [failed, setFailed] = useState(() => (picture && broken.has(picture) ? picture : null))
  if (!picture || picture === failed) {
    return <Poster game={game} iconSize={iconSize} color={color} />
  }
  const fail = () => {
    broken.add(picture)
    setFailed(picture)
  }
  return <FrescoImage source={picture} resizeMode="contain" style={style} onFinalError={fail} />
}

function Poster({ game: { icon, isIonicon }, iconSize, color }: Omit<GamePictureProps, 'style'>) {
  const look = { name: icon ?? 'gamepad-variant', isIonicon }
  return (
    <GradientBox colors={[darken(color, 0.95), darken(color, 0.35)]} {...diagonal} style={styles.poster}>
      <View style={styles.echo}>
        <GameIcon {...look} size={2.2 * iconSize} color={withAlpha(colors.white, 0.16)} />
      </View>
      <GameIcon {...look} size={iconSize} color={colors.white} />
    </GradientBox>
  )
}

function GameIcon({ name, isIonicon, size, color }: AnyIconProps & { isIonicon: boolean }) {
  if (isIonicon) return <Icon name={isIonName(name) ? name : OWN_ICON} size={size} color={color} />
  return (
    <Suspense fallback={null}>
      <MaterialIcon name={name} size={size} color={color} />
    </Suspense>
  )
}

const OWN_ICON = 'game-controller'
const isIonName = (name: string): name is IconName => Object.hasOwn(Ionicons.glyphMap, name)

const MaterialIcon = lazy<FunctionComponent<AnyIconProps>>(() =>
  import('./AnyMaterialIcon').then(
    ({ AnyMaterialIcon }) => ({ default: AnyMaterialIcon }),
    // Without a network the table can't be had.
    () => ({ default: (look) => <Icon {...look} name={OWN_ICON} /> }),
  ),
)

const styles = StyleSheet.create({
  poster: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  // Half out of the picture.
  echo: { position: 'absolute', right: '-22%', bottom: '-30%', transform: [{ rotate: '-18deg' }] },
})
