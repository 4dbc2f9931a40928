import { createContext, type ReactNode, useContext } from 'react'
import { BelowTopWindow, TopWindow } from '@/platform/screen/TopWindow'
import { LineBoundary } from '../lists/LineBoundary'
import { AlertCard } from './AlertCard'
import { closeNotice, dismissAlert, showAlert, showConfirm, useAlertStore } from './alertStore'

const operations = { showAlert, showConfirm, dismissAlert }
const AlertContext = createContext<typeof operations | null>(null)

/** Draws the app's one modal notice. */
export function AlertProvider({ children }: { children: ReactNode }) {
  const isOpen = useAlertStore(({ phase }) => phase !== 'hidden')
  return (
    <AlertContext value={operations}>
      <BelowTopWindow isCovered={isOpen}>{children}</BelowTopWindow>
      <AlertWindow />
    </AlertContext>
  )
}

function AlertWindow() {
  const { phase, notice } = useAlertStore()
  if (phase === 'hidden') return null
  return (
    <LineBoundary onFail={() => closeNotice()}>
      <TopWindow label={notice.title} isNews={notice.isNews} onClose={() => closeNotice()}>
        <AlertCard notice={notice} isOpen={phase === 'open'} onPress={closeNotice} />
      </TopWindow>
    </LineBoundary>
  )
}

/** Notices with callbacks. Where a promise is handier, take `dialog`. */
export function useAlert(): typeof operations {
  const alert = useContext(AlertContext)
  if (!alert) throw new Error('useAlert must be used inside <AlertProvider>')
  return alert
}
