/** What a field holds: whole numbers and floats as numbers, texts, bytes and inner messages as bytes. */
export type FieldValue = number | Uint8Array

/** Hands over the fields of one protobuf message in their order. Throws when the message is cut off. */
export function eachField(message: Uint8Array, take: (field: number, value: FieldValue) => void): void {
  const view = new DataView(message.buffer, message.byteOffset, message.byteLength)
  let at = 0

  const varint = () => {
    let value = 0
    for (let factor = 1; ; factor *= 128) {
      const byte = view.getUint8(at++)
      value += (byte & 127) * factor
      if (byte < 128) return value
    }
  }
  const skip = (length: number) => {
    const start = at
    at += length
    if (at > message.length) throw new RangeError('The message is cut off.')
    return start
  }

  while (at < message.length) {
    const key = varint()
    const field = key >>> 3
    switch (key & 7) {
      case 0:
        take(field, varint())
        break
      case 1:
        take(field, view.getFloat64(skip(8), true))
        break
      case 2: {
        const length = varint()
        const start = skip(length)
        take(field, message.subarray(start, start + length))
        break
      }
      case 5:
        take(field, view.getFloat32(skip(4), true))
        break
      default:
        throw new RangeError('This is no message.')
    }
  }
}

/** The number in each field of a message; fields of zero are left out of it. */
export function numbersOf(message: Uint8Array): number[] {
  const numbers: number[] = []
  eachField(message, (field, value) => {
    if (typeof value === 'number') numbers[field] = value
  })
  return numbers
}
