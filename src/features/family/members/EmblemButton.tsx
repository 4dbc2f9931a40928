import { familyRights } from '@protocol/rules/familyRights'
import { useState } from 'react'
import { useText } from '@/i18n/useText'
import { ownFiles } from '@/platform/storage/ownFiles'
import { FamilyEmblem } from '../FamilyEmblem'
import { setFamilyEmblem } from '../familyApi'
import { useFamilyPage } from '../page/familyPage'
import { EmblemPicker } from './EmblemPicker'
import { failEmblem, pickEmblem } from './pickEmblem'

const SIZE = 104

/** The emblem in the family's banner. Its leader changes it with a press. */
export function EmblemButton() {
  const t = useText('screens')
  const { familyId, family, viewerRole, isBusy, run } = useFamilyPage()
  const [isUploading, setIsUploading] = useState(false)
  if (!familyRights(viewerRole).edit) return <FamilyEmblem uri={family.emblem} size={SIZE} />

  async function change() {
    const emblem = await pickEmblem(failEmblem)
    if (!emblem) return
    setIsUploading(true)
    await run({ send: () => setFamilyEmblem(familyId, emblem) })
    setIsUploading(false)
    ownFiles.release(emblem.uri)
  }

  return (
    <EmblemPicker
      uri={family.emblem}
      size={SIZE}
      label={t('family.create.emblemCrop')}
      isUploading={isUploading}
      disabled={isBusy}
      onPress={change}
    />
  )
}
