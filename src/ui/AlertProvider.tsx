import { createContext, type ReactNode, useContext } from 'react'
import { Modal } from 'react-native'
import { AlertCard } from './AlertCard'
import { closeNotice, dismissAlert, showAlert, showConfirm, useAlertStore } from './alertStore'

const operations = { showAlert, showConfirm, dismissAlert }
const AlertContext = createContext<typeof operations | null>(null)

/** Draws the app's one modal notice. */
export function AlertProvider({ children }: { children: ReactNode }) {
  return (
    <AlertContext value={operations}>
      {children}
      <AlertWindow />
    </AlertContext>
  )
}

/**
 * The platform's own modal window, above every layer of the app. In a browser it also takes Escape before
 * anything below hears of it.
 */
function AlertWindow() {
  const { phase, notice } = useAlertStore()
  // Made anew each time: a browser stacks these windows in the order in which they were made.
  if (phase === 'hidden') return null
  return (
    <Modal
      visible
      transparent
      animationType="none"
      statusBarTranslucent
      aria-label={notice.title}
      onRequestClose={() => closeNotice()}
    >
      <AlertCard notice={notice} isOpen={phase === 'open'} onPress={closeNotice} />
    </Modal>
  )
}

/** Notices with callbacks. Where a promise is handier, take `dialog`. */
export function useAlert(): typeof operations {
  const alert = useContext(AlertContext)
  if (!alert) throw new Error('useAlert must be used inside <AlertProvider>')
  return alert
}
