import { askStandIn } from '../askStandIn'
import { createBrowserStore } from '../storage/browserStore'
import { tabPrefix } from '../storage/tabPerson'
import type { DeviceAudioFile } from './musicStream.types'

const inStore = createBrowserStore('songs', 'files')

/** Browsers show a page no songs of the device: what somebody has chosen here stays, as if it lay in this folder. */
const FOLDER = `${tabPrefix}/Music/`

/** Songs that were chosen in a browser. One of the same name takes the place of the earlier one. */
export async function keepSongs(files: readonly File[]): Promise<void> {
  await inStore('readwrite', (store) => {
    for (const file of files) store.put(file, FOLDER + file.name)
    return undefined
  })
}

/** Those, and the ones that the development server lends. */
export async function listSongs(): Promise<DeviceAudioFile[]> {
  const [own, lent] = await Promise.all([ownSongs(), lentSongs()])
  return [...own, ...lent]
}

async function ownSongs(): Promise<DeviceAudioFile[]> {
  const files = await inStore<File[]>('readonly', (store) => store.getAll(everyNameIn(FOLDER)))
  return (files ?? []).map(({ name, size, type }) => ({ path: FOLDER + name, fileName: name, size, mimeType: type }))
}

const everyNameIn = (folder: string) => IDBKeyRange.bound(folder, `${folder}\uffff`)

async function lentSongs(): Promise<DeviceAudioFile[]> {
  const { songs } = await askStandIn('POST /stand-ins/songs', {}).catch(() => ({ songs: [] }))
  return songs.map(({ title, fileName, url, seconds, size }) => ({
    path: url,
    title,
    fileName,
    size,
    durationMs: 1000 * seconds,
  }))
}

/** The song itself. Fails with the code "NOT_FOUND" when it is gone. */
export async function readSong(path: string): Promise<Blob> {
  const song = path.startsWith(FOLDER) ? await ownSong(path) : await lentSong(path)
  if (!song) throw Object.assign(new Error('Song not found.'), { code: 'NOT_FOUND' })
  return song
}

const ownSong = (path: string) => inStore<Blob | undefined>('readonly', (store) => store.get(path))

async function lentSong(url: string): Promise<Blob | null> {
  const answer = await fetch(url)
  return answer.ok ? answer.blob() : null
}
