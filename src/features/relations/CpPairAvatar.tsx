import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { CP, HEART } from './cpArt'

export type CpPairAvatarProps = {
  leftAvatar?: string | null
  leftFrame?: string | null
  /** Their initials stand in for missing pictures. */
  leftName?: string
  rightAvatar?: string | null
  rightFrame?: string | null
  rightName?: string
  showHeart?: boolean
  ringColor?: string
  ringWidth?: number
  size?: number
  /** Between the two. Below 0 they overlap, the right one in front. */
  gap?: number
  /** In place of the heart. */
  centre?: ReactNode
}

/** Two people side by side, with a heart between them. */
export function CpPairAvatar(props: CpPairAvatarProps) {
  const { leftAvatar, leftFrame, leftName, rightAvatar, rightFrame, rightName } = props
  const { showHeart = true, ringColor = CP.pink, ringWidth = 2, size = 72, gap = 36 } = props
  const look = { size, showBorder: true, borderColor: ringColor, borderWidth: ringWidth, frameOverflow: true }
  return (
    <View style={[styles.pair, { gap: Math.max(0, gap) }]}>
      <AvatarWithFrame {...look} profilePicture={leftAvatar} equippedFrameUrl={leftFrame} name={leftName} />
      <AvatarWithFrame
        {...look}
        profilePicture={rightAvatar}
        equippedFrameUrl={rightFrame}
        name={rightName}
        style={{ marginLeft: Math.min(0, gap) }}
      />
      {showHeart && (
        <View style={styles.centre}>
          {props.centre ?? <FrescoImage source={HEART.cp} resizeMode="contain" style={styles.heart} />}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center', pointerEvents: 'none' },
  centre: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  heart: { width: 42, height: 42 },
})
