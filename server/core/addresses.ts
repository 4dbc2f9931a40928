/**
 * The data with whole addresses in place of "/art/…" and "/files/…": a phone has no page to complete them from.
 * `host` is this server as the asker knows it, which differs between a browser here and a phone in the same network.
 */
export function withAddresses<Data>(data: Data, host = 'localhost'): Data {
  if (data === undefined) return data
  return JSON.parse(
    JSON.stringify(data, (_name, value) =>
      typeof value === 'string' && /^\/(art|files)\//.test(value) ? `http://${host}${value}` : value,
    ),
  )
}
