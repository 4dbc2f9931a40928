import { notif } from '@/i18n/en/screens.json'

type Params = Record<string, string | number>

/** All pairs of title and message that apps have in their language. */
export const textKeys = Object.keys(notif) as (keyof typeof notif)[]

const pairOf = (key: string): { title: string; message: string } | undefined => notif[key as keyof typeof notif]

/** The same in English, for apps and pages that read the notification itself. */
export function ownWords(key: string | undefined, params: Params): { title: string; message: string } {
  const fill = (text = '') => text.replace(/{{(\w+)}}/g, (_marker, name) => String(params[name] ?? ''))
  const { title, message } = pairOf(key ?? '') ?? {}
  return { title: fill(title), message: fill(message) }
}

const sampleParams: Params = {
  agency: 'Yıldız Ajansı',
  amount: 500,
  code: 'YV-2048',
  coins: 4000,
  commission: 50,
  count: 10,
  days: 7,
  dealer: 'Burak',
  from: 'Ay Ajansı',
  item: 'Comet',
  level: 6,
  newOwner: 'Emre',
  notes: '',
  owner: 'Zeynep',
  qty: 3,
  reason: 'Incomplete details',
  role: 'broadcaster',
  to: 'Yıldız Ajansı',
  type: 'frame',
}

/** Something for every marker of a text but the sender's name, which apps know. */
export function sampleParamsOf(key: string): Params {
  const { title = '', message = '' } = pairOf(key) ?? {}
  const wanted = Object.entries(sampleParams).filter(([name]) => `${title} ${message}`.includes(`{{${name}}}`))
  return { ...Object.fromEntries(wanted), ...(key.startsWith('contractChange') && { to: 'free' }) }
}
