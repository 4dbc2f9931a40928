import type { StoreItem } from '@protocol/mall'
import { useState } from 'react'
import { useStoreItems } from '@/features/mall/useStoreItems'
import { useText } from '@/i18n/useText'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { AvailableThemes } from './AvailableThemes'
import { CustomThemes } from './CustomThemes'
import { StoreThemes } from './StoreThemes'
import { ThemePreview } from './ThemePreview'
import type { BackgroundUpload } from './useBackgroundUpload'
import { useResetWhenRunOut } from './useResetWhenRunOut'
import type { ThemeChange } from './useThemeChange'

export type ThemeTab = 'available' | 'store' | 'custom'

type ThemeTabsProps = {
  tab: ThemeTab
  onTab: (tab: ThemeTab) => void
  change: ThemeChange
  upload: BackgroundUpload
}

/** The themes somebody may use now, those on sale, and their own. */
export function ThemeTabs({ tab, onTab, change, upload }: ThemeTabsProps) {
  const t = useText('liveRoom')
  return (
    <>
      <Tabs
        isInset
        items={[
          { key: 'available', label: t('themeSelector.available') },
          { key: 'store', label: t('themeSelector.store') },
          { key: 'custom', label: t('themeSelector.custom') },
        ]}
        value={tab}
        onChange={onTab}
      />
      {tab === 'custom' ? (
        <CustomThemes change={change} upload={upload} />
      ) : (
        <ShopThemes isStore={tab === 'store'} onBrowse={() => onTab('store')} change={change} />
      )}
    </>
  )
}

type ShopThemesProps = { isStore: boolean; onBrowse: () => void; change: ThemeChange }

function ShopThemes({ isStore, onBrowse, change }: ShopThemesProps) {
  const t = useText('liveRoom')
  const { usable, forSale, query } = useStoreItems('theme')
  const [preview, setPreview] = useState<StoreItem | null>(null)
  // Rows of an earlier opening may be wrong by now.
  useResetWhenRunOut(query.isSuccess && !query.isFetching ? query.data : undefined, change)
  // After a failure an empty list says nothing.
  if (!query.data?.length && !query.isSuccess) return <StateView query={query} loading={t('themeSelector.loading')} />

  const isOwned = (theme: StoreItem) => usable.some(({ _id }) => _id === theme._id)
  return (
    <>
      {isStore ? (
        <StoreThemes themes={forSale} isOwned={isOwned} change={change} onPreview={setPreview} />
      ) : (
        <AvailableThemes themes={usable} change={change} onBrowse={onBrowse} />
      )}
      <ThemePreview theme={preview} isOwned={isOwned} change={change} onClose={() => setPreview(null)} />
    </>
  )
}
