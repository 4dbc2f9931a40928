import { ApiError } from '@protocol/apiError'
import { familyRights } from '@protocol/rules/familyRights'
import { useState } from 'react'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { Sheet } from '@/ui/sheets/Sheet'
import { useAction } from '@/ui/useAction'
import type { FamilyText } from '../FamilyFields'
import { updateFamilyInfo } from '../familyApi'
import { failFamily } from '../familyTexts'
import { useFamilyPage } from '../page/familyPage'
import { EditForm } from './EditForm'

/** For the leader: another name, another announcement. */
export function EditButton() {
  const t = useText('screens')
  const { familyId, family, viewerRole, isBusy, reload } = useFamilyPage()
  const [isOpen, setIsOpen] = useState(false)
  const save = useAction<FamilyText>({
    async send(text) {
      await saveText(familyId, text)
      setIsOpen(false)
    },
    refresh: reload,
    failed: failFamily,
  })
  if (!familyRights(viewerRole).edit) return null

  const title = t('family.edit.title')
  return (
    <>
      <IconButton isPlain icon="pencil" label={title} disabled={isBusy || save.busy} onPress={() => setIsOpen(true)} />
      <Sheet kind="bottom" title={title} visible={isOpen} busy={save.busy} onClose={() => setIsOpen(false)}>
        <EditForm family={family} busy={save.busy} onSave={save.run} />
      </Sheet>
    </>
  )
}

async function saveText(familyId: string, text: FamilyText): Promise<void> {
  const [name, announcement] = [text.name.trim(), text.announcement.trim()]
  // As the server would refuse it.
  if (!name) throw new ApiError('refused', '', { error: 'NAME_REQUIRED' })
  await updateFamilyInfo(familyId, { name, announcement })
}
