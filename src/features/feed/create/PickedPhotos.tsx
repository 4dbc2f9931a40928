import { useText } from '@/i18n/useText'
import { FormSection } from '@/ui/FormSection'
import { PhotoPicks } from '@/ui/PhotoPicks'
import { useNewPost } from './newPost'
import { usePhotoPicking } from './usePhotoPicking'

export function PickedPhotos() {
  const t = useText('screens')
  const picking = usePhotoPicking()
  const isWritten = useNewPost(({ state }) => state === 'written')
  const count = picking.files.length
  return count === 0 ? null : (
    <FormSection title={t('createPost.imagesLabel', { count })}>
      <PhotoPicks {...picking} disabled={!isWritten} />
    </FormSection>
  )
}
