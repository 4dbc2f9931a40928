import { createContext, type ReactNode, useContext } from 'react'
import { dismissAlert, showAlert, showConfirm } from './alertStore'

const operations = { showAlert, showConfirm, dismissAlert }
const AlertContext = createContext<typeof operations | null>(null)

/** Draws the app's one modal notice. */
export function AlertProvider({ children }: { children: ReactNode }) {
  return <AlertContext value={operations}>{children}</AlertContext>
}

/** Notices with callbacks. Where a promise is handier, take `dialog`. */
export function useAlert(): typeof operations {
  const alert = useContext(AlertContext)
  if (!alert) throw new Error('useAlert must be used inside <AlertProvider>')
  return alert
}
