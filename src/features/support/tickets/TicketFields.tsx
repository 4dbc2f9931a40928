import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { FormSection } from '@/ui/forms/FormSection'
import { PhotoPicks } from '@/ui/forms/PhotoPicks'
import { RadioTiles } from '@/ui/forms/RadioTiles'
import { useAddPhotos } from '@/ui/forms/useAddPhotos'
import { colors } from '@/ui/theme'
import { changeDraft, NEW_TICKET, type TicketDraft, useTicketDraft } from './ticketDrafts'
import { useTicketPhotos } from './useTicketPhotos'

const change = (part: Partial<TicketDraft>) => changeDraft(NEW_TICKET, part)

export function TicketFields({ errorOf }: { errorOf: (field: keyof TicketDraft) => string | undefined }) {
  const t = useText('screens')
  const { subject, message, category, priority, state } = useTicketDraft(NEW_TICKET)
  const disabled = state === 'sending'

  return (
    <>
      <FormSection title={t('createTicket.subject')} isRequired>
        <FormField
          placeholder={t('createTicket.subjectPlaceholder')}
          value={subject}
          max={100}
          error={errorOf('subject')}
          disabled={disabled}
          onChange={(text) => change({ subject: text })}
        />
      </FormSection>
      <FormSection title={t('createTicket.category')} isRequired>
        <RadioTiles
          isWrapped
          label={t('createTicket.category')}
          items={[
            { value: 'technical', label: t('createTicket.categoryTechnical'), icon: 'bug-outline' },
            { value: 'billing', label: t('createTicket.categoryBilling'), icon: 'card-outline' },
            { value: 'feature', label: t('createTicket.categoryFeature'), icon: 'bulb-outline' },
            { value: 'account', label: t('createTicket.categoryAccount'), icon: 'person-outline' },
            { value: 'other', label: t('createTicket.categoryOther'), icon: 'help-circle-outline' },
          ]}
          value={category}
          disabled={disabled}
          onChange={(chosen) => change({ category: chosen })}
        />
      </FormSection>
      <FormSection title={t('createTicket.priority')} isRequired>
        <RadioTiles
          label={t('createTicket.priority')}
          items={priorities.map((item) => ({ ...item, label: t(`support.priority.${item.value}`) }))}
          value={priority}
          disabled={disabled}
          onChange={(chosen) => change({ priority: chosen })}
        />
      </FormSection>
      <FormSection title={t('createTicket.message')} isRequired>
        <FormField
          kind="lines"
          placeholder={t('createTicket.messagePlaceholder')}
          value={message}
          error={errorOf('message')}
          disabled={disabled}
          onChange={(text) => change({ message: text })}
        />
      </FormSection>
      <FormSection title={t('createTicket.attachments')} hint={t('createTicket.attachHint')}>
        <Attachments disabled={disabled} />
      </FormSection>
    </>
  )
}

const priorities = [
  { value: 'low', color: colors.success },
  { value: 'medium', color: colors.warning },
  { value: 'high', color: colors.error },
] as const

function Attachments({ disabled }: { disabled: boolean }) {
  const t = useText('screens')
  const picking = useTicketPhotos(NEW_TICKET)
  const { run, busy } = useAddPhotos(picking)
  if (picking.files.length > 0) return <PhotoPicks {...picking} disabled={disabled} />
  return (
    <Button
      kind="outline"
      icon="image-outline"
      label={t('createTicket.addImages')}
      busy={busy}
      disabled={disabled}
      onPress={run}
    />
  )
}
