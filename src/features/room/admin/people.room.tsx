import { roomLayers } from '@/features/visit/roomLayers'
import { MemberList } from './MemberList'
import { UserCard } from './UserCard'

roomLayers.add({ id: 'memberList', order: 100, Component: MemberList })
roomLayers.add({ id: 'userCard', order: 100, Component: UserCard })
