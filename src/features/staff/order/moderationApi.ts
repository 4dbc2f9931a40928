import type { RouteBody } from '@protocol/routes'
import type { BanCategory } from '@protocol/staff'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import { recordsIn } from '@/core/records'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'

export const getBanCategories = async (): Promise<BanCategory[]> =>
  recordsIn(await call('GET /mod/ban-categories')) as BanCategory[]

export type Ban = RouteBody<'POST /mod/users/:id/ban'>

export const modBanUser = (id: string, { detail, ...ban }: Ban) =>
  call('POST /mod/users/:id/ban', { id }, { ...ban, ...(detail && { detail }) })

export const modAddBanEvidence = (id: string, files: readonly PickedFile[]) =>
  upload('POST /mod/users/:id/ban-evidence', { id }, { files })

export const modResetNick = (id: string) => call('POST /mod/users/:id/reset-nick', { id })

export const modResetAvatar = (id: string) => call('POST /mod/users/:id/reset-avatar', { id })

export const modKickFromRoom = (id: string, userId: string) => call('POST /mod/rooms/:id/kick/:userId', { id, userId })

export const modCloseRoom = (id: string) => call('POST /mod/rooms/:id/close', { id })

export const modResetRoomCover = (id: string) => call('POST /mod/rooms/:id/reset-cover', { id })

export const modResetRoomName = (id: string) => call('POST /mod/rooms/:id/reset-name', { id })
