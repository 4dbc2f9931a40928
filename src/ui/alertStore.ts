import { create } from 'zustand'
import { waitForNativePresentationIdle, waitForWindowGone } from '@/platform/presentation'
import type { IconName } from './Icon'
import { colors } from './theme'

export type AlertButton = { text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void }

export type AlertOptions = {
  title: string
  message?: string
  icon?: IconName
  iconColor?: string
  buttons?: AlertButton[]
  /** Action of the "OK" that stands there when no `buttons` are given. */
  onClose?: () => void
}

export type ConfirmOptions = {
  title: string
  message?: string
  icon?: IconName
  iconColor?: string
  cancelText?: string
  confirmText?: string
  confirmDestructive?: boolean
  onCancel?: () => void
  onConfirm?: () => void
}

/** A notice as it is drawn. */
export type Notice = {
  title: string
  message?: string
  icon?: IconName
  iconColor: string
  buttons: AlertButton[]
  /** It went away without a press: by the back action, or because another notice took its place. */
  onUnanswered?: () => void
}

type AlertState = { phase: 'hidden' | 'open' | 'closing'; notice: Notice }

export const CLOSING_MS = 140

/** One notice at a time, without a queue. */
export const useAlertStore = create<AlertState>(() => ({
  phase: 'hidden',
  notice: { title: '', iconColor: colors.warning, buttons: [] },
}))

export function alertNotice({
  icon = 'information-circle-outline',
  iconColor = colors.primary,
  onClose,
  buttons = [{ text: 'OK', onPress: onClose }],
  ...words
}: AlertOptions): Notice {
  return { title: words.title, message: words.message, icon, iconColor, buttons }
}

export function confirmNotice({
  icon = 'alert-circle-outline',
  iconColor = colors.warning,
  cancelText = 'Cancel',
  confirmText = 'Confirm',
  ...question
}: ConfirmOptions): Notice {
  const style = question.confirmDestructive ? 'destructive' : 'default'
  return {
    title: question.title,
    message: question.message,
    icon,
    iconColor,
    buttons: [
      { text: cancelText, style: 'cancel', onPress: question.onCancel },
      { text: confirmText, style, onPress: question.onConfirm },
    ],
  }
}

/** Shows the notice, in place of the one that is there. */
export async function showNotice(notice: Notice): Promise<void> {
  await waitForNativePresentationIdle()
  const earlier = useAlertStore.getState()
  useAlertStore.setState({ phase: 'open', notice })
  if (earlier.phase === 'open') earlier.notice.onUnanswered?.()
}

/**
 * Fades the notice out, then runs what follows: the pressed button's action, else `onUnanswered`.
 * Presses that arrive while it fades do nothing.
 */
export function closeNotice(next = useAlertStore.getState().notice.onUnanswered): void {
  const { phase, notice } = useAlertStore.getState()
  if (phase !== 'open') return
  useAlertStore.setState({ phase: 'closing' })

  setTimeout(async () => {
    // A notice that was asked for meanwhile stays.
    if (useAlertStore.getState().notice === notice) useAlertStore.setState({ phase: 'hidden' })
    await waitForWindowGone()
    next?.()
  }, CLOSING_MS)
}

export function showAlert(options: AlertOptions): void {
  showNotice(alertNotice(options))
}

export function showConfirm(options: ConfirmOptions): void {
  showNotice(confirmNotice(options))
}

/** Takes the notice away without any of its actions. */
export async function dismissAlert(): Promise<void> {
  // Showing waits too: in this order a notice shown and dismissed in one breath is gone.
  await waitForNativePresentationIdle()
  closeNotice()
}
