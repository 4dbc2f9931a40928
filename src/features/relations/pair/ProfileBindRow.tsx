import type { RelationshipDetail } from '@protocol/relations'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { useText } from '@/i18n/useText'
import { RequestRow } from '@/ui/lists/RequestRow'
import { BindTile } from './BindTile'
import type { PairView } from './pairPage'
import type { CoupleWish } from './useCoupleActions'

type ProfileBindRowProps = {
  page: PairView
  partner: { name: string; avatar: string | null }
  /** Whom the viewer's profile shows so far. */
  shown: RelationshipDetail['myProfilePartner']
  busy: boolean
  run: (wish: CoupleWish) => void
}

/** Whether the viewer's profile shows this couple, another one, or none. */
export function ProfileBindRow({ page, partner, shown, busy, run }: ProfileBindRowProps) {
  const t = useText('screens')
  if (page.onProfile === 'bound') {
    const unbind = t('cpCenter.unbind')
    return (
      <RequestRow
        lead={<AvatarWithFrame profilePicture={partner.avatar} name={partner.name} size={60} />}
        title={partner.name}
        actions={[{ label: unbind, tone: 'ghost', disabled: busy, onPress: () => run({ kind: 'unshow' }) }]}
      />
    )
  }
  if (page.onProfile === 'replace') {
    const { username: name = '', profilePicture } = shown ?? {}
    const replace = t('cpCenter.replace')
    return (
      <RequestRow
        lead={<AvatarWithFrame profilePicture={profilePicture} name={name} size={60} />}
        title={name}
        actions={[{ label: replace, disabled: busy, onPress: () => run({ kind: 'show', instead: name }) }]}
      />
    )
  }

  const isOpen = page.onProfile === 'add'
  const text = isOpen ? t('cpCenter.bindHint') : t('cpCenter.bindLocked', { level: page.bindLevel })
  const bind = t('cpCenter.bind')
  return (
    <RequestRow
      isText
      lead={<BindTile isOpen={isOpen} />}
      title={text}
      actions={[{ label: bind, disabled: busy || !isOpen, onPress: () => run({ kind: 'show' }) }]}
    />
  )
}
