import { useText } from '@/i18n/useText'
import { palette } from '@/ui/theme'
import { HEART } from '../cpArt'
import { PairQuestion } from '../PairQuestion'

type GuardianRevokeDialogProps = {
  visible: boolean
  onClose: () => void
  onConfirm: () => void
  busy: boolean
  myAvatar?: string | null
  otherAvatar?: string | null
  message: string
  /** Between the two. Without it a broken heart. */
  icon?: string
}

/** Asked before a relation or a confidant's mark ends. */
export function GuardianRevokeDialog(props: GuardianRevokeDialogProps) {
  const { otherAvatar, icon = HEART.broken, onClose, ...question } = props
  const t = useText('screens')
  return (
    <PairQuestion
      {...question}
      partnerAvatar={otherAvatar}
      icon={icon}
      no={{ label: t('common:buttons.cancel') }}
      yes={{ label: t('cpCenter.confirmCaps'), colors: [palette.cyan.deep, palette.cyan.deep] }}
      onCancel={onClose}
    />
  )
}
