import type { Page } from 'playwright-core'

declare global {
  interface Window {
    voiceLinks: RTCPeerConnection[]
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
}

/** What has arrived so far, all voices together. */
async function energy(): Promise<number> {
  const reports = await Promise.all(window.voiceLinks.map((link) => link.getStats()))
  const incoming = reports.flatMap((report) => [...report.values()]).filter(({ type }) => type === 'inbound-rtp')
  return incoming.reduce((sum, { totalAudioEnergy = 0 }) => sum + totalAudioEnergy, 0)
}

/** From the next load of the page on. */
export async function giveTones(page: Page): Promise<void> {
  await page.addInitScript(giveTone)
  await page.reload()
}

/** Loudness over half a second: about 1 for each full tone, 0 for silence. */
export async function loudness(page: Page): Promise<number> {
  const before = await page.evaluate(energy)
  await page.waitForTimeout(500)
  return 2 * ((await page.evaluate(energy)) - before)
}
