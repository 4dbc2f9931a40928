const KEPT = 300
const LONGEST = 20_000

/** One call or event, as the operator's page shows it. */
export type WireLine = {
  /** Grows with every change, so a reader can ask for what is new. */
  version: number
  id: number
  at: number
  kind: 'call' | 'from app' | 'to app' | 'connection'
  who: string
  name: string
  status: string
  /** How long the answer took. */
  ms?: number
  headers?: string
  sent?: string
  answer?: string
}

type Parts = { status?: string; headers?: unknown; sent?: unknown; answer?: unknown; who?: string }

/** Readable, with tokens cut short: the end of a token is enough to tell it from the next. */
export function asText(value: unknown): string | undefined {
  if (value === undefined) return undefined
  const hide = (key: string, part: unknown) => {
    if (typeof part !== 'string') return part
    if (/password/i.test(key)) return '•••'
    return part.replace(/[\w-]+\.[\w-]{16,}\.[\w-]{16,}/g, (token) => `…${token.slice(-8)}`)
  }
  const text = typeof value === 'string' ? value : (JSON.stringify(value, hide, 2) ?? String(value))
  return text.length > LONGEST ? `${text.slice(0, LONGEST)} …` : text
}

/** The last calls and events of everybody. */
export function createWire(now: () => number) {
  let lines: WireLine[] = []
  let version = 0
  let lastId = 0

  const textParts = ({ headers, sent, answer, ...rest }: Parts) => ({
    ...rest,
    ...(headers !== undefined && { headers: asText(headers) }),
    ...(sent !== undefined && { sent: asText(sent) }),
    ...(answer !== undefined && { answer: asText(answer) }),
  })

  /** Adds a line and gives what completes it once there is an answer. */
  function add(kind: WireLine['kind'], who: string, name: string, parts: Parts = {}) {
    const started = performance.now()
    const line: WireLine = {
      version: ++version,
      id: ++lastId,
      at: now(),
      kind,
      who,
      name,
      status: '',
      ...textParts(parts),
    }
    lines = [...lines.slice(1 - KEPT), line]
    return (later: Parts) => {
      Object.assign(line, textParts(later), { ms: Math.round(performance.now() - started), version: ++version })
    }
  }

  return { add, since: (seen: number) => lines.filter((line) => line.version > seen) }
}

export type Wire = ReturnType<typeof createWire>
