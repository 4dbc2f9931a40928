import { authEvents, banEvents } from '@/core/buses'
import type { PlainRouteName } from '@/core/pages/routes'
import { i18n } from '@/i18n/i18n'
import { inWords } from '@/ui/sheets/codeSentences'
import { dialog } from '@/ui/sheets/dialog'

type App = { exitRoom: () => void; resetTo: (route: PlainRouteName) => void }

const bans = {
  DEVICE_BANNED: { title: 'components:ban.deviceTitle', next: 'DeviceBanned' },
  ACCOUNT_BANNED: { title: 'components:ban.accountTitle', next: 'Login' },
} as const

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

    authEvents.on('SESSION_ENDED', () => {
      dialog.tell({
        title: i18n.t('components:session.endedTitle'),
        message: i18n.t('components:session.endedMessage'),
      })
    }),

    banEvents.on('BAN_DETECTED', async ({ type, message }) => {
      if (type === 'SESSION_REPLACED') {
        if (Date.now() - replacedAt < REPEAT_MS) return
        replacedAt = Date.now()
        exitRoom()
        resetTo('Login')
        dialog.tell({
          title: i18n.t('components:session.replacedTitle'),
          message: i18n.t('components:session.replacedMessage'),
          icon: 'phone-portrait-outline',
          iconColor: '#f59e0b',
        })
        return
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
