import type { DefaultPicture } from '@protocol/auth'
import { setDefaultProfileImage, uploadCustomProfileImage } from '@/features/auth/authApi'
import { useText } from '@/i18n/useText'
import { ownFiles } from '@/platform/storage/ownFiles'
import type { CroppedFile } from '@/ui/pictures/cropMedia'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { changeOwnUser } from './changeOwnUser'

/** Sends a new profile picture, says what has come of it, then calls `onChanged`. */
export function useAvatarChange(onChanged: () => void) {
  const t = useText('screens')
  return useAction({
    send: (avatar: DefaultPicture | CroppedFile) => ('filename' in avatar ? choose(avatar) : upload(avatar)),
    done: ({ isPending }, avatar) => {
      onChanged()
      if (isPending) {
        const [title, message] = [t('approval.pendingTitle'), t('approval.avatarMessage')]
        return dialog.tell({ title, message, tone: 'success', icon: 'time-outline' })
      }
      const message = t(`editProfile.${'filename' in avatar ? 'imageUpdatedSuccess' : 'imageUploadedSuccess'}`)
      return dialog.tell({ title: t('common:status.success'), message, tone: 'success' })
    },
    failed: (error, avatar) => {
      const fallback = t(`common:alerts.${'filename' in avatar ? 'failedUpdateImage' : 'failedUploadImage'}`)
      return dialog.fail(error, { title: t('common:status.error'), fallback, icon: 'alert-circle-outline' })
    },
  })
}

/** Takes the place of a picture that still waits. */
async function choose({ filename }: DefaultPicture) {
  await changeOwnUser(
    () => setDefaultProfileImage(filename),
    () => ({ pendingProfilePictureAt: undefined }),
  )
  return { isPending: false }
}

async function upload({ file, crop }: CroppedFile) {
  const { pendingApproval: isPending = false } = await changeOwnUser(
    () => uploadCustomProfileImage(file, crop),
    ({ pendingApproval }) => ({ pendingProfilePictureAt: pendingApproval ? new Date().toISOString() : undefined }),
  ).finally(() => ownFiles.release(file.uri))
  return { isPending }
}
