import { type ReactNode, useState } from 'react'
import { ActivityIndicator, StyleSheet, View, type ViewStyle } from 'react-native'
import { isMp4 } from '@/features/visit/themeMedia'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Media } from '@/ui/pictures/Media'
import { colors } from '@/ui/theme'

type ThemeMediaProps = {
  uri?: string | null
  /** Whether it moves. A video that doesn't isn't even there. */
  isPlaying?: boolean
  /** Stands in for what can't be loaded. */
  failure: ReactNode
  spinner?: 'small' | 'large'
  /** Where it lies in the box; all of it otherwise. */
  place?: ViewStyle
}

/** A theme's picture or film, filling the box it lies in. */
export function ThemeMedia(props: ThemeMediaProps) {
  // Another address is another picture: nothing of the last one, its failure included, may stay.
  return <LoadedMedia key={props.uri} {...props} />
}

function LoadedMedia({ uri, isPlaying = true, failure, spinner = 'small', place = styles.fill }: ThemeMediaProps) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading')
  if (!uri || state === 'failed') return <View style={styles.middle}>{failure}</View>

  const show = () => setState('shown')
  const fail = () => setState('failed')
  return (
    <>
      {state === 'loading' && (
        <View style={styles.middle}>
          <ActivityIndicator size={spinner} color={colors.primary} />
        </View>
      )}
      <View style={place}>
        {isMp4(uri) ? (
          isPlaying && (
            <Media uri={uri} type="video/mp4" muted loop onFirstFrame={show} onError={fail} style={styles.fill} />
          )
        ) : (
          <FrescoImage source={uri} autoPlay={isPlaying} onLoad={show} onFinalError={fail} style={styles.fill} />
        )}
      </View>
    </>
  )
}

const fill = { position: 'absolute', inset: 0 } as const

const styles = StyleSheet.create({
  fill,
  middle: { ...fill, alignItems: 'center', justifyContent: 'center' },
})
