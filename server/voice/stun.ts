import { createHmac, timingSafeEqual } from 'node:crypto'
import { crc32 } from 'node:zlib'

const MAGIC = 0x2112a442
const HEADER = 20

const USERNAME = 0x0006
const INTEGRITY = 0x0008
const NOMINATED = 0x0025

export type Check = {
  /** Of our side: the first half of the name. */
  ufrag: string
  /** The client has chosen this way. */
  isNominated: boolean
  isSignedBy(password: string): boolean
}

/** A client's question whether a way leads here (RFC 8445). Null for anything else. */
export function readCheck(request: Buffer): Check | null {
  if (request.length < HEADER || request.readUInt16BE(0) !== 0x0001) return null
  let ufrag = ''
  let isNominated = false
  for (let at = HEADER; at + 4 <= request.length; ) {
    const type = request.readUInt16BE(at)
    const length = request.readUInt16BE(at + 2)
    if (type === USERNAME) ufrag = request.toString('utf8', at + 4, at + 4 + length).split(':')[0] ?? ''
    if (type === NOMINATED) isNominated = true
    if (type === INTEGRITY) {
      const end = at
      return { ufrag, isNominated, isSignedBy: (password) => isSigned(request, end, password) }
    }
    at += 4 + length + ((4 - (length % 4)) % 4)
  }
  return null
}

function isSigned(request: Buffer, end: number, password: string): boolean {
  const given = request.subarray(end + 4, end + 24)
  const signed = Buffer.from(request.subarray(0, end))
  signed.writeUInt16BE(end + 4, 2)
  return given.length === 20 && timingSafeEqual(createHmac('sha1', password).update(signed).digest(), given)
}

/** Tells the client under which address it was seen. */
export function writeCheckAnswer(request: Buffer, password: string, address: string, port: number): Buffer {
  const answer = Buffer.alloc(HEADER + 12 + 24 + 8)
  answer.writeUInt16BE(0x0101, 0)
  request.copy(answer, 4, 4, HEADER)

  answer.writeUInt32BE(0x00200008, 20) // the address, masked
  answer.writeUInt16BE(0x0001, 24)
  answer.writeUInt16BE(port ^ (MAGIC >>> 16), 26)
  const ip = address.split('.').reduce((sum, part) => sum * 256 + Number(part), 0)
  answer.writeUInt32BE((ip ^ MAGIC) >>> 0, 28)

  // Each seal covers the length up to its own end.
  answer.writeUInt16BE(12 + 24, 2)
  answer.writeUInt32BE(0x00080014, 32)
  createHmac('sha1', password).update(answer.subarray(0, 32)).digest().copy(answer, 36)
  answer.writeUInt16BE(12 + 24 + 8, 2)
  answer.writeUInt32BE(0x80280004, 56)
  answer.writeUInt32BE((crc32(answer.subarray(0, 56)) ^ 0x5354554e) >>> 0, 60)
  return answer
}
