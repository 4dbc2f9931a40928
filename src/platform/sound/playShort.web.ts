import type { PlayShort, WarmSounds } from './playShort.types'

/** A knock that comes after the die has stopped is worse than none. */
const LATE_S = 0.4

let opened: AudioContext | undefined
const sounds = new Map<string, Promise<AudioBuffer>>()

/** One for all sounds: browsers allow few. Until the page has been touched, it stays silent. */
function context(): AudioContext {
  if (opened) return opened
  const created = new AudioContext()
  const wake = () => created.resume().catch(() => {})
  for (const touch of ['pointerup', 'keydown']) document.addEventListener(touch, wake, { capture: true })
  opened = created
  return created
}

function load(uri: string): Promise<AudioBuffer> {
  const known = sounds.get(uri)
  if (known) return known
  const loading = fetch(uri)
    .then((answer) => answer.arrayBuffer())
    .then((bytes) => context().decodeAudioData(bytes))
  sounds.set(uri, loading)
  loading.catch(() => sounds.delete(uri))
  return loading
}

export const playShort: PlayShort = (uri, onEnd) => {
  const { currentTime: askedAt, state } = context()
  let stop = () => {}
  let isStopped = false

  function start(buffer: AudioBuffer) {
    const { currentTime, destination } = context()
    // Asked for while it sleeps, they would all sound at once when it wakes.
    if (isStopped || state !== 'running' || currentTime - askedAt > LATE_S) return onEnd()
    const source = new AudioBufferSourceNode(context(), { buffer })
    source.onended = onEnd
    source.connect(destination)
    source.start()
    stop = () => source.stop()
  }

  load(uri).then(start).catch(onEnd)
  return () => {
    isStopped = true
    stop()
  }
}

export const warmSounds: WarmSounds = (uris) => {
  for (const uri of uris) load(uri).catch(() => {})
}
