/*
 * Carries one participant's voice over UDP. A DTLS handshake yields the keys, and from then on
 * voice is decrypted on its way in to `onRtp` and encrypted on its way out. Nothing can be sent
 * until `bind` has named an address, and no voice passes either way until the handshake has ended
 * with the promised certificate.
 */
import { createHash, randomBytes } from 'node:crypto'
import type { Socket } from 'node:dgram'
import { type CipherContext, DtlsServer, keyLength, type RtpHeader, RtpPacket, SrtpSession, saltLength } from 'werift'

export type Certificate = Awaited<ReturnType<typeof CipherContext.createSelfSignedCertificateWithKey>>

/** The encrypted way between this server and one participant's microphone and ears. */
export class MediaLink {
  readonly ufrag = randomBytes(6).toString('hex')
  readonly password = randomBytes(16).toString('hex')
  onRtp: (packet: RtpPacket) => void = () => {}

  private remote?: { socket: Socket; address: string; port: number }
  private srtp?: SrtpSession
  private readonly dtls: DtlsServer
  /**
   * Stands in for a socket: DTLS sends through `send` and puts its own handler in `onData`, which
   * `receive` feeds.
   */
  private readonly wire = {
    type: 'udp',
    address: {} as never,
    closed: false,
    onData: (_data: Buffer) => {},
    send: async (data: Buffer) => this.send(data),
    close: async () => {},
  }

  constructor(
    certificate: Certificate,
    private readonly remoteFingerprint: string,
    readonly close: (link: MediaLink) => void,
  ) {
    this.dtls = new DtlsServer({
      cert: certificate.certPem,
      key: certificate.keyPem,
      signatureHash: certificate.signatureHash,
      transport: this.wire,
      srtpProfiles: [7, 1],
      extendedMasterSecret: true,
      certificateRequest: true,
    })
    this.dtls.onConnect.once(() => this.startSrtp())
  }

  private startSrtp() {
    const { remoteCertificate, srtp } = this.dtls
    // Plain lower-case hex without colons, so the promised fingerprint has to come in that form
    // too.
    const seen = remoteCertificate && createHash('sha256').update(remoteCertificate).digest('hex')
    // Returning here leaves `srtp` unset, which keeps the link mute and deaf.
    if (seen !== this.remoteFingerprint || !srtp.srtpProfile) {
      console.warn('Voice: a connection came with another certificate than it had promised.')
      return
    }
    const profile = srtp.srtpProfile
    const { localKey, localSalt, remoteKey, remoteSalt } = this.dtls.extractSessionKeys(
      keyLength(profile),
      saltLength(profile),
    )
    this.srtp = new SrtpSession({
      profile,
      keys: {
        localMasterKey: localKey,
        localMasterSalt: localSalt,
        remoteMasterKey: remoteKey,
        remoteMasterSalt: remoteSalt,
      },
    })
  }

  /** From now on this is where the participant is. */
  bind(socket: Socket, address: string, port: number) {
    this.remote = { socket, address, port }
  }

  receive(data: Buffer) {
    const [first = 0, second = 0] = data
    // The first byte tells the protocols apart on a shared port: 20 to 63 is DTLS.
    if (first >= 20 && first <= 63) return this.wire.onData(data)
    // RTCP reports have their type in the second byte. Voice with payload type 111 has 111 there,
    // or 239 with the marker set, and so passes.
    const isReport = second >= 192 && second <= 223
    if (!this.srtp || isReport) return
    try {
      this.onRtp(RtpPacket.deSerialize(this.srtp.decrypt(data)))
    } catch {
      // Damaged or sent twice: the voice goes on with the next one.
    }
  }

  sendRtp(header: RtpHeader, payload: Buffer) {
    if (this.srtp) this.send(this.srtp.encrypt(payload, header))
  }

  private send(data: Buffer) {
    this.remote?.socket.send(data, this.remote.port, this.remote.address)
  }
}
