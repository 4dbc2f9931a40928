/** What the loopback needs of the platform's WebRTC. */
type Link = Pick<
  RTCPeerConnection,
  | 'addTrack'
  | 'createOffer'
  | 'createAnswer'
  | 'setLocalDescription'
  | 'setRemoteDescription'
  | 'addIceCandidate'
  | 'onicecandidate'
  | 'ontrack'
  | 'close'
>

let links: Link[] = []
let isStarting = false

export const isRenderKeepAliveActive = (): boolean => links.length > 0

/**
 * Gives a track a listener of its own inside the phone, which hears nothing: music that goes through the microphone
 * would stop without one. True when it is there, or on its way. Fails when it can't be built.
 */
export async function startRenderKeepAlive(track: MediaStreamTrack | undefined): Promise<boolean> {
  if (links.length > 0 || isStarting) return true
  if (!track || typeof RTCPeerConnection === 'undefined') return false
  isStarting = true
  const sender: Link = new RTCPeerConnection({ iceServers: [] })
  const receiver: Link = new RTCPeerConnection({ iceServers: [] })
  try {
    pass(sender, receiver)
    pass(receiver, sender)
    receiver.ontrack = ({ track: received }) => {
      received.enabled = false
    }
    sender.addTrack(track)
    const offer = await sender.createOffer({ offerToReceiveAudio: false })
    await sender.setLocalDescription(offer)
    await receiver.setRemoteDescription(offer)
    const answer = await receiver.createAnswer()
    await receiver.setLocalDescription(answer)
    await sender.setRemoteDescription(answer)
    links = [sender, receiver]
    return true
  } catch (error) {
    close([sender, receiver])
    throw error
  } finally {
    isStarting = false
  }
}

export function stopRenderKeepAlive(): void {
  close(links)
  links = []
}

function pass(from: Link, to: Link): void {
  from.onicecandidate = ({ candidate }) => {
    if (candidate) to.addIceCandidate(candidate).catch(() => {})
  }
}

function close(closed: Link[]): void {
  for (const link of closed) {
    link.onicecandidate = null
    link.ontrack = null
    link.close()
  }
}
