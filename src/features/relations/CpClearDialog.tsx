import { useText } from '@/i18n/useText'
import { CP_CENTER_OWN } from './cpArt'
import { PairQuestion } from './PairQuestion'

type CpClearDialogProps = {
  visible: boolean
  message: string
  myAvatar?: string | null
  partnerAvatar?: string | null
  /** Their end is on its way, and nothing calls it off. */
  busy: boolean
  onCancel: () => void
  onConfirm: () => void
}

/** Asked before a couple ends. */
export function CpClearDialog(props: CpClearDialogProps) {
  const t = useText('screens')
  return (
    <PairQuestion
      {...props}
      icon={CP_CENTER_OWN.brokenHeart}
      no={{ label: t('cpCenter.cancelCaps') }}
      yes={{ label: t('cpCenter.confirmCaps'), kind: 'danger' }}
    />
  )
}
