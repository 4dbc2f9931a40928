import createIconSet from '@expo/vector-icons/createIconSet'
import type { ComponentProps } from 'react'
import { knowIconFont } from '@/platform/knowIconFont'

/**
 * The glyphs that the app needs from this font: add yours here.
 * The full table names some 7,000, which every start would have to load.
 */
const glyphs = {
  'account-cancel-outline': 0xf12e0,
  'account-group-outline': 0xf0b58,
  'auto-fix': 0xf0068,
  'car-sports': 0xf07ac,
  'chat-processing': 0xf0b7b,
  'circle-multiple': 0xf0b38,
  'close-circle': 0xf0159,
  'close-circle-outline': 0xf015a,
  crown: 0xf01a5,
  'dice-d6': 0xf1151,
  'dice-multiple': 0xf076e,
  fire: 0xf0238,
  flag: 0xf023b,
  flash: 0xf0241,
  'gender-female': 0xf029c,
  'gender-male': 0xf029d,
  gift: 0xf0e44,
  'gift-off-outline': 0xf16f0,
  'gift-outline': 0xf02a1,
  handshake: 0xf1218,
  'image-frame': 0xf0e49,
  'lightning-bolt': 0xf140b,
  'microphone-off': 0xf036d,
  palette: 0xf03d8,
  'record-circle': 0xf0ec2,
  sack: 0xf0d2e,
  scoreboard: 0xf127e,
  seed: 0xf0e62,
  shield: 0xf0498,
  'star-circle': 0xf04cf,
  'sword-cross': 0xf0787,
  'tune-variant': 0xf1542,
}

export type MaterialIconName = keyof typeof glyphs

// The font has the name that the full set gives it, so that a page which needs all of it loads it only once.
const Glyph = createIconSet(
  glyphs,
  'material-community',
  require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialCommunityIcons.ttf'),
)

knowIconFont(Glyph)

/** Silent for screen readers, like `Icon`. */
export const MaterialIcon = (props: ComponentProps<typeof Glyph>) => <Glyph aria-hidden {...props} />
