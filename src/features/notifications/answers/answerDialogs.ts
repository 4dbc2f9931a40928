import type { Answer } from '@protocol/agencies'
import type { AppNotification } from '@protocol/notifications'
import { sendOnce } from '@/core/calls/sendOnce'
import {
  respondBroadcasterContractChange,
  respondOwnerContractChange,
  respondToIncomingTransfer,
} from '@/features/agencies/agenciesApi'
import { reloadAgency } from '@/features/agencies/agencyQueries'
import { contractFailed } from '@/features/agencies/contractNotices'
import { contractLabel } from '@/features/agencies/contracts'
import { reloadBroadcaster } from '@/features/agencies/reloadBroadcaster'
import { i18n } from '@/i18n/i18n'
import type { IconName } from '@/ui/Icon'
import { showAlert } from '@/ui/sheets/alertStore'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { answerLooks } from './answerLooks'

/** As the inbox shows them. */
type Texts = { title: string; message: string }

/** What is being answered. A second tap on its row would ask and send again. */
const underWay = new Set<string>()

type Question = Texts & {
  id: string
  icon: IconName
  send: (answer: Answer) => Promise<unknown>
  done: (answer: Answer) => void
  /** The hub may lie open below, with the same question in it. */
  reloadHub: () => unknown
}

/** Yes, no, or later. */
function ask({ id, icon, send, done, reloadHub, ...texts }: Question): void {
  if (underWay.has(id)) return
  const answer = (response: Answer) => async () => {
    underWay.add(id)
    try {
      await sendOnce(`${id} ${response}`, () => send(response))
      done(response)
    } catch (error) {
      contractFailed(error)
    } finally {
      underWay.delete(id)
      reloadHub()
    }
  }
  showAlert({
    ...texts,
    icon,
    iconColor: colors.primary,
    buttons: [
      { text: i18n.t('screens:notification.accept'), onPress: answer('accept') },
      { text: i18n.t('screens:notification.reject'), style: 'destructive', onPress: answer('reject') },
      { text: i18n.t('buttons.cancel'), style: 'cancel' },
    ],
  })
}

function tell(answer: Answer, title: string, message: string): void {
  const look = answer === 'accept' ? answerLooks.accept : { ...answerLooks.reject, iconColor: colors.textMuted }
  dialog.tell({ title, message, ...look })
}

/** To the owner: a broadcaster asks to join. */
export function handleIncomingTransferTap({ _id, data }: AppNotification, texts: Texts, onAnswered: () => void): void {
  const { transferId, contractType } = data ?? {}
  const chosen = contractType
    ? `\n\n${i18n.t('screens:agencyContract.chosenContract', { type: contractLabel(String(contractType)) })}`
    : ''
  ask({
    id: _id,
    title: texts.title,
    message: texts.message + chosen,
    icon: 'swap-horizontal-outline',
    send: (answer) => respondToIncomingTransfer(String(transferId), answer),
    done(answer) {
      onAnswered()
      const isAccepted = answer === 'accept'
      tell(
        answer,
        i18n.t(`screens:notification.${isAccepted ? 'transferAccepted' : 'transferRejected'}`),
        i18n.t(`screens:agencyContract.${isAccepted ? 'incomingAccepted' : 'incomingRejected'}`),
      )
    },
    reloadHub: reloadAgency,
  })
}

/** The other side wants another contract. */
export function handleContractChangeTap({ _id, i18nKey, data }: AppNotification, texts: Texts): void {
  const isOwner = i18nKey === 'contractChangeRequestedByBroadcaster'
  ask({
    id: _id,
    ...texts,
    icon: 'document-text-outline',
    send: (answer) =>
      isOwner
        ? respondOwnerContractChange(String(data?.broadcasterId), answer)
        : respondBroadcasterContractChange(answer),
    done: (answer) =>
      tell(
        answer,
        i18n.t('screens:agencyContract.myContract'),
        i18n.t(`screens:agencyContract.${answer === 'accept' ? 'changeAccepted' : 'changeRejected'}`),
      ),
    reloadHub: () => (isOwner ? reloadAgency() : reloadBroadcaster('dashboard')),
  })
}
