import { useState } from 'react'
import { FormField } from '@/ui/forms/FormField'
import { useWrongField } from '@/ui/forms/useWrongField'
import { RequestSheet } from './RequestSheet'

type DataExportSheetProps = { visible: boolean; onClose: () => void; onSend: (email: string) => void }

/** Asks where the data shall be sent, for accounts without an address. It serves this one request. */
export function DataExportSheet({ visible, onClose, onSend }: DataExportSheetProps) {
  const [email, setEmail] = useState('')
  const { tellWrong, errorOf } = useWrongField({ email })

  function submit() {
    const address = email.trim()
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(address)) {
      const message = 'Please enter a valid email address.'
      return tellWrong('email', { title: 'Invalid Email', message, icon: 'mail-outline' })
    }
    onClose()
    onSend(address)
  }

  return (
    <RequestSheet
      visible={visible}
      onClose={onClose}
      onClosed={() => setEmail('')}
      icon="mail-outline"
      title="Enter Your Email"
      message="No email is linked to your account. Enter the email address where you want to receive your data export."
      canSend={email.trim() !== ''}
      onSend={submit}
    >
      <FormField
        kind="email"
        placeholder="name@example.com"
        value={email}
        error={errorOf('email')}
        onChange={setEmail}
        onSubmit={submit}
      />
    </RequestSheet>
  )
}
