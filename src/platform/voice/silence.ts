let listener: RTCPeerConnection | null = null

/**
 * A voice from nobody, inside the phone: while voices play, be they silent, the system lets the app go on in the
 * background. Android also holds its wake lock so long. Nothing is sent, since the two are never told of each other's
 * address.
 */
export const silence = {
  async start(): Promise<void> {
    if (listener) return
    const mine = new RTCPeerConnection({ iceServers: [] })
    listener = mine
    const speaker = new RTCPeerConnection({ iceServers: [] })
    try {
      speaker.addTransceiver('audio', { direction: 'sendonly' })
      await mine.setRemoteDescription(await speaker.createOffer())
      await mine.setLocalDescription(await mine.createAnswer())
    } catch (error) {
      console.warn('Silence could not be played', error)
      // The next start tries again.
      if (listener === mine) silence.stop()
    } finally {
      speaker.close()
    }
  },

  stop(): void {
    listener?.close()
    listener = null
  },
}
