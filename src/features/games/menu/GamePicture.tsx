import Ionicons from '@expo/vector-icons/Ionicons'
import { type FunctionComponent, lazy, Suspense, useState } from 'react'
import type { ImageStyle, StyleProp } from 'react-native'
import { FrescoImage } from '@/ui/FrescoImage'
import { Icon, type IconName } from '@/ui/Icon'
import type { AnyIconProps } from './AnyMaterialIcon'
import type { Game } from './readGames'

/** Addresses that didn't load. */
const broken = new Set<string>()
export const tryPicturesAgain = (): void => broken.clear()

type GamePictureProps = { game: Game; iconSize: number; color: string; style: StyleProp<ImageStyle> }

/** A game's own picture, or its icon. Silent for screen readers: its name stands beside it. */
export function GamePicture({ game, iconSize, color, style }: GamePictureProps) {
  const { picture, icon, isIonicon } = game
  const [failed, setFailed] = useState(() => (picture && broken.has(picture) ? picture : null))
  if (!picture || picture === failed) {
    return <GameIcon name={icon ?? 'gamepad-variant'} isIonicon={isIonicon} size={iconSize} color={color} />
  }
  const fail = () => {
    broken.add(picture)
    setFailed(picture)
  }
  return <FrescoImage source={picture} resizeMode="contain" style={style} onFinalError={fail} />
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
