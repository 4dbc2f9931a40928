import { textIn } from '@/core/records'
import type { PhotoPicking } from '@/ui/forms/useAddPhotos'
import { changePhotos, MAX_PHOTOS, setPicking, useNewPost } from './newPost'
import { tellFull, tellNotPicked } from './pickNotices'

/** The photos of the new post, for whatever adds some. */
export function usePhotoPicking(): PhotoPicking {
  const files = useNewPost(({ photos }) => photos)
  return {
    files,
    max: MAX_PHOTOS,
    onChange: changePhotos,
    onPicking: setPicking,
    failed: (error) =>
      textIn(error, 'code') === 'TOO_MANY' ? tellFull(MAX_PHOTOS - files.length) : tellNotPicked(error, 'photos'),
  }
}
