import { StackActions } from '@react-navigation/native'
import { isLost } from '@/core/calls/requestKeys'
import { navigationRef } from '@/core/pages/navigation'
import { serverNow } from '@/core/serverClock'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useSpend } from '@/features/wallet/useSpend'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { getPartyList } from '../partiesApi'
import { errorText, fmtCoins, partyErrorCode } from '../partyTexts'
import { dropDraft, isLocked, requestIn, sendRequest, showStep, usePartyDraft } from './partyDraft'
import { type FormRules, isSameParty, problemText, startProblem } from './partyForm'

const t = i18n.bind('liveRoom')

/** What the form's last button does. When no try was answered, the next press sends the same party again. */
export function usePublishing(rules: FormRules, reload: () => unknown): () => void {
  const { run } = useSpend({
    what: 'party',
    send: sendRequest,
    short: ({ required, available }) => ({
      title: t('partySquare.insufficientTitle'),
      message: t('partySquare.err.INSUFFICIENT_BALANCE', {
        required: fmtCoins(required),
        available: fmtCoins(available),
      }),
      icon: 'wallet-outline',
      yes: t('partySquare.recharge'),
      no: t('partySquare.cancel'),
      isNews: !isFormInFront(),
    }),
    done: showPublished,
    failed(error) {
      if (isLost(error)) usePartyDraft.setState({ state: 'unanswered' })
      const code = partyErrorCode(error)
      const message = errorText(t, error, rules)
      tellWrong(message, 'alert-circle-outline')
      if (detailCodes.includes(code)) showStep(1)
      if (code === 'DISABLED') reload()
    },
  })

  return () => {
    const draft = usePartyDraft.getState()
    const problem = isLocked(draft) ? null : startProblem(draft.startAt, serverNow(), rules)
    if (problem) {
      tellWrong(problemText(t, problem, rules), 'time-outline')
      return showStep(1)
    }
    const request = requestIn(draft, rules)
    if (request) void run(request)
  }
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
    const { _fromRoom } = (params ?? {}) as { _fromRoom?: boolean }
    const square = { tab: 'mine', ...(_fromRoom && { _fromRoom }) }
    usePartyDraft.setState({ state: 'published' })
    navigationRef.dispatch(StackActions.popTo('PartySquare', square, { merge: true }))
  } else dropDraft()

  const [title, message] = [t('partySquare.publishedTitle'), t('partySquare.publishedMsg')]
  void dialog.tell({ title, message, ok: t('partySquare.ok'), icon: 'checkmark-circle-outline', isNews })
}

/** For those who left before they knew whether their party had arrived: the list of their parties tells. */
export async function settleRequest(): Promise<void> {
  const { state, request } = usePartyDraft.getState()
  if (state !== 'unanswered' || !request) return
  const mine = await getPartyList('mine')
  if (mine?.items?.some((party) => isSameParty(request.party, party))) showPublished()
  else usePartyDraft.setState({ state: 'written', request: null })
}
