import type { RelationType } from '@protocol/relations'
import { i18n } from '@/i18n/i18n'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { coupleTypeName } from '../coupleTypes'

const icons: Partial<Record<string, IconName>> = {
  bestie: 'people',
  bfgf: 'heart-half',
  couple: 'heart',
  lover: 'heart-circle',
  confidant: 'sparkles',
}

/** One of the things that two people can be to each other. */
export const chooseType = (title: string, types: readonly RelationType[]): Promise<string | null> =>
  dialog.choose({
    title,
    options: types.map(({ key, label }) => ({
      key,
      label: coupleTypeName(i18n.t, key, label || key),
      icon: icons[key] ?? 'heart',
    })),
  })
