import type { CropRect } from '@protocol/rooms'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { useSeen } from '../useSeen'
import { FrescoImage } from './FrescoImage'
import { isVideoUrl } from './isVideoUrl'
import { VideoSurface } from './VideoSurface'
import type { VideoSurfaceProps } from './VideoSurface.types'

export type MediaProps = Partial<VideoSurfaceProps> & {
  uri: string
  /** Content type; without it the address's ending decides. */
  type?: string
  /** The part that fills the box, as `cropMedia` gives it. */
  crop?: CropRect
}

/** A picture or an ordinary video, resting while nobody sees it. A muted one leaves the sound of a room alone. */
export function Media({ uri, type, crop, style, fit = 'cover', play = true, ...video }: MediaProps) {
  const isSeen = useSeen()
  const place = crop ? placeOf(crop) : StyleSheet.absoluteFill
  const { muted = false, loop = false, controls = false, ...rest } = video

  return (
    <View style={[styles.box, style]}>
      {(type ? type.startsWith('video/') : isVideoUrl(uri)) ? (
        <VideoSurface
          // Nothing of the last video may stay.
          key={uri}
          {...{ uri, fit, muted, loop, controls, ...rest }}
          play={play && isSeen}
          style={place}
        />
      ) : (
        <FrescoImage source={uri} resizeMode={fit} autoPlay={play} style={place} onFinalError={rest.onError} />
      )}
    </View>
  )
}

/** The whole is larger than the box, and lies so that the part is in it. */
const placeOf = ({ x, y, w, h }: CropRect) =>
  ({
    position: 'absolute',
    left: `${(-100 * x) / w}%`,
    top: `${(-100 * y) / h}%`,
    width: `${100 / w}%`,
    height: `${100 / h}%`,
  }) satisfies ViewStyle

const styles = StyleSheet.create({ box: { overflow: 'hidden' } })
