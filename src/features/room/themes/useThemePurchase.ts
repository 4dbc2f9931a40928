import type { StoreItem } from '@protocol/mall'
import { useState } from 'react'
import { useItemPurchase } from '@/features/mall/useItemPurchase'
import { visit } from '@/features/visit/visit'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { storeTheme, type ThemeChange } from './useThemeChange'

/** Buys a theme, then asks whether the room shall wear it. */
export function useThemePurchase(theme: StoreItem, { run: apply }: ThemeChange) {
  const t = useText('liveRoom')
  // It is meant for the room where somebody bought it.
  const [signal] = useState(() => visit.signal)

  return useItemPurchase(theme, 'themeSelector', async () => {
    const isWanted = await dialog.ask({
      title: t('themeSelector.purchasedTitle'),
      message: t('themeSelector.purchasedMsg', { name: theme.name }),
      yes: t('themeSelector.applyNow'),
      no: t('common:later'),
      icon: 'checkmark-circle-outline',
      iconColor: colors.success,
      until: signal,
    })
    if (isWanted) apply(storeTheme(theme))
  })
}
