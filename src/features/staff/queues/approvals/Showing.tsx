import { createContext, type ReactNode, useContext, useState } from 'react'
import { FullScreenImageViewer } from '@/ui/pictures/FullScreenImageViewer'
import { FullScreenVideo } from '@/ui/pictures/FullScreenVideo'
import { isVideoUrl } from '@/ui/pictures/isVideoUrl'
import { dialog } from '@/ui/sheets/dialog'
import { fixMediaUrl } from '../queuesApi'

type Showing = {
  /** The one video that plays within its card, '' for none. */
  playing: string
  play: (video: string) => void
  /** It was scrolled away, or another one plays. */
  rest: (video: string) => void
  /** Pictures to swipe through, or a video, on the whole screen. */
  view: (urls: readonly string[], from?: number) => void
  isViewing: boolean
}

const nothing = () => {}
const ShowingContext = createContext<Showing>({
  playing: '',
  play: nothing,
  rest: nothing,
  view: nothing,
  isViewing: false,
})

export const useShowing = () => useContext(ShowingContext)

/** Around cards with pictures and videos: whatever moves or fills the screen, there is one of it. */
export function ShowingArea({ children }: { children: ReactNode }) {
  const [playing, play] = useState('')
  const [isViewing, setViewing] = useState(false)
  const [{ urls, from }, setViewed] = useState<{ urls: readonly string[]; from: number }>({ urls: [], from: 0 })
  const video = urls.find(isVideoUrl)

  const rest = (id: string) => play((latest) => (latest === id ? '' : latest))
  const view = (next: readonly string[], index = 0) => {
    play('')
    setViewed({ urls: next.map(fixMediaUrl), from: index })
    setViewing(true)
  }
  const close = () => setViewing(false)
  const fail = () => {
    close()
    void dialog.tell({ title: 'Hata', message: 'Video açılamadı', tone: 'error' })
  }

  return (
    <ShowingContext value={{ playing, play, rest, view, isViewing }}>
      {children}
      {video && isViewing && <FullScreenVideo uri={video} from={0} length={0} loops onFail={fail} onClose={close} />}
      <FullScreenImageViewer
        visible={isViewing && !video}
        images={urls.map((url) => ({ url }))}
        initialIndex={from}
        tapCloses
        onClose={close}
      />
    </ShowingContext>
  )
}
