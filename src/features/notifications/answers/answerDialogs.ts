import type { Answer } from '@protocol/agencies'
import type { AppNotification } from '@protocol/notifications'
import {
  respondBroadcasterContractChange,
  respondOwnerContractChange,
  respondToIncomingTransfer,
} from '@/features/agencies/agenciesApi'
import { reloadAgency } from '@/features/agencies/agencyQueries'
import { contractFailed } from '@/features/agencies/contractNotices'
import { contractWord } from '@/features/agencies/contracts'
import { reloadBroadcaster } from '@/features/agencies/reloadBroadcaster'
import { i18n } from '@/i18n/i18n'
import type { IconName } from '@/ui/Icon'
import { showAlert } from '@/ui/sheets/alertStore'
import { colors } from '@/ui/theme'
import { reloadNotifications, writeAnswer } from '../inbox/useNotificationList'
import { localizeNotif } from '../localizeNotif'
import { tellAnswer } from './givenAnswer'

/** What is being answered. A second tap on its row would ask and send again. */
const underWay = new Set<string>()

type Question = {
  notification: AppNotification
  /** Stands below its own words. */
  more?: string
  icon: IconName
  send: (answer: Answer) => Promise<unknown>
  /** The hub may lie open below, with the same question in it. */
  reloadHub: () => unknown
}

/** Yes, no, or later. */
function ask({ notification, more = '', icon, send, reloadHub }: Question): void {
  const { _id: id } = notification
  if (underWay.has(id)) return
  const answer = (response: Answer) => async () => {
    underWay.add(id)
    try {
      await send(response)
      writeAnswer(id, response)
      tellAnswer(notification, response)
    } catch (error) {
      contractFailed(error)
      reloadNotifications()
    } finally {
      underWay.delete(id)
      reloadHub()
    }
  }
  const { title, message } = localizeNotif(notification)
  showAlert({
    title,
    message: message + more,
    icon,
    iconColor: colors.primary,
    buttons: [
      { text: i18n.t('screens:notification.accept'), onPress: answer('accept') },
      { text: i18n.t('screens:notification.reject'), style: 'destructive', onPress: answer('reject') },
      { text: i18n.t('buttons.cancel'), style: 'cancel' },
    ],
  })
}

/** To the owner: a broadcaster asks to join. */
export function handleIncomingTransferTap(notification: AppNotification): void {
  const { transferId, contractType } = notification.data ?? {}
  ask({
    notification,
    more: contractType
      ? `\n\n${i18n.t('screens:agencyContract.chosenContract', { type: contractWord(String(contractType)) })}`
      : '',
    icon: 'swap-horizontal-outline',
    send: (answer) => respondToIncomingTransfer(String(transferId), answer),
    reloadHub: reloadAgency,
  })
}

/** The other side wants another contract. */
export function handleContractChangeTap(notification: AppNotification): void {
  const { i18nKey, data } = notification
  const isOwner = i18nKey === 'contractChangeRequestedByBroadcaster'
  ask({
    notification,
    icon: 'document-text-outline',
    send: (answer) =>
      isOwner
        ? respondOwnerContractChange(String(data?.broadcasterId), answer)
        : respondBroadcasterContractChange(answer),
    reloadHub: () => (isOwner ? reloadAgency() : reloadBroadcaster('dashboard')),
  })
}
