import { useState } from 'react'
import { textIn } from '@/core/records'
import { useSessionUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { useWrongField } from '@/ui/forms/useWrongField'
import { dialog } from '@/ui/sheets/dialog'
import { deletionStep, isSameName } from './accountRequests'
import { RequestSheet } from './RequestSheet'
import { requestAccountDelete } from './requestsApi'
import { useRequest } from './useOpenRequests'

const empty = { username: '', reason: '', feedback: '' }

/** Asks for the deletion of the account. Whoever does so has to type their username. */
export function DeleteAccountSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const t = useText('screens')
  const username = useSessionUser((user) => textIn(user, 'username') ?? textIn(user, 'userName') ?? '')
  const email = useSessionUser((user) => textIn(user, 'email') ?? '')
  const [form, setForm] = useState(empty)
  const { tellWrong, errorOf } = useWrongField(form)

  const sending = useRequest({
    send: () => requestAccountDelete(email, form.reason.trim(), form.feedback.trim()),
    isTaken: ({ deletion }) => deletionStep(deletion) === 'withdraw',
    done() {
      onClose()
      dialog.tell({ title: t('requests.submitted'), message: t('requests.deletionSubmitted'), tone: 'success' })
    },
    failed: (error) =>
      dialog.fail(error, {
        title: t('settings.deleteAccountTitle'),
        fallback: t('settings.deleteAccountError'),
        icon: 'alert-circle-outline',
      }),
  })

  function submit() {
    if (isSameName(form.username, username)) return sending.run()
    const [title, message] = [t('settings.deleteAccountWrongUsername'), t('settings.deleteAccountWrongUsernameMsg')]
    return tellWrong('username', { title, message, icon: 'person-outline' })
  }

  const field = (name: keyof typeof empty) => ({
    value: form[name],
    disabled: sending.busy,
    onChange: (text: string) => setForm((now) => ({ ...now, [name]: text })),
  })

  return (
    <RequestSheet
      visible={visible}
      onClose={onClose}
      onClosed={() => setForm(empty)}
      busy={sending.busy}
      icon="trash-outline"
      isDanger
      title={t('settings.deleteAccountTitle')}
      message={t('settings.deleteAccountMessage')}
      canSend={form.username.trim() !== '' && form.reason.trim() !== ''}
      onSend={submit}
    >
      <FormField
        {...field('username')}
        kind="username"
        placeholder={t('settings.deleteAccountUsernamePlaceholder')}
        error={errorOf('username')}
      />
      <FormField {...field('reason')} kind="lines" placeholder={t('requests.reason')} />
      <FormField {...field('feedback')} kind="lines" placeholder={t('requests.feedback')} />
    </RequestSheet>
  )
}
