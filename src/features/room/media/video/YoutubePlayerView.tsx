import { type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { isRecord, textIn } from '@/core/records'
import { WebPage } from '@/platform/WebPage'
import type { PageMessage, WebPageHandle } from '@/platform/WebPage.types'
import { colors } from '@/ui/theme'
import { isPlayerAddress, YT_ORIGIN } from './videoSite'
import { youtubePlayerHtml } from './youtubePlayerHtml'

/** Commands to a player. What comes before its page is ready is lost. */
export type VideoPlayer = {
  load(id: string, start?: number): void
  play(): void
  pause(): void
  stop(): void
  seekTo(seconds: number, allowAhead?: boolean): void
  /** 0 to 100. */
  setVolume(volume: number): void
}

type Props = {
  ref?: Ref<VideoPlayer>
  onReady?: (videoId: string, duration: number) => void
  /** In `YTState`. */
  onStateChange?: (state: number) => void
  /** Twice a second while it plays. */
  onSeconds?: (seconds: number) => void
  onDuration?: (seconds: number) => void
  /** With the site's own number for what went wrong. */
  onError?: (code: number) => void
  /** The system has ended its page. Only another view helps. */
  onGone?: () => void
}

/** A video of the site, as large as what it lies in. Touches are the owner's. */
export function YoutubePlayerView({ ref, ...events }: Props) {
  const page = useRef<WebPageHandle>(null)
  useImperativeHandle(ref, () => commandsTo((name, ...args) => page.current?.call(name, ...args)), [])

  return (
    <View style={styles.box}>
      <WebPage
        ref={page}
        html={youtubePlayerHtml()}
        base={YT_ORIGIN}
        hasAddress
        allows={isPlayerAddress}
        onMessage={(message) => hear(message, events)}
        onGone={events.onGone}
        style={styles.page}
      />
    </View>
  )
}

const commandsTo = (call: WebPageHandle['call']): VideoPlayer => ({
  load: (id, start = 0) => call('loadVideoById', id, Math.floor(start)),
  play: () => call('playVideo'),
  pause: () => call('pauseVideo'),
  stop: () => call('stopVideo'),
  seekTo: (seconds, allowAhead = true) => call('seekTo', Math.floor(seconds), allowAhead),
  setVolume: (volume) => call('setVolume', Math.min(100, Math.max(0, Math.round(volume)))),
})

function hear({ type, data }: PageMessage, { onReady, onStateChange, onSeconds, onDuration, onError }: Props) {
  if (type === 'ready') onReady?.(textIn(data, 'videoId') ?? '', (isRecord(data) && Number(data.duration)) || 0)
  if (typeof data !== 'number' || !Number.isFinite(data)) return
  if (type === 'state') onStateChange?.(data)
  if (type === 'seconds') onSeconds?.(data)
  if (type === 'duration') onDuration?.(data)
  if (type === 'error') onError?.(data)
}

const styles = StyleSheet.create({
  box: { flex: 1, backgroundColor: colors.black },
  page: { flex: 1 },
})
