import { familyRights } from '@protocol/rules/familyRights'
import { useState } from 'react'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { Sheet } from '@/ui/sheets/Sheet'
import { useFamilyPage } from '../page/familyPage'
import { Applications } from './Applications'

/** For those who manage the family: how many want to join, and their applications. */
export function ApplicationsButton() {
  const t = useText('screens')
  const { familyId, family, viewerRole, reload } = useFamilyPage()
  const [isOpen, setIsOpen] = useState(false)
  if (!familyRights(viewerRole).manage) return null

  const title = t('family.profile.applications')
  return (
    <>
      <IconButton
        icon="mail-open-outline"
        label={title}
        count={family.pendingApplications}
        onPress={() => setIsOpen(true)}
      />
      <Sheet kind="bottom" title={title} visible={isOpen} scrolls={false} onClose={() => setIsOpen(false)}>
        <Applications familyId={familyId} onAnswered={reload} />
      </Sheet>
    </>
  )
}
