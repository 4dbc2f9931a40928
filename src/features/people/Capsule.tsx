import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { darken, lighten, withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'

export type CapsuleProps = {
  /** Fill and rim are shades of it. */
  base: string
  /** It begins with a picture as high as itself. */
  emblem?: boolean
  h: number
  px: number
  /** Top and bottom, in place of shades of `base`. */
  fill?: readonly [string, string]
  rim?: string
  children?: ReactNode
}

export const capsuleColors = (base: string) => [lighten(base, 0.08), darken(base, 0.62)] as const

/** A small shining pill, for badges. */
export function Capsule({ base, emblem = false, h, px, fill, rim, children }: CapsuleProps) {
  const shape = {
    height: h,
    borderRadius: h / 2,
    borderColor: rim ?? withAlpha(lighten(base, 0.45), 0.6),
    paddingLeft: emblem ? 2 : px,
    paddingRight: px + 1,
    gap: emblem ? 1 : 3,
  }
  return (
    <GradientBox colors={fill ?? capsuleColors(base)} style={[styles.pill, shape]}>
      <View style={[styles.sheen, { height: 0.34 * h, borderRadius: h / 2 }]} />
      {children}
    </GradientBox>
  )
}

const styles = StyleSheet.create({
  pill: { flexDirection: 'row', alignItems: 'center', borderWidth: 1 },
  sheen: {
    position: 'absolute',
    top: 1,
    left: '18%',
    right: '18%',
    backgroundColor: 'rgba(255,255,255,0.16)',
    pointerEvents: 'none',
  },
})
