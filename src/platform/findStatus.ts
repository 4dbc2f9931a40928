/** What a server answers for a page: a frame looks loaded whatever has come. 0 without an answer, null when it keeps that to itself. */
export async function findStatus(url: string, signal: AbortSignal): Promise<number | null> {
  const ask = (mode: RequestMode) => fetch(url, { mode, signal, credentials: 'omit', referrerPolicy: 'no-referrer' })
  try {
    return (await ask('cors')).status
  } catch {
    return ask('no-cors').then(
      () => null,
      () => 0,
    )
  }
}
