import type { ProfileChange, SessionUser } from '@protocol/auth'
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { dayText, msOf } from '@/core/times'
import { useNow } from '@/core/useNow'
import { MIN_AGE } from '@/features/auth/age'
import { updateUserProfile } from '@/features/auth/authApi'
import { BirthDateField, CountryField, FormCard, GenderField } from '@/features/auth/PersonFields'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { useWrongField } from '@/ui/forms/useWrongField'
import { PendingApprovalBadge } from '@/ui/PendingApprovalBadge'
import { showAlert } from '@/ui/sheets/alertStore'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { changeOwnUser } from './changeOwnUser'
import { answersOf, type ProfileAnswers, profileChange } from './profileChange'

/** Name, words and facts. What nobody has touched stays what the server says. */
export function EditForm({ user }: { user: SessionUser }) {
  const t = useText('screens')
  const [edits, setEdits] = useState<Partial<ProfileAnswers>>({})
  const lock = useNicknameLock(user)
  const known = answersOf(user)
  const answers = { ...known, ...edits, ...(lock && { nickname: known.nickname }) }
  const { tellWrong, errorOf } = useWrongField(answers)
  const { run, busy } = useSaving(() => setEdits({}))
  const edit = (changed: Partial<ProfileAnswers>) => setEdits((now) => ({ ...now, ...changed }))

  function save() {
    const change = profileChange(answers, user)
    if (typeof change !== 'string') return run(change)
    const field = change === 'editProfile.usernameRequired' ? 'nickname' : 'birthDate'
    return tellWrong(field, {
      title: t('common:status.error'),
      message: t(change, { age: MIN_AGE }),
      icon: 'alert-circle-outline',
    })
  }

  return (
    <FormCard>
      <View style={styles.nickname}>
        <FormField
          kind="username"
          label={t('editProfile.nickname')}
          placeholder={t('editProfile.nicknamePlaceholder')}
          value={answers.nickname}
          error={errorOf('nickname')}
          disabled={busy || lock !== null}
          onChange={(nickname) => edit({ nickname })}
        />
        {lock && <PendingApprovalBadge {...lock} />}
      </View>
      <FormField
        kind="lines"
        label={t('editProfile.bio')}
        placeholder={t('editProfile.bioPlaceholder')}
        value={answers.bio}
        disabled={busy}
        onChange={(bio) => edit({ bio })}
      />
      <BirthDateField
        label={t('editProfile.dateOfBirth')}
        placeholder={t('editProfile.selectDateOfBirth')}
        title={t('editProfile.selectDateOfBirth')}
        value={answers.birthDate}
        error={errorOf('birthDate')}
        disabled={busy}
        onChange={(birthDate) => edit({ birthDate })}
      />
      <GenderField
        label={t('editProfile.gender')}
        placeholder={t('editProfile.notSpecified')}
        title={t('editProfile.selectGender')}
        value={answers.gender}
        disabled={busy}
        onChange={(gender) => edit({ gender })}
      />
      <CountryField
        label={t('editProfile.country')}
        placeholder={t('editProfile.selectCountry')}
        withFlag={edits.country !== undefined}
        value={answers.country}
        disabled={busy}
        onChange={(country) => edit({ country })}
      />
      <Button label={t(busy ? 'editProfile.saving' : 'editProfile.saveChanges')} busy={busy} onPress={save} />
    </FormCard>
  )
}

/** Why the nickname can't be changed now; null when it can. */
function useNicknameLock({ pendingNickname, nextNicknameChangeAt }: SessionUser) {
  const now = useNow(60_000, Boolean(nextNicknameChangeAt))
  if (pendingNickname) return { textKey: 'nickNote', name: pendingNickname } as const
  const next = msOf(nextNicknameChangeAt)
  return next > now ? ({ textKey: 'nickNext', time: dayText(next, true) } as const) : null
}

function useSaving(onSaved: () => void) {
  const t = useText('screens')
  const navigation = useNavigation()
  // By then they may have gone on to another page.
  const leave = () => navigation.isFocused() && navigation.goBack()

  return useAction({
    send: (change: ProfileChange) =>
      changeOwnUser(
        () => updateUserProfile(change),
        // Otherwise it would be sent again.
        ({ user, nicknamePending }) =>
          nicknamePending ? { pendingNickname: user.pendingNickname ?? change.username } : {},
      ),
    done: ({ nicknamePending }) => {
      onSaved()
      showAlert({
        title: t(nicknamePending ? 'approval.pendingTitle' : 'common:status.success'),
        message: t(nicknamePending ? 'approval.nickMessage' : 'editProfile.profileUpdatedSuccess'),
        icon: nicknamePending ? 'time-outline' : 'checkmark-circle-outline',
        iconColor: nicknamePending ? colors.warning : colors.success,
        onClose: leave,
      })
    },
    failed: (error) => {
      const fallback = t('common:alerts.failedUpdateProfile')
      return dialog.fail(error, { title: t('common:status.error'), fallback, icon: 'alert-circle-outline' })
    },
  })
}

const styles = StyleSheet.create({
  nickname: { gap: spacing.sm },
})
