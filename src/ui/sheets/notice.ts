import type { ReactNode } from 'react'
import { i18n } from '@/i18n/i18n'
import type { IconName } from '../Icon'
import { colors } from '../theme'

export type AlertButton = { text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void }

/** For notices of a game that has colours of its own. Its chief button takes `iconColor`. */
export type NoticeSkin = { card: string; edge: string; quiet: string; words: string }

export type NoticeLook = { icon?: IconName; iconColor?: string; skin?: NoticeSkin }

export type AlertOptions = NoticeLook & {
  title: string
  message?: string
  buttons?: AlertButton[]
  /** Action of the "OK" that stands there when no `buttons` are given. */
  onClose?: () => void
}

export type ConfirmOptions = NoticeLook & {
  title: string
  message?: string
  cancelText?: string
  confirmText?: string
  confirmDestructive?: boolean
  onCancel?: () => void
  onConfirm?: () => void
}

/** How a notice comes and goes. */
export type Arrival = {
  /** It comes by itself, not from a press: people type on, and what they have asked for goes first. */
  isNews?: boolean
  /** When this ends, nobody needs it any more. */
  until?: AbortSignal
  /** It tells why a session has ended, so its end takes everything away but this. */
  outlivesSession?: boolean
}

/** A notice as it is drawn. */
export type Notice = {
  title: string
  message?: string
  icon?: IconName
  /** In place of the icon. */
  art?: ReactNode
  /** Below the message. */
  more?: ReactNode
  iconColor: string
  skin?: NoticeSkin
  buttons: AlertButton[]
  /** It went away without a press. */
  onUnanswered?: () => void
} & Arrival

export function alertNotice({
  icon = 'information-circle-outline',
  iconColor = colors.primary,
  onClose,
  buttons = [{ text: i18n.t('buttons.ok'), onPress: onClose }],
  ...words
}: AlertOptions): Notice {
  return { title: words.title, message: words.message, skin: words.skin, icon, iconColor, buttons }
}

export function confirmNotice({
  icon = 'alert-circle-outline',
  iconColor = colors.warning,
  cancelText = i18n.t('buttons.cancel'),
  confirmText = i18n.t('buttons.confirm'),
  ...question
}: ConfirmOptions): Notice {
  const style = question.confirmDestructive ? 'destructive' : 'default'
  return {
    title: question.title,
    message: question.message,
    icon,
    iconColor,
    skin: question.skin,
    buttons: [
      { text: cancelText, style: 'cancel', onPress: question.onCancel },
      { text: confirmText, style, onPress: question.onConfirm },
    ],
  }
}
