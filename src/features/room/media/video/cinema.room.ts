import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { handleChangeMicMode } from '../../state/hostOptions.room'
import { BrowseYoutubeModal } from './BrowseYoutubeModal'
import { QueuePanel } from './QueuePanel'
import { VideoChooseModal } from './VideoChooseModal'

roomLayers.add({ id: 'videoQueue', order: 100, Component: QueuePanel })
roomLayers.add({ id: 'videoChoose', order: 100, Component: VideoChooseModal })
roomLayers.add({ id: 'videoBrowse', order: 100, Component: BrowseYoutubeModal })

/** Others leave no place for the stage. */
const CINEMA_SEATS = [2, 8, 10]

/** The host's way to a first video. Does nothing when the room needs other seats and can't have them now. */
export function openCinema(): void {
  const { isHost, room, seats } = useRoom.getState()
  const fits = CINEMA_SEATS.includes(room?.maxSeats || seats.length)
  if (!isHost || fits || handleChangeMicMode(10)) useRoom.setState({ hostOpen: true })
}
