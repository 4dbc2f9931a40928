import { Alert, type AlertButton, I18nManager, Platform } from 'react-native'
import { closeApp } from './screen/closeApp'

/** Languages whose pages are laid out from right to left. None: in Arabic too, only the texts turn. */
const fromTheRight: readonly string[] = []

export const isRTL = (language: string): boolean => fromTheRight.includes(language)

/** Lays pages out as the language asks. `changed`: it will be so from the next start on. Browsers never change. */
export function applyRTLForLanguage(language: string): { changed: boolean } {
  const isWanted = isRTL(language)
  // How the app has started. In browsers, the plain field of this name is missing.
  if (I18nManager.getConstants().isRTL === isWanted) return { changed: false }
  try {
    I18nManager.allowRTL(isWanted)
    I18nManager.forceRTL(isWanted)
    return { changed: true }
  } catch {
    return { changed: false }
  }
}

type RestartTexts = { title: string; message: string; later: string; close: string; ok: string }

/** The system's own question. Only Android lets an app close itself. */
export function askToRestart({ title, message, later, close, ok }: RestartTexts): void {
  const choice: AlertButton[] = [
    { text: later, style: 'cancel' },
    { text: close, onPress: closeApp },
  ]
  Alert.alert(title, message, Platform.OS === 'android' ? choice : [{ text: ok }])
}
