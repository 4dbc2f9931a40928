import type { StaffMedia } from '@protocol/staffQueues'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { useOnScreen } from '@/ui/lists/useOnScreen'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Media } from '@/ui/pictures/Media'
import { MediaMark } from '@/ui/pictures/MediaMark'
import { colors, radius, spacing } from '@/ui/theme'
import { urlOf } from '../queuesApi'
import { UnseenMedia } from '../UnseenMedia'
import { useShowing } from './Showing'

type PostVideoProps = { /** Of this video alone. */ id: string; video: StaffMedia }

/** A preview until it is pressed: then it plays where it stands. */
export function PostVideo({ id, video }: PostVideoProps) {
  const { playing, play } = useShowing()
  const [isBroken, setBroken] = useState(false)
  const url = urlOf(video)
  const { thumbnail, duration = 0 } = (typeof video === 'object' && video?.metadata) || {}

  if (!url) return null
  if (isBroken) return <UnseenMedia url={url} />
  if (playing === id) return <Player id={id} url={url} onError={() => setBroken(true)} />
  return (
    <Pressable
      role="button"
      aria-label="Videoyu oynat"
      onPress={() => play(id)}
      style={({ pressed }) => [styles.box, !thumbnail && styles.bare, pressed && styles.pressed]}
    >
      {thumbnail && <FrescoImage source={thumbnail} resizeMode="contain" style={StyleSheet.absoluteFill} />}
      <View style={styles.play}>
        <Icon name="play" size={28} color={colors.white} />
      </View>
      {duration > 0 && <MediaMark icon="videocam" text={`${Math.round(duration)} sn`} style={styles.length} />}
    </Pressable>
  )
}

function Player({ id, url, onError }: { id: string; url: string; onError: () => void }) {
  const { rest } = useShowing()
  const box = useRef<View>(null)
  const isOnScreen = useOnScreen(box)
  const end = useEffectEvent(() => rest(id))
  useEffect(() => {
    // Whoever scrolls on must not go on hearing it.
    if (isOnScreen) return () => end()
  }, [isOnScreen])
  return (
    <View ref={box} style={styles.box}>
      <Media uri={url} fit="contain" controls mixes onError={onError} style={StyleSheet.absoluteFill} />
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    aspectRatio: 1 / 1.25,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    overflow: 'hidden',
    backgroundColor: colors.black,
  },
  bare: { aspectRatio: 1 / 0.6 },
  pressed: { opacity: 0.7 },
  play: { ...circle(52), alignItems: 'center', justifyContent: 'center', backgroundColor: colors.overlayMedium },
  length: { right: spacing.sm, bottom: spacing.sm },
})
