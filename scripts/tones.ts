import type { Page } from 'playwright-core'

declare global {
  interface Window {
    voiceLinks: RTCPeerConnection[]
    /** Every voice that has been heard here so far. */
    heardVoices(): Promise<{ totalAudioEnergy: number; packetsLost: number }[]>
  }
}

/** In place of a microphone each page gets a steady tone, and its connections can be asked what they hear. */
function giveTone(): void {
  navigator.mediaDevices.getUserMedia = async () => {
    const sound = new AudioContext()
    const tone = sound.createOscillator()
    const out = sound.createMediaStreamDestination()
    tone.connect(out)
    tone.start()
    return out.stream
  }
  const Original = window.RTCPeerConnection
  window.voiceLinks = []
  window.RTCPeerConnection = class extends Original {
    constructor(...settings: ConstructorParameters<typeof Original>) {
      super(...settings)
      window.voiceLinks.push(this)
    }
  }
  window.heardVoices = async () => {
    const reports = await Promise.all(window.voiceLinks.map((link) => link.getStats()))
    return reports
      .flatMap((report) => [...report.values()])
      .filter(({ totalAudioEnergy = 0, type }) => type === 'inbound-rtp' && totalAudioEnergy > 0)
  }
}

/** From the next load of the page on. */
export async function giveTones(page: Page): Promise<void> {
  await page.addInitScript(giveTone)
  await page.reload()
}

/** Loudness over half a second, or longer where the page is slow: about 1 for each full tone, 0 for silence. */
export async function loudness(page: Page): Promise<number> {
  const before = await heardSoFar(page)
  await page.waitForTimeout(500)
  const after = await heardSoFar(page)
  return (after.energy - before.energy) / (after.second - before.second)
}

const heardSoFar = (page: Page) =>
  page.evaluate(async () => {
    const voices = await window.heardVoices()
    const energy = voices.reduce((sum, { totalAudioEnergy }) => sum + totalAudioEnergy, 0)
    return { energy, second: performance.now() / 1000 }
  })
