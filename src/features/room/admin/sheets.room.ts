import { roomLayers } from '@/features/visit/roomLayers'
import { HostOptions } from './HostOptions'
import { KeepExit } from './KeepExit'
import { LockRoom } from './LockRoom'
import { MicMode } from './MicMode'
import { RoomImage } from './RoomImage'
import { SeatOptions } from './SeatOptions'

roomLayers.add({ id: 'seatOptions', order: 100, Component: SeatOptions })
roomLayers.add({ id: 'hostOptions', order: 100, Component: HostOptions })
roomLayers.add({ id: 'micMode', order: 100, Component: MicMode })
roomLayers.add({ id: 'lockRoom', order: 100, Component: LockRoom })
roomLayers.add({ id: 'keepExit', order: 100, Component: KeepExit })
roomLayers.add({ id: 'roomImage', order: 100, Component: RoomImage })
