import { roomLayers } from '@/features/visit/roomLayers'
import { AdminLogs } from './AdminLogs'
import { BannedUsers } from './BannedUsers'
import { DiamondContribution } from './DiamondContribution'
import { RoomInfo } from './RoomInfo'

roomLayers.add({ id: 'roomInfo', order: 100, Component: RoomInfo })
roomLayers.add({ id: 'adminLogs', order: 100, Component: AdminLogs })
roomLayers.add({ id: 'diamonds', order: 100, Component: DiamondContribution })
roomLayers.add({ id: 'bannedUsers', order: 100, Component: BannedUsers })
