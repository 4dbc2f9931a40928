/*
 * Leads through three steps to invite somebody: find the person, confirm, and see that it was
 * sent. InviteSheet holds the state of all steps, while Find and Confirm are drawn for one step at
 * a time and report back through callbacks. What differs between the kinds of invitation, such as
 * texts, the share and the call that sends, is read from invitationKinds, so the steps themselves
 * hardly branch. Closing the sheet and the button at the end both answer with null.
 */
import type { FoundPerson } from '@protocol/agencies'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { unlessDone } from '@/core/calls/unlessDone'
import { FindPerson } from '@/features/people/FindPerson'
import { FoundCard } from '@/features/people/FoundCard'
import { thisUser } from '@/features/people/unnamed'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { StepHead } from '@/ui/forms/StepHead'
import { NoteBox } from '@/ui/NoteBox'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { useHoldSheet } from '@/ui/sheets/useHoldSheet'
import { Tabs } from '@/ui/Tabs'
import { colors, paragraph, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { getOwnerInvitations } from './agenciesApi'
import { reloadAgency } from './agencyQueries'
import { type InvitationKind, invitationKinds } from './invitationKinds'
import { passes } from './invitationStates'

/**
 * Kept as strings because they serve as keys of the tabs; they become numbers when the invitation
 * is sent.
 */
const shares = ['25', '50', '75'] as const
/**
 * Follows from the list above, so a new share has to be added there alone.
 */
type Share = (typeof shares)[number]

/**
 * The question is the kind of invitation, and no value is ever answered.
 */
type InviteSheetProps = { question: InvitationKind } & QuestionSheetProps<never>

/** Finds somebody, and asks them into the agency. */
export function InviteSheet({ question: kind, answer, ...sheet }: InviteSheetProps) {
  const t = useText('screens')
  const [person, setPerson] = useState<FoundPerson | null>(null)
  // Lives here and not in Find, which is gone during step 2. Whoever goes back finds their search
  // text again.
  const [search, setSearch] = useState('')
  // Outlasts a step back as well: somebody who chose 50 and then picks another person still has 50
  // chosen.
  const [share, setShare] = useState<Share>('25')
  // Never goes back to false, so a sent invitation can't be confirmed again in the same sheet.
  const [isSent, setSent] = useState(false)
  const { title, steps } = invitationKinds[kind]
  // The step is derived, so it can't contradict the state. The order of the tests matters: after
  // sending, person is still set, because step 3 names them, and asking for person first would
  // stay at 2. Steps count from 1 and the array from 0, so step 2 reads steps[1], with the title
  // as a stand-by.
  const step = isSent ? 3 : person ? 2 : 1
  return (
    <Sheet
      {...sheet}
      kind="full"
      title={t(title)}
      subtitle={`${t('creatorHub.agencyOwner.stepOf', { step, total: 3 })} · ${t(steps[step - 1] ?? title)}`}
      step={[step, 3]}
      onBack={step === 2 ? () => setPerson(null) : undefined}
      onClose={() => answer(null)}
    >
      {step === 1 && <Find kind={kind} text={search} onText={setSearch} onFound={setPerson} />}
      {step === 2 && person && (
        <Confirm kind={kind} person={person} share={share} onShare={setShare} onSent={() => setSent(true)} />
      )}
      {step === 3 && (
        <StateView
          icon="checkmark-circle"
          title={t('creatorHub.agencyOwner.invitationSentSuccess')}
          text={t(invitationKinds[kind].sent, { username: person?.username || thisUser })}
          action={<Button label={t('common:buttons.done')} onPress={() => answer(null)} />}
        />
      )}
    </Sheet>
  )
}

type FindProps = {
  kind: InvitationKind
  text: string
  onText: (text: string) => void
  /**
   * Setting the person is what moves the sheet on to step 2; clearing it again is the way back.
   */
  onFound: (person: FoundPerson) => void
}

/**
 * Everything but the kind is passed straight on to FindPerson.
 */
function Find({ kind, ...finding }: FindProps) {
  const t = useText('screens')
  // With refusesBroadcasters, a person whose businessRoles include 'broadcaster' is turned down
  // with a message and doesn't reach step 2. Roles that are missing or no array don't count
  // against anybody.
  const { search, searchButton, missing, refusesBroadcasters } = invitationKinds[kind]
  return (
    <View style={styles.form}>
      <StepHead title={t('creatorHub.agencyOwner.findTheUser')} text={t('creatorHub.agencyOwner.enterUsernameOrId')} />
      <FindPerson
        search={search}
        texts={{
          label: t('creatorHub.agencyOwner.usernameOrPlayerId'),
          placeholder: t('creatorHub.agencyOwner.placeholderSearchUser'),
          button: t(searchButton),
          missing: {
            title: t(missing),
            message: t('creatorHub.agencyOwner.enterUsernameOrPlayerId'),
          },
          nobody: { title: t('common:status.notFound'), message: t('creatorHub.agencyOwner.noUserFound') },
          failed: { title: t('common:status.error'), fallback: t('creatorHub.agencyOwner.searchFailed') },
        }}
        refuse={({ businessRoles, username }) =>
          refusesBroadcasters && Array.isArray(businessRoles) && businessRoles.includes('broadcaster')
            ? {
                title: t('creatorHub.agencyOwner.alreadyBroadcaster'),
                message: username
                  ? t('creatorHub.agencyOwner.broadcasterCannotBeInvited', { username })
                  : t('creatorHub.agencyOwner.isBroadcaster'),
                icon: 'mic-outline',
              }
            : undefined
        }
        {...finding}
      />
    </View>
  )
}

type ConfirmProps = {
  kind: InvitationKind
  person: FoundPerson
  /**
   * Comes from the sheet even for kinds that show no choice; it is then the '25' it started with.
   */
  share: Share
  onShare: (share: Share) => void
  onSent: () => void
}

/**
 * The second step. It asks once more in a dialog before anything is sent.
 */
function Confirm({ kind, person, share, onShare, onSent }: ConfirmProps) {
  const t = useText('screens')
  // This question is the key of a text, unlike the question of the sheet, which is the kind
  // itself.
  const { confirm, hasShare, question, icon, send } = invitationKinds[kind]
  const { run, busy } = useAction({
    ask: {
      title: t('creatorHub.agencyOwner.sendInvitationQuestion'),
      message: t(question, { username: person.username || thisUser, commission: share }),
      icon,
      yes: t('common:buttons.send'),
    },
    // A call can fail although the invitation has arrived. The error therefore goes to unlessDone
    // along with a check that looks for a pending invitation of this kind to the same username.
    // The check must ask for pending ones: an older invitation that has been settled says nothing
    // about this one. The share goes out as a number, '25' as 25.
    send: () => send(person._id, Number(share)).catch((error) => unlessDone(error, () => isInvited(person, kind))),
    refresh: reloadAgency,
    done: onSent,
    // Reached when the send has failed for good; the person and the share stay as they are, so
    // another try needs no new search.
    failed: (error) => dialog.fail(error, { fallback: t('creatorHub.agencyOwner.failedToSendInvitation') }),
  })
  // Follows the same busy as the button, so the sheet is held exactly while the action runs.
  useHoldSheet(busy)
  return (
    <View style={styles.form}>
      <StepHead title={t(confirm.title)} text={t(confirm.text)} />
      <FoundCard person={person} />
      {confirm.info && <NoteBox text={t(confirm.info)} />}
      {hasShare && (
        <View style={styles.share}>
          <Text style={styles.text}>{t('creatorHub.agencyOwner.commissionShare')}</Text>
          <Tabs
            isEven
            look="chips"
            items={shares.map((key) => ({ key, label: `${key}%` }))}
            value={share}
            onChange={onShare}
          />
          <Text style={styles.text}>{t('creatorHub.agencyOwner.assistantEarnsCommission', { commission: share })}</Text>
        </View>
      )}
      <Button label={t('creatorHub.agencyOwner.sendInvitation')} busy={busy} onPress={run} />
    </View>
  )
}

/** Nobody else has their name. Only owners can see it: an assistant has no list of invitations. */
const isInvited = async ({ username = '' }: FoundPerson, kind: InvitationKind): Promise<boolean> =>
  (await getOwnerInvitations()).some(
    (sent) => sent.invitedUser?.username === username && sent.invitationType === kind && passes(sent, 'pending'),
  )

const styles = StyleSheet.create({
  form: { gap: spacing.lg, paddingTop: spacing.lg },
  text: { ...typography.body, ...paragraph, color: colors.textSecondary },
  share: { gap: spacing.sm },
})
