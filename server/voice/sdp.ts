/** One part of a client's offer: a way to send or to receive. */
type Section = {
  mid: string
  kind: string
  isRefused: boolean
  payloads: string
  protocol: string
  /** As the client sees it. */
  direction: string
  /** The one we answer with: Opus, or the first of a video, which is accepted but never flows. */
  codec?: { payload: number; name: string }
  levelExtension?: number
  ssrcs: number[]
}

export type Offer = { fingerprint: string; sections: Section[] }

/** A participant's track, sent in one section. */
export type Sending = { participantSid: string; trackSid: string; ssrc: number }

type Transport = {
  ufrag: string
  password: string
  fingerprint: string
  addresses: { address: string; port: number }[]
}

const LEVEL = 'urn:ietf:params:rtp-hdrext:ssrc-audio-level'

/** Throws when it can't be read. */
export function readOffer(sdp: string): Offer {
  const [, ...media] = sdp.split(/^(?=m=)/m)
  const fingerprint = /^a=fingerprint:sha-256 (\S+)/im.exec(sdp)?.[1]
  if (!fingerprint) throw new Error('An offer without a fingerprint')
  return { fingerprint: fingerprint.replaceAll(':', '').toLowerCase(), sections: media.map(readSection) }
}

function readSection(text: string): Section {
  const [, kind = '', port, protocol = '', payloads = ''] = /^m=(\S+) (\d+) (\S+) (.*?)\r?$/m.exec(text) ?? []
  const find = (pattern: RegExp) => pattern.exec(text)?.[1]
  const level = find(/^a=extmap:(\d+)\S* urn:ietf:params:rtp-hdrext:ssrc-audio-level/m)
  const codecs = [...text.matchAll(/^a=rtpmap:(\d+) (\S+)/gm)].map(([, payload, name = '']) => ({
    payload: Number(payload),
    name,
  }))
  return {
    kind,
    protocol,
    payloads,
    // Firefox offers bundled sections with port 0.
    isRefused: port === '0' && !text.includes('a=bundle-only'),
    mid: find(/^a=mid:(\S+)/m) ?? '',
    direction: find(/^a=(sendrecv|sendonly|recvonly|inactive)/m) ?? 'sendrecv',
    codec: codecs.find(({ name }) => kind !== 'audio' || /^opus\//i.test(name)),
    levelExtension: level === undefined ? undefined : Number(level),
    ssrcs: [...new Set([...text.matchAll(/^a=ssrc:(\d+)/gm)].map(([, ssrc]) => Number(ssrc)))],
  }
}

type Ways = {
  sendingOn(mid: string): Sending | undefined
  /** The client sends there without a pause: others leave out what is nearly silent, which cuts holes into soft music. */
  isSteadyOn(mid: string): boolean
}

export function writeAnswer({ sections }: Offer, transport: Transport, { sendingOn, isSteadyOn }: Ways): string {
  // A refused section's place would be used again by the browser, which breaks the client's next offers.
  const accepted = sections.filter(({ isRefused, kind, codec }) => !isRefused && (kind === 'application' || codec))
  const way = describeWay(transport)
  const lines = [
    'v=0',
    'o=- 1 1 IN IP4 127.0.0.1',
    's=-',
    't=0 0',
    'a=ice-lite',
    `a=group:BUNDLE ${accepted.map(({ mid }) => mid).join(' ')}`,
    ...sections.flatMap((section) =>
      accepted.includes(section)
        ? acceptSection(section, way, isSteadyOn(section.mid), sendingOn(section.mid))
        : refuseSection(section),
    ),
  ]
  return `${lines.join('\r\n')}\r\n`
}

const describeWay = ({ ufrag, password, fingerprint, addresses }: Transport) => [
  'c=IN IP4 0.0.0.0',
  `a=ice-ufrag:${ufrag}`,
  `a=ice-pwd:${password}`,
  `a=fingerprint:sha-256 ${fingerprint}`,
  'a=setup:passive',
  ...addresses.map(
    ({ address, port }, index) => `a=candidate:${index + 1} 1 udp ${2130706431 - index} ${address} ${port} typ host`,
  ),
  'a=end-of-candidates',
]

const refuseSection = ({ kind, protocol, payloads, mid }: Section) => [
  `m=${kind} 0 ${protocol} ${payloads}`,
  'c=IN IP4 0.0.0.0',
  `a=mid:${mid}`,
  'a=inactive',
]

function acceptSection(section: Section, way: string[], isSteady: boolean, sending?: Sending): string[] {
  const { kind, protocol, payloads, mid, codec, levelExtension } = section
  if (!codec) {
    return [
      `m=${kind} 9 ${protocol} ${payloads}`,
      ...way,
      `a=mid:${mid}`,
      'a=sctp-port:5000',
      'a=max-message-size:65536',
    ]
  }
  const receives = kind === 'audio' && section.direction.startsWith('send')
  const direction = sending ? 'sendonly' : receives ? 'recvonly' : 'inactive'
  return [
    `m=${kind} 9 ${protocol} ${codec.payload}`,
    ...way,
    `a=mid:${mid}`,
    'a=rtcp-mux',
    `a=${direction}`,
    `a=rtpmap:${codec.payload} ${codec.name}`,
    ...(kind === 'audio' ? [`a=fmtp:${codec.payload} minptime=10;useinbandfec=1${isSteady ? '' : ';usedtx=1'}`] : []),
    ...(levelExtension ? [`a=extmap:${levelExtension} ${LEVEL}`] : []),
    ...(sending ? describeSending(sending) : []),
  ]
}

const describeSending = ({ participantSid, trackSid, ssrc }: Sending) => [
  `a=msid:${participantSid}|${trackSid} ${trackSid}`,
  `a=ssrc:${ssrc} cname:${participantSid}`,
]
