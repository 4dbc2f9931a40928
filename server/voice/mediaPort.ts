import { createHash } from 'node:crypto'
import { createSocket, type Socket } from 'node:dgram'
import { networkInterfaces } from 'node:os'
import { CipherContext, HashAlgorithm, NamedCurveAlgorithm, SignatureAlgorithm } from 'werift'
import { type Certificate, MediaLink } from './mediaLink'
import { readCheck, writeCheckAnswer } from './stun'

type Lookup = (host: string, options: unknown, done: (error: null, address: string, family: number) => void) => void

/** Only addresses come here, never names: nothing has to be looked up for every packet. */
const lookup: Lookup = (address, _options, done) => done(null, address, 4)

/** One UDP port for all voices, on every address that `host` opens. */
export class MediaPort {
  private readonly byUfrag = new Map<string, MediaLink>()
  private readonly byAddress = new Map<string, MediaLink>()
  private readonly fingerprint: string

  private constructor(
    private readonly sockets: Socket[],
    private readonly certificate: Certificate,
  ) {
    const der = Buffer.from(certificate.certPem.replace(/-----[^-]+-----|\s/g, ''), 'base64')
    const hash = createHash('sha256').update(der).digest('hex').toUpperCase()
    this.fingerprint = hash.match(/../g)?.join(':') ?? ''
    for (const socket of sockets) {
      socket.on('message', (data, { address, port }) => {
        try {
          this.receive(socket, data, address, port)
        } catch (error) {
          // Anybody can send anything to an open port.
          console.warn('Voice: an unreadable packet.', (error as Error).message)
        }
      })
    }
  }

  static async open(port: number, host: string): Promise<MediaPort> {
    // One socket for all addresses would answer from the wrong one.
    const sockets = await Promise.all(addressesOf(host).map((address) => openSocket(port, address)))
    const certificate = await CipherContext.createSelfSignedCertificateWithKey(
      { signature: SignatureAlgorithm.ecdsa_3, hash: HashAlgorithm.sha256_4 },
      NamedCurveAlgorithm.secp256r1_23,
    )
    return new MediaPort(sockets, certificate)
  }

  link(remoteFingerprint: string): MediaLink {
    const link = new MediaLink(this.certificate, remoteFingerprint, (closed) => this.forget(closed))
    this.byUfrag.set(link.ufrag, link)
    return link
  }

  /** What an answer must say so that the client finds this link. */
  describe({ ufrag, password }: MediaLink) {
    return { ufrag, password, fingerprint: this.fingerprint, addresses: this.sockets.map((socket) => socket.address()) }
  }

  close() {
    for (const socket of this.sockets) socket.close()
  }

  private forget(link: MediaLink) {
    this.byUfrag.delete(link.ufrag)
    for (const [address, other] of this.byAddress) if (other === link) this.byAddress.delete(address)
  }

  private receive(socket: Socket, data: Buffer, address: string, port: number) {
    const isCheck = (data[0] ?? 0) < 4
    if (!isCheck) return this.byAddress.get(`${address}:${port}`)?.receive(data)

    const check = readCheck(data)
    const link = this.byUfrag.get(check?.ufrag ?? '')
    if (!check || !link || !check.isSignedBy(link.password)) return
    this.byAddress.set(`${address}:${port}`, link)
    if (check.isNominated) link.bind(socket, address, port)
    socket.send(writeCheckAnswer(data, link.password, address, port), port, address)
  }
}

/** The server's own port number, where it is free for voices too. Apps are told which one it is. */
const openSocket = (port: number, address: string): Promise<Socket> =>
  new Promise((resolve, reject) => {
    const socket = createSocket({ type: 'udp4', lookup })
    socket
      .once('error', (error: NodeJS.ErrnoException) => {
        if (error.code === 'EADDRINUSE' && port !== 0) resolve(openSocket(0, address))
        else reject(error)
      })
      .bind(port, address, () => resolve(socket))
  })

function addressesOf(host: string): string[] {
  if (host !== '0.0.0.0') return [host]
  const all = Object.values(networkInterfaces()).flatMap((list) => list ?? [])
  return [...new Set(['127.0.0.1', ...all.filter(({ family }) => family === 'IPv4').map(({ address }) => address)])]
}
