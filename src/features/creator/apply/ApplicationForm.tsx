import type { RoleForm } from '@protocol/creator'
import { brokenFields } from '@protocol/rules/roleForms'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormPage } from '@/ui/forms/FormPage'
import { StepBar } from '@/ui/forms/StepBar'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { agencyListQuery, isCalled } from '../agencyList'
import { applyForRole, getCreatorForm } from '../creatorApi'
import { AgencyChoice } from './AgencyChoice'
import { FormInput } from './FormInput'
import { fieldsOfStep, problemText, stepsOf, toApplication } from './formSteps'
import type { ApplicationDraft, ApplicationState } from './useApplication'

type ApplicationFormProps = { application: ApplicationState; draft: ApplicationDraft; onShowAll: () => void }

/** The form that the server has for a role, step by step. */
export function ApplicationForm(props: ApplicationFormProps) {
  const { draft, onShowAll } = props
  const t = useText('screens')
  const query = useQuery({
    queryKey: ['roleForm', draft.id],
    queryFn: async () => (await getCreatorForm(draft.role))?.form ?? null,
    // It must not change while somebody fills it in.
    gcTime: Number.POSITIVE_INFINITY,
    staleTime: Number.POSITIVE_INFINITY,
  })
  if (draft.isSent) {
    return (
      <StateView
        icon="checkmark-circle-outline"
        title={`🎉 ${t('creator.applicationSubmitted')}`}
        text={t('creator.applicationUnderReview')}
        action={<Button kind="outline" label={t('creator.viewMyApplications')} onPress={onShowAll} />}
      />
    )
  }
  if (!query.data) {
    return (
      <>
        <FormHead title={t(`creator.roles.${draft.role}.title`)} />
        {query.data === null ? (
          <StateView icon="document-outline" title={t('creator.failedLoadForm')} />
        ) : (
          <StateView query={query} loading={t('creator.loadingForm')} failed={t('creator.failedLoadForm')} />
        )}
      </>
    )
  }
  return <Steps {...props} form={query.data} />
}

function Steps({ application, draft, form }: ApplicationFormProps & { form: RoleForm }) {
  const t = useText('screens')
  const { id, role, step, values, problems, uploading } = draft
  const steps = stepsOf(form)
  const isLast = step >= steps
  const asksForAgency = role === 'broadcaster' && isLast
  const agencies = useQuery({ ...agencyListQuery, enabled: role === 'broadcaster' })
  // After a look at the other tab the list loads anew, and may fail.
  const chosen = agencies.data?.find((one) => isCalled(one, draft.agency))
  const fields = fieldsOfStep(form, step)
  const failed = { title: t('creator.submissionFailed'), fallback: t('creator.couldNotSubmit') }

  const { run, busy } = useAction({
    send: () => applyForRole(toApplication(role, recordsIn(form.fields), values, chosen)),
    done: () => application.change(id, () => ({ isSent: true })),
    failed: (error) => dialog.fail(error, { ...failed, icon: 'alert-circle-outline' }),
  })

  const next = () => {
    const broken = brokenFields(fields, values)
    const [field] = Object.keys(broken)
    const lacksAgency = !field && asksForAgency && !chosen
    const obstacle = field || lacksAgency ? { field } : undefined
    application.change(id, () => ({ problems: broken, lacksAgency, obstacle }))
    if (obstacle) return
    if (isLast) run()
    else application.change(id, () => ({ step: step + 1 }))
  }

  return (
    <FormPage
      // Each step begins at its top.
      key={step}
      foot={
        <Button
          label={t(isLast ? 'creator.submitApplication' : 'creator.next')}
          busy={busy}
          disabled={uploading.length > 0}
          onPress={next}
        />
      }
    >
      <View style={styles.head}>
        <FormHead title={form.formTitle || t(`creator.roles.${role}.title`)} text={form.formDescription} />
        {steps > 1 && (
          <>
            <View style={styles.steps}>
              <StepBar step={[step, steps]} />
            </View>
            <Text style={styles.text}>{t('creator.stepOf', { current: step, total: steps })}</Text>
          </>
        )}
      </View>
      {fields.map((field) => (
        <FormInput
          key={field.name}
          field={field}
          value={values[field.name]}
          onChange={(value) => application.setValue(draft, field.name, value)}
          onFilePick={() => application.pickFile(draft, field)}
          uploading={uploading.includes(field.name)}
          picture={draft.pictures[field.name]}
          error={problemText(t, field, problems[field.name])}
          obstacle={draft.obstacle?.field === field.name ? draft.obstacle : undefined}
        />
      ))}
      {asksForAgency && (
        <AgencyChoice
          query={agencies}
          value={draft.agency}
          error={draft.lacksAgency && !chosen ? t('creator.selectAgencyError') : undefined}
          obstacle={draft.obstacle && !draft.obstacle.field ? draft.obstacle : undefined}
          onChange={(agency) => application.change(id, () => ({ agency, lacksAgency: false }))}
        />
      )}
    </FormPage>
  )
}

const FormHead = ({ title, text }: { title: string; text?: string }) => (
  <View>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {text ? <Text style={styles.text}>{text}</Text> : null}
  </View>
)

const styles = StyleSheet.create({
  head: { gap: spacing.sm, paddingTop: spacing.md },
  // It brings the same distance along.
  steps: { marginHorizontal: -spacing.lg },
  title: { ...typography.h2, color: colors.text },
  text: { ...typography.bodySm, color: colors.textSecondary },
})
