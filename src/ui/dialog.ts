import type { IconName } from './Icon'

type Look = { icon?: IconName; iconColor?: string }

/** Notices and questions from anywhere, also outside widgets. Every way of closing gives an answer. */
export const dialog = {
  /** "No", the back action and a newer notice all give false. */
  async ask(
    _question: { title: string; message?: string; yes?: string; no?: string; danger?: boolean } & Look,
  ): Promise<boolean> {
    return false
  },

  async tell(_notice: { title: string; message?: string; tone?: 'info' | 'success' | 'warning' | 'error' } & Look) {},

  /** Says what went wrong; nothing when the caller gave up or the session ended. */
  async fail(
    _error: unknown,
    _options: { title?: string; texts?: Record<string, string>; fallback?: string } & Look = {},
  ) {},

  async choose<Key extends string>(_question: {
    title: string
    options: readonly { key: Key; label: string; icon?: IconName; danger?: boolean }[]
    search?: boolean
  }): Promise<Key | null> {
    return null
  },

  /** Stays open, showing the failure, until `submit` went through. */
  async prompt(_question: {
    title: string
    message?: string
    placeholder?: string
    value?: string
    max?: number
    secure?: boolean
    submit: (text: string) => unknown
  }): Promise<string | null> {
    return null
  },
}
