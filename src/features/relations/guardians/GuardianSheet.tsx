import type { ReactNode } from 'react'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { Sheet } from '@/ui/sheets/Sheet'
import { useCpAssetUrl } from '../cpAssets'

type GuardianSheetProps = {
  visible: boolean
  onClose: () => void
  title: string
  busy?: boolean
  onHelp?: () => void
  footer?: ReactNode
  children: ReactNode
}

/** Where everything about guardians opens. */
export function GuardianSheet({ onHelp, ...sheet }: GuardianSheetProps) {
  const common = useText('common')
  const art = useCpAssetUrl('guardian_apply_heart')
  const help = onHelp && <IconButton icon="help-circle-outline" label={common('buttons.help')} onPress={onHelp} />
  return <Sheet {...sheet} kind="bottom" art={art} artRatio={30 / 47} right={help} />
}
