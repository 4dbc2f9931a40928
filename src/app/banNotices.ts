import { authEvents, banEvents } from '@/core/buses'
import type { PlainRouteName } from '@/core/pages/routes'
import { i18n } from '@/i18n/i18n'
import { kv } from '@/platform/storage/kv'
import { inWords } from '@/ui/sheets/codeSentences'
import { dialog } from '@/ui/sheets/dialog'

type App = { exitRoom: () => void; resetTo: (route: PlainRouteName) => void }

const bans = {
  DEVICE_BANNED: { title: 'components:ban.deviceTitle', next: 'DeviceBanned' },
  ACCOUNT_BANNED: { title: 'components:ban.accountTitle', next: 'Login' },
} as const

const ends = {
  ended: { title: 'components:session.endedTitle', message: 'components:session.endedMessage' },
  replaced: {
    title: 'components:session.replacedTitle',
    message: 'components:session.replacedMessage',
    icon: 'phone-portrait-outline',
    iconColor: '#f59e0b',
  },
} as const

/** Why a session has ended by itself, until somebody has read it: other windows and the next start tell it too. */
const UNREAD_END = 'unreadSessionEnd'

async function tellEnd(end: keyof typeof ends): Promise<void> {
  const { title, message, ...look } = ends[end]
  kv.set({ [UNREAD_END]: end }).catch(() => {})
  await dialog.tell({ title: i18n.t(title), message: i18n.t(message), ...look })
  await kv.remove(UNREAD_END).catch(() => {})
}

export async function tellUnreadEnd(): Promise<void> {
  const end = await kv.get(UNREAD_END).catch(() => null)
  if (end === 'ended' || end === 'replaced') await tellEnd(end)
}

/** Staff may write "SPAM", which is no code. */
const reasonOf = (message: string) => inWords(message) || (message in bans ? '' : message)

/** One replacement can be reported several times: by each refused call, and by the connection. */
const REPEAT_MS = 15000

/** Leads out of any room and out of the pages, with an explanation, until `off` is called. */
export function watchBans({ exitRoom, resetTo }: App): () => void {
  let replacedAt = 0
  let told: { type: keyof typeof bans; instead: AbortController } | undefined

  const offs = [
    // Whoever signs in now may be replaced in turn.
    authEvents.on('AUTH_LOGIN', () => {
      replacedAt = 0
    }),

    authEvents.on('SESSION_ENDED', () => void tellEnd('ended')),

    banEvents.on('BAN_DETECTED', async ({ type, message }) => {
      if (type === 'SESSION_REPLACED') {
        if (Date.now() - replacedAt < REPEAT_MS) return
        replacedAt = Date.now()
        exitRoom()
        resetTo('Login')
        return tellEnd('replaced')
      }

      exitRoom()
      // Every call that is refused from now on tells of the ban anew, but only the first news says why.
      if (told?.type === type) return
      told?.instead.abort()
      const ban = { type, instead: new AbortController() }
      told = ban
      const { title, next } = bans[type]
      const look = { icon: 'ban-outline', iconColor: '#d32f2f' } as const
      const arrival = { outlivesSession: true, until: ban.instead.signal }
      await dialog.tell({ title: i18n.t(title), message: reasonOf(message), ...look, ...arrival })
      // Another ban has taken its place.
      if (ban !== told) return
      told = undefined
      resetTo(next)
    }),
  ]

  return () => {
    for (const off of offs) off()
  }
}
