import { useState } from 'react'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { useWrongField } from '@/ui/forms/useWrongField'
import { RequestSheet } from './RequestSheet'

type DataExportSheetProps = { visible: boolean; onClose: () => void; onSend: (email: string) => void }

/** Asks where the data shall be sent, for accounts without an address. It serves this one request. */
export function DataExportSheet({ visible, onClose, onSend }: DataExportSheetProps) {
  const t = useText('screens')
  const [email, setEmail] = useState('')
  const { tellWrong, errorOf } = useWrongField({ email })

  function submit() {
    const address = email.trim()
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(address)) {
      const [title, message] = [t('requests.wrongEmail'), t('requests.wrongEmailMessage')]
      return tellWrong('email', { title, message, icon: 'mail-outline' })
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
      title={t('requests.email')}
      message={t('requests.emailMessage')}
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
