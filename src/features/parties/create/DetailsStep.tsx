import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { FormPage } from '@/ui/forms/FormPage'
import { FormSection } from '@/ui/forms/FormSection'
import { RadioTiles } from '@/ui/forms/RadioTiles'
import { changeDraft, isLocked, showStep, usePartyDraft } from './partyDraft'
import { type FormRules, hasDetails, hoursIn } from './partyForm'
import { StartField } from './StartField'
import { TypeRows } from './TypeRows'

const TEN_SECONDS = 10_000

/** What is going to happen, when, and for how long. */
export function DetailsStep({ rules }: { rules: FormRules }) {
  const t = useText('liveRoom')
  return (
    <FormPage foot={<NextButton rules={rules} />}>
      <FormSection title={t('partySquare.typeTitle')}>
        <TypeRows rules={rules} />
      </FormSection>
      <Words rules={rules} />
      <FormSection isRequired title={t('partySquare.timeTitle')}>
        <StartField rules={rules} />
      </FormSection>
      <Hours rules={rules} />
    </FormPage>
  )
}

function Words({ rules }: { rules: FormRules }) {
  const t = useText('liveRoom')
  const topic = usePartyDraft((draft) => draft.topic)
  const description = usePartyDraft((draft) => draft.description)
  const disabled = usePartyDraft(isLocked)
  return (
    <>
      <FormSection isRequired title={t('partySquare.topicTitle')}>
        <FormField
          placeholder={t('partySquare.topicPlaceholder')}
          value={topic}
          max={rules.topicMax}
          disabled={disabled}
          onChange={(text) => changeDraft({ topic: text })}
        />
      </FormSection>
      <FormSection title={t('partySquare.descTitle')}>
        <FormField
          kind="lines"
          placeholder={t('partySquare.descPlaceholder')}
          value={description}
          max={rules.descriptionMax}
          disabled={disabled}
          onChange={(text) => changeDraft({ description: text })}
        />
      </FormSection>
    </>
  )
}

function Hours({ rules }: { rules: FormRules }) {
  const t = useText('liveRoom')
  const value = usePartyDraft((draft) => hoursIn(draft, rules))
  const disabled = usePartyDraft(isLocked)
  return (
    <FormSection title={t('partySquare.durationTitle')}>
      <RadioTiles
        label={t('partySquare.durationTitle')}
        items={rules.durations.map((hours) => ({ value: hours, label: t('partySquare.hours', { n: hours }) }))}
        value={value}
        disabled={disabled}
        onChange={(hours) => changeDraft({ durationHours: hours })}
      />
    </FormSection>
  )
}

function NextButton({ rules }: { rules: FormRules }) {
  const t = useText('liveRoom')
  const now = useNow(TEN_SECONDS)
  // What has gone out was complete, and may have become too early by now.
  const isReady = usePartyDraft((draft) => isLocked(draft) || hasDetails(draft, now, rules))
  return <Button label={t('partySquare.next')} disabled={!isReady} onPress={() => showStep(2)} />
}
