import { isRecord } from '../records'

const REDACTED = '[REDACTED]'

const secretKey =
  /token|password|passwd|secret|apikey|api_key|authorization|cookie|session|phone|email|tckn|ssn|cpf|creditcard|cardnumber|cvv|cvc/i
const bearerToken = /^Bearer\s+[\w.-]{10}/i

/** Makes a record safe to send: no secrets, no personal data, no endless texts, lists or depths. */
export function sanitizeContext(context: unknown): Record<string, unknown> | undefined {
  return isRecord(context) ? (sanitize(context, 0) as Record<string, unknown>) : undefined
}

function sanitize(value: unknown, depth: number): unknown {
  if (value === undefined || value === null) return value
  if (depth > 4) return '[TRUNCATED]'
  switch (typeof value) {
    case 'string':
      if (bearerToken.test(value)) return REDACTED
      return value.length > 500 ? `${value.slice(0, 500)}…` : value
    case 'number':
    case 'boolean':
      return value
    case 'object':
      if (Array.isArray(value)) return value.slice(0, 50).map((item) => sanitize(item, depth + 1))
      return Object.fromEntries(
        Object.entries(value).map(([key, inner]) => [key, secretKey.test(key) ? REDACTED : sanitize(inner, depth + 1)]),
      )
  }
}
