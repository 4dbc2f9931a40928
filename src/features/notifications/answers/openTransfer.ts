import type { AppNotification } from '@protocol/notifications'
import { askOnSheet } from '@/ui/sheets/askOnSheet'
import { readNotification } from '../inbox/notificationPages'
import { handleIncomingTransferTap } from './answerDialogs'

/** To an owner: a broadcaster wants to join the agency, or to leave it. */
export function openTransfer(record: Partial<AppNotification>): void {
  const notification = readNotification(record)
  if (!notification) return
  if (notification.data?.incoming === true) handleIncomingTransferTap(notification)
  else askOnSheet<AppNotification, never>(async () => (await import('./TransferSheet')).TransferSheet, notification)
}
