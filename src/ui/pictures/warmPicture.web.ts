/** Some twenty moving pictures; beyond that the browser's own store has to do. */
const MAX_KEPT = 24

const kept = new Map<string, Promise<Blob>>()

/** The picture's bytes, once fetched for all who need it. */
export function readPicture(address: string): Promise<Blob> {
  const known = kept.get(address)
  if (known) return known
  const picture = fetch(address).then((answer) => {
    if (!answer.ok) throw new Error(`${answer.status} for a picture`)
    return answer.blob()
  })
  kept.set(address, picture)
  picture.catch(() => kept.delete(address))
  const [oldest = ''] = kept.keys()
  if (kept.size > MAX_KEPT) kept.delete(oldest)
  return picture
}

export async function warmPicture(address: string): Promise<void> {
  if (address) await readPicture(address).catch(() => {})
}

export const readEffectPicture = async (address: string): Promise<Uint8Array> =>
  new Uint8Array(await (await readPicture(address)).arrayBuffer())

/** Only those kept here: no page can empty the browser's own store. */
export async function forgetPictures(): Promise<void> {
  kept.clear()
}
