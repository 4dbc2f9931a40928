import { listSongs, readSong } from './browserSongs'
import { mixingDesk } from './mixingDesk'
import type { MusicStream } from './musicStream.types'

/** Of the newest start: songs take time to load, and by then another one may be wanted, or none. */
let latest = 0
let isHeld = false
/** Of the loaded song; '' when there is none. */
let address = ''

function createNews<News>() {
  const listeners = new Set<(news: News) => void>()
  return {
    tell(news: News) {
      for (const listener of listeners) listener(news)
    },
    on(listener: (news: News) => void) {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
  }
}
const progress = createNews<{ currentPosition: number; duration: number }>()
const completed = createNews<void>()
const failed = createNews<{ error: string }>()

const unreadable = () => Object.assign(new Error('The song is no song.'), { code: 'BROKEN_OFF' })

/** Browsers may not know how long a song is. */
const secondsOf = ({ duration }: HTMLMediaElement) => (Number.isFinite(duration) ? duration : 0)

let player: HTMLAudioElement | null = null

function openPlayer(): HTMLAudioElement {
  const opened = mixingDesk.open()
  if (player) return player
  player = opened.player
  player.ontimeupdate = () => {
    if (address) progress.tell({ currentPosition: opened.player.currentTime, duration: secondsOf(opened.player) })
  }
  player.onended = () => completed.tell()
  player.onerror = () => {
    // One that never began says so to whoever started it.
    if (address && opened.player.currentTime > 0) failed.tell({ error: 'BROKEN_OFF' })
  }
  return player
}

function load(song: Blob | null): void {
  URL.revokeObjectURL(address)
  address = song ? URL.createObjectURL(song) : ''
  if (song) openPlayer().src = address
  else if (player) {
    player.removeAttribute('src')
    player.load()
  }
}

async function play(): Promise<void> {
  try {
    await openPlayer().play()
  } catch (error) {
    // A pause or another song has come first.
    if ((error as Error).name !== 'AbortError') throw unreadable()
  }
}

async function stop(): Promise<void> {
  latest += 1
  load(null)
}

/** The own songs of a browser, mixed into the loudspeaker and the microphone by `mixingDesk`. */
export const musicStream: MusicStream = {
  hasCodes: false,
  async decodeAndStream(source) {
    latest += 1
    const mine = latest
    isHeld = false
    // Before the first wait: it needs the touch, and a microphone that is opened meanwhile needs the desk.
    openPlayer()
    // The song before it would go on meanwhile, and tell its own length.
    load(null)
    const song = await readSong(source)
    if (mine !== latest) return false
    load(song)
    if (!isHeld) await play()
    return mine === latest
  },
  async pauseMusic() {
    isHeld = true
    player?.pause()
  },
  async resumeMusic() {
    isHeld = false
    if (address) await play()
  },
  stopMusic: stop,
  cleanupMusic: stop,
  async seekMusic(seconds) {
    if (player && address) player.currentTime = seconds
  },
  async setMusicVolume(volume) {
    mixingDesk.setVolume(volume / 100)
  },
  async setEqPreset(name) {
    mixingDesk.setPreset(name)
  },
  async getAudioDuration(path) {
    const url = URL.createObjectURL(await readSong(path))
    const probe = new Audio()
    try {
      await new Promise((resolve, reject) => {
        probe.onloadedmetadata = resolve
        probe.onerror = () => reject(unreadable())
        probe.src = url
      })
      return secondsOf(probe)
    } finally {
      URL.revokeObjectURL(url)
    }
  },
  getLocalAudioFiles: () => listSongs().catch(() => null),

  onMusicProgress: progress.on,
  onMusicComplete: completed.on,
  onMusicError: failed.on,
}
