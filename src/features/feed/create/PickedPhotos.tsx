import { useText } from '@/i18n/useText'
import { FormSection } from '@/ui/forms/FormSection'
import { PhotoPicks } from '@/ui/forms/PhotoPicks'
import { isOnItsWay, useNewPost } from './newPost'
import { usePhotoPicking } from './usePhotoPicking'

export function PickedPhotos() {
  const t = useText('screens')
  const picking = usePhotoPicking()
  const isLeaving = useNewPost(isOnItsWay)
  const count = picking.files.length
  return count === 0 ? null : (
    <FormSection title={t('createPost.imagesLabel', { count })}>
      <PhotoPicks {...picking} disabled={isLeaving} />
    </FormSection>
  )
}
