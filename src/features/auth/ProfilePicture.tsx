import { PortraitButton } from '@/features/people/PortraitButton'
import { useText } from '@/i18n/useText'
import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'

type ProfilePictureProps = { uri?: string; disabled: boolean; onPick: (file: PickedFile) => void }

/** The picture as others will see it. A tap chooses another. */
export function ProfilePicture({ uri, disabled, onPick }: ProfilePictureProps) {
  const t = useText('auth')

  async function pick() {
    // A picture is no must: where none can be had, the present one stays.
    const [file] = await pickMedia({ kinds: ['image'], quality: 0.8, maxSide: 1024 }).catch(() => [])
    if (file) onPick({ ...file, name: file.name || `profile_${Date.now()}.jpg` })
  }

  return (
    <PortraitButton uri={uri} size={104} hint={t('completeProfile.addPhotoHint')} disabled={disabled} onPress={pick} />
  )
}
