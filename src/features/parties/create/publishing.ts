import { StackActions } from '@react-navigation/native'
import { grouped } from '@/core/numbers'
import { navigationRef } from '@/core/pages/navigation'
import { serverNow } from '@/core/serverClock'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useSpend } from '@/features/wallet/useSpend'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { type NewParty, publishParty } from '../partiesApi'
import { errorText, partyErrorCode } from '../partyTexts'
import { dropDraft, isLocked, markDraft, partyIn, showStep, usePartyDraft } from './partyDraft'
import { type FormRules, problemText, startProblem } from './partyForm'

const t = i18n.bind('liveRoom')

/** What the form's last button does. */
export function usePublishing(rules: FormRules, reload: () => unknown) {
  const { run, busy } = useSpend({
    what: 'party',
    price: ({ type }: NewParty) => rules.types.find(({ key }) => key === type)?.fee,
    async send(party) {
      markDraft('sending')
      return { newBalance: (await publishParty(party))?.balance }
    },
    short({ required, available }) {
      markDraft('written')
      return {
        title: t('partySquare.insufficientTitle'),
        message: t('partySquare.err.INSUFFICIENT_BALANCE', {
          required: grouped(required),
          available: grouped(available),
        }),
        icon: 'wallet-outline',
        yes: t('partySquare.recharge'),
        no: t('partySquare.cancel'),
        isNews: !isFormInFront(),
      }
    },
    done: showPublished,
    failed(error) {
      markDraft('written')
      const code = partyErrorCode(error)
      tellWrong(errorText(t, error, rules), 'alert-circle-outline')
      if (detailCodes.includes(code)) showStep(1)
      if (code === 'DISABLED') reload()
    },
  })

  function publish() {
    const draft = usePartyDraft.getState()
    const problem = isLocked(draft) ? null : startProblem(draft.startAt, serverNow(), rules)
    if (problem) {
      tellWrong(problemText(t, problem, rules), 'time-outline')
      return showStep(1)
    }
    const party = partyIn(draft, rules)
    if (party) void run(party)
  }
  return { publish, busy }
}

/** What is wrong stands on the first page. */
const detailCodes = [
  'START_TOO_SOON',
  'START_TOO_LATE',
  'BAD_START',
  'BAD_TOPIC',
  'BAD_DESCRIPTION',
  'BAD_TYPE',
  'BAD_DURATION',
]

const tellWrong = (message: string, icon: 'alert-circle-outline' | 'time-outline') =>
  dialog.tell({ title: t('partySquare.errorTitle'), message, tone: 'error', icon, isNews: !isFormInFront() })

/** Whoever has gone elsewhere may be busy there. */
function isFormInFront(): boolean {
  const { isRoomActive, isMinimized } = useRoomVisit.getState()
  return !(isRoomActive && !isMinimized) && navigationRef.getCurrentRoute()?.name === 'PartyCreate'
}

/** Their parties take the place of the form, unless they have left it. */
function showPublished(): void {
  const isNews = !isFormInFront()
  const { name, params } = navigationRef.getCurrentRoute() ?? {}
  if (name === 'PartyCreate') {
    // From there, too, back leads into the room.
    const { _fromRoom } = (params ?? {}) as { _fromRoom?: number }
    const square = { tab: 'mine', ...(_fromRoom && { _fromRoom }) }
    markDraft('published')
    navigationRef.dispatch(StackActions.popTo('PartySquare', square, { merge: true }))
  } else dropDraft()

  const [title, message] = [t('partySquare.publishedTitle'), t('partySquare.publishedMsg')]
  void dialog.tell({ title, message, ok: t('partySquare.ok'), icon: 'checkmark-circle-outline', isNews })
}
