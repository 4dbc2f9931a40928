/*
 * Asks, removes the songs from the playlist and, when one of them was the current song, goes on to
 * the next. Both exports differ only in their wording and share these steps. True comes back only
 * after the removal has worked; a no and a failed write both give false.
 */
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { musicPlayer } from './musicPlayer'
import { type PlaylistTrack, removeFromPlaylist } from './playlist'
import { roomMusic } from './roomMusic'

const t = i18n.bind('liveRoom')

export const deleteTrack = ({ id, title }: PlaylistTrack): Promise<boolean> =>
  deleteTracks([id], t('music.deleteTitle'), t('music.deleteMsg', { title }))

export const deleteSelected = (ids: readonly string[]): Promise<boolean> =>
  deleteTracks(ids, t('music.deleteSelected'), t('music.deleteSelected2', { count: ids.length }))

/** Off the list, after a question. The files stay. */
async function deleteTracks(ids: readonly string[], title: string, message: string): Promise<boolean> {
  const isSure = await dialog.ask({
    title,
    message,
    icon: 'trash-outline',
    iconColor: colors.error,
    yes: t('music.delete'),
    no: t('music.cancel'),
    danger: true,
  })
  if (!isSure) return false
  try {
    await removeFromPlaylist(ids)
  } catch (error) {
    dialog.fail(error, { title: t('music.errorTitle'), withCode: false })
    return false
  }
  // Read only now: the song may have changed while the question stood open. The removal comes
  // first, so that `nextTrack` chooses from the shortened list.
  const { currentTrack } = musicPlayer.get()
  if (currentTrack && ids.includes(currentTrack.id)) roomMusic.nextTrack()
  return true
}
