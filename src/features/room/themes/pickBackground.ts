import { textIn } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import { pickMedia } from '@/platform/pictures/pickMedia'
import { ownFiles } from '@/platform/storage/ownFiles'
import { type CroppedFile, cropMedia } from '@/ui/pictures/cropMedia'
import { dialog } from '@/ui/sheets/dialog'

/** The shape of a room. */
const WIDTH = 1080
const HEIGHT = 1920
const MAX_BYTES = 20 * 1024 * 1024

/** Lets somebody choose a picture or video and the part of it to show. Null when they changed their mind or can't have it. */
export async function pickBackground(): Promise<CroppedFile | null> {
  try {
    const [file] = await pickMedia({ kinds: ['image', 'video'], maxSide: null, maxBytes: MAX_BYTES })
    if (!file) return null
    const title = i18n.t('screens:editProfile.cropTitle')
    const choice = await cropMedia(file, { aspect: WIDTH / HEIGHT, width: WIDTH, height: HEIGHT, title })
    if (choice?.file.uri !== file.uri) ownFiles.release(file.uri)
    return choice
  } catch (error) {
    tellUnusable(textIn(error, 'code') === 'TOO_LARGE')
    return null
  }
}

function tellUnusable(isTooLarge: boolean): void {
  const t = i18n.bind('liveRoom')
  dialog.tell({
    title: t('common:error'),
    message: isTooLarge ? t('themeSelector.tooLarge') : t('themeSelector.pickFailed'),
    tone: 'error',
    icon: 'image-outline',
  })
}
