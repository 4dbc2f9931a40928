import { ApiError } from '@protocol/apiError'
import type { StoreItem } from '@protocol/mall'
import type { RoomTheme } from '@protocol/room'
import type { CustomTheme } from '@protocol/themes'
import { queryClient } from '@/core/queryClient'
import { storeKey } from '@/features/mall/useStoreItems'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { changeRoomTheme, type ThemeChoice } from './themesApi'

/** What the room is to look like, and how the server is asked for it. */
export type ThemeWish = { choice: ThemeChoice; theme: RoomTheme | null }

export const DEFAULT_LOOK: ThemeWish = { choice: { themeId: null }, theme: null }

export const storeTheme = ({ _id, name, imageUrl, animationUrl }: StoreItem): ThemeWish => ({
  choice: { themeId: _id },
  theme: { _id, name, imageUrl, animationUrl: animationUrl ?? null },
})

export const ownTheme = ({ _id, imageUrl, animationUrl }: CustomTheme): ThemeWish => ({
  choice: { customThemeId: _id },
  theme: { _id, name: 'Custom', imageUrl, animationUrl: animationUrl ?? null },
})

export type ThemeChange = ReturnType<typeof useThemeChange>

/** Gives the room another background, for everybody in it. */
export function useThemeChange(close: () => void) {
  const t = useText('liveRoom')
  return useAction({
    send: changeTheme,
    done: (_, { theme }: ThemeWish) => theme && close(),
    failed(error, { theme }) {
      // It keeps the one it has, as everybody can see.
      if (!theme) return
      if (!(error instanceof ApiError) || error.error !== 'THEME_NOT_OWNED') {
        return dialog.fail(error, { title: t('common:error'), fallback: t('themeSelector.applyFailed') })
      }
      queryClient.invalidateQueries({ queryKey: storeKey('theme') })
      const [title, message] = [t('themeSelector.expiredTitle'), t('themeSelector.expiredMsg')]
      return dialog.tell({ title, message, tone: 'warning', icon: 'time-outline' })
    },
  })
}

async function changeTheme({ choice, theme }: ThemeWish): Promise<void> {
  const { activeRoomId } = useRoomVisit.getState()
  // Once the room is left, nobody needs the answer.
  await changeRoomTheme(activeRoomId ?? '', choice, visit.signal)
  useRoom.setState({ theme })
}
