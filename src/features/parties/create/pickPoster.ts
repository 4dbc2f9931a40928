import { whileSignedIn } from '@/core/whileSignedIn'
import { i18n } from '@/i18n/i18n'
import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import { cropMedia } from '@/ui/pictures/cropMedia'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent } from '@/ui/sheets/failureText'
import { setPoster } from './partyDraft'

const SIZE = { width: 1200, height: 600 }
const LONGEST_SIDE = 2048

/** Lets somebody choose the poster of their party, and the part of it to show. */
export async function pickPoster(): Promise<void> {
  const t = i18n.bind('liveRoom')
  try {
    const [photo] = await whileSignedIn(() => pickMedia({ kinds: ['image'], maxSide: LONGEST_SIDE, quality: 1 }))
    if (!photo) return
    const poster = isGif(photo) ? tellUnusable(t('partySquare.posterNoGif')) : await whileSignedIn(() => cut(photo))
    if (poster) setPoster(poster)
    if (poster?.uri !== photo.uri) ownFiles.release(photo.uri)
  } catch (error) {
    // Whatever it was, another picture is the way out.
    if (!isSilent(error)) tellUnusable(t('partySquare.posterFailed'))
  }
}

const isGif = ({ name, type }: PickedFile) => type === 'image/gif' || /\.gif$/i.test(name)

async function cut(photo: PickedFile): Promise<PickedFile | undefined> {
  const choice = await cropMedia(photo, { aspect: 2, ...SIZE, title: i18n.t('liveRoom:partySquare.cropTitle') })
  return choice?.file
}

function tellUnusable(message: string): undefined {
  void dialog.tell({ title: i18n.t('liveRoom:partySquare.errorTitle'), message, tone: 'error', icon: 'image-outline' })
}
