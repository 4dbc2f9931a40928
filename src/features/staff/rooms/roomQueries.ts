import { queryOptions } from '@tanstack/react-query'
import { readAnew } from '@/core/queryClient'
import { staffGetRoom } from '../staffApi'

const ROOMS = 'staffRooms'

/** The lists, and whichever room is open. */
export const refreshRooms = (): Promise<boolean> => readAnew([[ROOMS]])

export const roomsKey = (search: string, isLive: boolean) => [ROOMS, 'list', search, isLive]

export const roomQuery = (id: string) => queryOptions({ queryKey: [ROOMS, 'one', id], queryFn: () => staffGetRoom(id) })
