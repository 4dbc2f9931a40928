import { useText } from '@/i18n/useText'
import { RequestRow } from '@/ui/lists/RequestRow'
import { BindTile } from './BindTile'
import type { PairView } from './pairPage'

type AskRowProps = { page: PairView; busy: boolean; onAsk: () => void }

/** The way to become a couple, for two who are none yet. */
export function AskRow({ page, busy, onAsk }: AskRowProps) {
  const t = useText('screens')
  const texts = {
    open: '',
    sent: t('couple.requested'),
    received: t('couple.incoming'),
  }
  const unlock = useUnlockText(page.inviteLevel)
  return (
    <RequestRow
      isText
      lead={<BindTile isOpen={page.isUnlocked} />}
      title={page.isUnlocked ? texts[page.invitation ?? 'open'] : unlock}
      actions={[{ label: t('cpCenter.connect'), disabled: busy || !page.canAsk, onPress: onAsk }]}
    />
  )
}

/** Said where two people aren't close enough yet. */
export function useUnlockText(level: number): string {
  const t = useText('screens')
  return t('cpCenter.unlockDesc', { level })
}
