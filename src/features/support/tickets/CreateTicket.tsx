import { useNavigation, useRoute } from '@react-navigation/native'
import { useEffect } from 'react'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormPage } from '@/ui/forms/FormPage'
import { useWrongField } from '@/ui/forms/useWrongField'
import { Screen } from '@/ui/Screen'
import { dialog } from '@/ui/sheets/dialog'
import { TicketFields } from './TicketFields'
import { draftOf, NEW_TICKET, openNewTicket, sendDraft, useTicketDraft } from './ticketDrafts'
import { createTicket } from './ticketsApi'

/** What support should know, in writing and with photos. */
export function CreateTicket() {
  const t = useText('screens')
  const { subject = '' } = (useRoute().params as RouteParams['CreateTicket']) ?? {}
  const { state } = useTicketDraft(NEW_TICKET)
  const { submit, errorOf } = useSubmit()
  useEffect(() => openNewTicket(subject), [subject])

  return (
    <Screen title={t(subject === 'Feedback' ? 'settings.feedback' : 'createTicket.title')}>
      <FormPage
        foot={
          <Button
            icon="send"
            label={t('createTicket.submit')}
            busy={state === 'sending'}
            disabled={state === 'picking'}
            onPress={submit}
          />
        }
      >
        <TicketFields errorOf={errorOf} />
      </FormPage>
    </Screen>
  )
}

function useSubmit() {
  const t = useText('screens')
  const navigation = useNavigation()
  const draft = useTicketDraft(NEW_TICKET)
  const { tellWrong, errorOf } = useWrongField(draft)

  async function submit() {
    // Of two quick taps the second comes before the button rests.
    if (draftOf(NEW_TICKET).state !== 'written') return
    const missing = (['subject', 'message'] as const).find((field) => !draft[field].trim())
    const title = t('createTicket.error')
    const icon = 'alert-circle-outline'
    if (missing) return tellWrong(missing, { title, message: t(`createTicket.${missing}Required`), icon })

    // By the time of the answer people may be anywhere, so these come as news.
    try {
      await sendDraft(NEW_TICKET, ({ photos, ...words }) =>
        createTicket({ ...words, subject: words.subject.trim(), message: words.message.trim() }, photos),
      )
    } catch (error) {
      return dialog.fail(error, { title, icon, fallback: t('createTicket.createFailed'), isNews: true })
    }
    if (navigation.isFocused()) navigation.goBack()
    return dialog.tell({
      title: t('createTicket.success'),
      message: t('createTicket.createSuccess'),
      ok: t('createTicket.ok'),
      tone: 'success',
      isNews: true,
    })
  }
  return { submit, errorOf }
}
