/*
 * Checks what a person or an agent sends and makes one or two chat lines of it. The text is
 * checked before the photo is stored, so a text that is too long doesn't leave a file behind. The
 * photo is saved before any line exists, because its line needs the address that saving gives
 * back.
 */
import { mediaTypeOf } from '@protocol/rules/mediaType'
import type { SentFile } from '../core/forms'
import { refuse } from '../core/refuse'
import { saveFile } from '../files/saveFile'
import type { NewLine } from './chats'

const LONGEST_TEXT = 1000
const LARGEST_PHOTO = 5 * 1024 * 1024
const accepted = ['image/jpeg', 'image/png', 'image/webp']

type Sent = { from: 'user' | 'staff'; text: unknown; image?: SentFile; tempId?: string }

/** What either side sends: a text, a photo, or a photo and then its text. */
export async function linesOf({ from, text, image, tempId }: Sent): Promise<NewLine[]> {
  // Null and undefined count as no text, and so do mere spaces. The limit holds for the trimmed
  // text: exactly 1000 characters still pass.
  const words = String(text ?? '').trim()
  if (words.length > LONGEST_TEXT) refuse('TOO_LONG', `A message has at most ${LONGEST_TEXT} characters.`)
  if (!words && !image) refuse('VALIDATION_ERROR', 'There is nothing to send.')
  const imageUrl = image && (await keep(image))
  const shared = { from, tempId }
  // The photo's line comes first, and both carry the same `tempId`, so that alone doesn't tell
  // them apart.
  return [
    ...(imageUrl ? [{ ...shared, type: 'image', text: '', imageUrl } as const] : []),
    ...(words ? [{ ...shared, type: 'text', text: words } as const] : []),
  ]
}

function keep(image: SentFile): Promise<string> {
  // The type is read from the content, and an unknown one is in no list. Exactly 5,242,880 bytes
  // still pass.
  const isAccepted = accepted.includes(mediaTypeOf(image.content) ?? '') && image.content.length <= LARGEST_PHOTO
  if (!isAccepted) refuse('BAD_IMAGE', 'Photos are JPEG, PNG or WEBP and have at most 5 MB.')
  return saveFile(image, ['image'])
}
