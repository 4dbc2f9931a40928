import type { RouteBody } from '@protocol/routes'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import { cropFields } from '@/features/visit/roomSummary'
import type { CroppedFile } from '@/ui/pictures/cropMedia'
import { toCustomThemes } from './customThemes'

/** Of the shop, an own one, or none. */
export type ThemeChoice = RouteBody<'PUT /voice/rooms/:id/theme'>

export const changeRoomTheme = (id: string, choice: ThemeChoice, signal: AbortSignal) =>
  call('PUT /voice/rooms/:id/theme', { id }, choice, { signal })

export const customThemesKey = ['customThemes'] as const

export const getMyCustomThemes = async () => toCustomThemes(await call('GET /voice/custom-themes'))

/** Of GIFs and videos the server cuts out the part to show. */
export function uploadCustomTheme({ file, crop }: CroppedFile) {
  // What people call their files is nobody's business.
  const ending = /\.(\w+)$/.exec(file.name || file.uri)?.[1] ?? 'jpg'
  const themeImage = { ...file, name: `theme.${ending.toLowerCase()}` }
  return upload('POST /voice/custom-theme', {}, { ...(crop && cropFields(crop)), themeImage }, { timeoutMs: 120_000 })
}

export const deleteCustomTheme = (id: string) => call('DELETE /voice/custom-theme/:id', { id })
