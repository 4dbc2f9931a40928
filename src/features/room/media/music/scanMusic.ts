import { logger } from '@/core/faults/logger'
import { i18n } from '@/i18n/i18n'
import { audioFiles } from '@/platform/music/audioFiles'
import { getMime } from '@/platform/music/audioTypes'
import { musicStream } from '@/platform/music/musicStream'
import type { DeviceAudioFile } from '@/platform/music/musicStream.types'
import { musicPlayer } from './musicPlayer'
import { addToPlaylist, backfillPlaylistUris, type NewTrack } from './playlist'

/** A song on the device, ready for the playlist. */
export type LocalAudioItem = NewTrack & { fileName: string }

/** All songs of the device. Null: people don't let the app see them. */
export async function scanLocalMusic(): Promise<LocalAudioItem[] | null> {
  const t = i18n.bind('liveRoom')
  const reason = {
    title: t('music.accessTitle'),
    message: t('music.accessMessage'),
    buttonPositive: t('components:chatDetail.allow'),
    buttonNegative: t('components:chatDetail.deny'),
  }
  if (!(await audioFiles.requestPermission(reason))) return null
  const listed = (await musicStream.getLocalAudioFiles()) ?? []
  if (listed.length === 0) return toItems(await audioFiles.walkMusicFolders())
  // The playlist gains by it. What is on the device shows without it, too.
  await backfillPlaylistUris(listed).catch((error) => logger.error(error))
  return toItems(listed)
}

/** By title, each path once. */
export function toItems(files: readonly DeviceAudioFile[]): LocalAudioItem[] {
  const items = new Map<string, LocalAudioItem>()
  for (const file of files) {
    if (file.path && !items.has(file.path)) items.set(file.path, toItem(file))
  }
  const { compare } = new Intl.Collator()
  return [...items.values()].sort((a, b) => compare(a.title, b.title))
}

function toItem({ path, uri, title, fileName, durationMs = 0, size, mimeType }: DeviceAudioFile): LocalAudioItem {
  const name = fileName || path.slice(path.lastIndexOf('/') + 1)
  return {
    title: title || name.replace(/\.[^./]+$/, '') || name,
    filePath: path,
    sourceUri: uri || null,
    duration: durationMs > 0 ? Math.round(durationMs / 1000) : 0,
    fileSize: size ?? 0,
    mimeType: mimeType || getMime(name),
    fileName: name,
  }
}

export async function addSong({ fileName: _, ...song }: LocalAudioItem): Promise<void> {
  await addToPlaylist({ ...song, duration: song.duration || (await measure(song.filePath)) })
}

/** Measuring takes the player, which a song that plays needs for itself. */
async function measure(path: string): Promise<number> {
  return musicPlayer.get().isPlaying ? 0 : musicStream.getAudioDuration(path).catch(() => 0)
}
