import { type StyleProp, Text, type TextStyle } from 'react-native'
import { GradientText } from '@/ui/text/GradientText'
import { fonts } from '@/ui/theme'
import { useNameNow } from './hiddenNames'

export type ColoredUsernameProps = {
  username?: string
  vipLevel?: number
  nickEffect?: string | null
  style?: StyleProp<TextStyle>
  numberOfLines?: number
  /** Whether a moving name effect moves. */
  animated?: boolean
}

const vipRed = '#ff2d2d'
const legendary = ['#ff006e', '#fb5607', '#ffbe0b', '#8338ec', '#3a86ff'] as const

/** A user's name in the colours they have earned or bought. */
export function ColoredUsername({
  username,
  vipLevel = 0,
  nickEffect,
  style,
  numberOfLines,
  animated = true,
}: ColoredUsernameProps) {
  const ownStyle = [style, everyScript]
  const name = useNameNow(username)

  if (name && nickEffect === 'legendary') {
    return (
      <GradientText colors={legendary} sliding={animated} style={ownStyle} numberOfLines={numberOfLines}>
        {name}
      </GradientText>
    )
  }
  return (
    <Text style={[ownStyle, vipLevel >= 5 && { color: vipRed }]} numberOfLines={numberOfLines}>
      {name}
    </Text>
  )
}

/** Names hold every script and sign there is, and only the system's fonts know them all. */
const everyScript = { fontFamily: fonts.system }
