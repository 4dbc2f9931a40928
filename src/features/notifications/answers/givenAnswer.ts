import type { Answer } from '@protocol/agencies'
import type { AppNotification } from '@protocol/notifications'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { answerLooks } from './answerLooks'

/** What somebody has said already to what an agency or its broadcaster asks there. It may have been in the hub. */
export function givenAnswer({ type, data }: AppNotification): Answer | undefined {
  const answer = type === 'agency_invitation' ? data?.answer : undefined
  return answer === 'accept' || answer === 'reject' ? answer : undefined
}

/** What their word has done: said once they have given it, and whenever they come back to the question. */
export function tellAnswer({ data }: AppNotification, answer: Answer): void {
  const t = i18n.bind('screens')
  const isYes = answer === 'accept'
  const [title, message] = data?.contractChange
    ? [t('agencyContract.myContract'), t(isYes ? 'agencyContract.changeAccepted' : 'agencyContract.changeRejected')]
    : [t(isYes ? 'notification.transferAccepted' : 'notification.transferRejected'), t(ofMove(data, isYes))]
  dialog.tell({
    title,
    message,
    ...(isYes ? answerLooks.accept : { ...answerLooks.reject, iconColor: colors.textMuted }),
  })
}

/** Whoever lets somebody go hears of the next step, whoever lets them in of the last one. */
function ofMove(data: AppNotification['data'], isYes: boolean) {
  if (data?.incoming === true) return isYes ? 'agencyContract.incomingAccepted' : 'agencyContract.incomingRejected'
  return isYes ? 'notification.forwardedToAdmin' : 'notification.transferCancelled'
}
