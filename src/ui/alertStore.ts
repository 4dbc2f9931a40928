import { create } from 'zustand'
import type { IconName } from './Icon'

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

export const useAlertStore = create<{ visible: boolean; options: AlertOptions }>(() => ({
  visible: false,
  options: { title: '', buttons: [] },
}))

export function showAlert(_options: AlertOptions): void {}
export function showConfirm(_options: ConfirmOptions): void {}
export function dismissAlert(): void {}
