// What every page here shares: words to the app, calls of the service, and sounds.

const address = new URLSearchParams(location.search)

export const post = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message))

/** Android may bring the data only after a page's first scripts. `field`: what it can't begin without. */
export async function launchData(field = 'token') {
  const atOnce = { token: address.get('token'), apiUrl: '/api/v1' }
  for (let tries = 0; tries < 40; tries++) {
    if (window.YUVO?.[field]) return window.YUVO
    // Opened by somebody without an app: the address may say enough.
    if (tries > 4 && atOnce[field]) return atOnce
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
  return atOnce
}

/** Throws the service's code, or "OFFLINE" when nothing has come back. */
export async function ask(method, path, body) {
  const { token, apiUrl } = await launchData()
  const answer = await fetch(new URL(apiUrl + path, location.href), {
    method,
    headers: { Authorization: `Bearer ${token}`, ...(body && { 'Content-Type': 'application/json' }) },
    body: body && JSON.stringify(body),
    signal: AbortSignal.timeout(8000),
  })
    .then((response) => response.json())
    .catch(() => ({ error: 'OFFLINE' }))
  if (!answer.success) throw new Error(answer.error)
  return answer.data
}

/** Comes back by itself. `hear` gets every message. */
export function openLine(url, hello, hear, onLine = () => {}) {
  let socket
  let isClosed = false
  async function connect() {
    const { token } = await launchData()
    socket = new WebSocket(url)
    socket.onopen = () => {
      socket.send(JSON.stringify({ ...hello, token }))
      onLine(true)
    }
    socket.onmessage = ({ data }) => hear(JSON.parse(data))
    socket.onclose = () => {
      onLine(false)
      if (!isClosed) setTimeout(connect, 1000)
    }
  }
  connect()
  return {
    say: (message) => {
      if (socket?.readyState === WebSocket.OPEN) socket.send(JSON.stringify(message))
    },
    close() {
      isClosed = true
      socket?.close()
    },
  }
}

export const isTurkish = navigator.language.startsWith('tr')
/** `texts`: {name: [English, Turkish]}. */
export const inWords = (texts) =>
  Object.fromEntries(Object.entries(texts).map(([name, [english, turkish]]) => [name, isTurkish ? turkish : english]))

export const emoji = (code) => `/art/emoji/${code}.webp`
export const element = (tag, { className = '', text = '', ...more } = {}) =>
  Object.assign(document.createElement(tag), { className, textContent: text, ...more })

let isSilent = false
/** Made with the first sound: browsers warn of silent ones. */
let audio = null
const sounds = new Map()

const load = (name) =>
  fetch(`/games/sounds/${name}.wav`)
    .then((answer) => answer.arrayBuffer())
    .then((data) => audio.decodeAudioData(data))
    .catch(() => null)

/** Of the sounds of Ludo. `speed` also changes the pitch. */
export async function play(name, { volume = 1, speed = 1 } = {}) {
  if (isSilent || !window.AudioContext) return
  audio ??= new AudioContext()
  if (!sounds.has(name)) sounds.set(name, load(name))
  const buffer = await sounds.get(name)
  if (!buffer || isSilent) return
  if (audio.state === 'suspended') audio.resume()
  const source = new AudioBufferSourceNode(audio, { buffer, playbackRate: speed })
  source.connect(new GainNode(audio, { gain: volume })).connect(audio.destination)
  source.start()
}

export const setSilent = (value) => {
  isSilent = value
}
window.__yuvoSetMuted = setSilent
window.yvHost = {
  setSound: (isOn) => setSilent(!isOn),
  foreground: (isActive) => (isActive ? audio?.resume() : audio?.suspend()),
}
