import type { OpenRequest } from '@protocol/accountRequests'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { textIn } from '@/core/records'
import { useSessionUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { ActionList } from '@/ui/lists/ActionList'
import { RightsFooter } from '@/ui/RightsFooter'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { SettingsPage } from '../SettingsPage'
import { countdownOf, EXPORT_REASON } from './accountRequests'
import { DataExportSheet } from './DataExportSheet'
import { DeleteAccountSheet } from './DeleteAccountSheet'
import { requestDataExport } from './requestsApi'
import { useDeletionRow } from './useDeletionRow'
import { useOpenRequests, useRequest } from './useOpenRequests'
import { useSignInRows } from './useSignInRows'

/** What somebody signs in with, and what they can ask the service to do with their data and their account. */
export function SecurityScreen() {
  const t = useText('screens')
  const email = useSessionUser((user) => textIn(user, 'email'))
  const { deletion, dataExport, query } = useOpenRequests()
  const [sheet, setSheet] = useState<'export' | 'deletion' | null>(null)
  const close = () => setSheet(null)

  const signInRows = useSignInRows()
  const deletionRow = useDeletionRow(deletion, () => setSheet('deletion'))
  const exporting = useDataExport()
  const isExportPending = isPending(dataExport)

  return (
    <SettingsPage title={t('security.title')}>
      <View style={styles.shield}>
        <Icon name="shield-checkmark-outline" size={44} color={colors.success} />
      </View>
      <ActionList
        look="card"
        isCalm
        items={[
          ...signInRows,
          {
            id: 'export',
            label: isExportPending ? t('requests.pending') : t('settings.downloadMyData'),
            disabled: isExportPending || query.isLoadingError,
            busy: query.isPending || exporting.busy,
            run: () => (email ? exporting.run(email) : setSheet('export')),
          },
          {
            ...deletionRow,
            disabled: deletionRow.disabled || query.isLoadingError,
            busy: query.isPending || deletionRow.busy,
          },
          { label: t('requests.history'), run: () => go('RequestHistory') },
        ]}
      />
      {query.isLoadingError && <StateView query={query} />}
      <Countdown deletion={deletion} />
      <RightsFooter />
      <DataExportSheet visible={sheet === 'export'} onClose={close} onSend={exporting.run} />
      <DeleteAccountSheet visible={sheet === 'deletion'} onClose={close} />
    </SettingsPage>
  )
}

const isPending = (request: OpenRequest | null): boolean => request?.status === 'pending_admin'

function useDataExport() {
  const t = useText('screens')
  const title = t('settings.downloadMyData')
  return useRequest<string>({
    send: (email) => requestDataExport(email, EXPORT_REASON),
    isTaken: ({ dataExport }) => isPending(dataExport),
    done(arrival) {
      dialog.tell({ title, message: t('requests.exportSubmitted'), tone: 'success', ...arrival })
    },
    failed: (error, arrival) =>
      dialog.fail(error, {
        title,
        refused: t('settings.exportDataError'),
        icon: 'alert-circle-outline',
        withCode: false,
        ...arrival,
      }),
  })
}

function Countdown({ deletion }: { deletion: OpenRequest | null }) {
  const t = useText('screens')
  const left = countdownOf(t, deletion, (days) => (
    <Text key="days" style={styles.days}>
      {days}
    </Text>
  ))
  if (!left) return null
  return (
    <View style={styles.countdown}>
      <Icon name="time-outline" size={18} color={colors.error} />
      <Text style={styles.words}>{left}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  shield: {
    ...circle(88),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: spacing.sm,
    borderWidth: 2,
    borderColor: withAlpha(colors.success, 0.5),
    backgroundColor: colors.successFade,
    boxShadow: `0 0 28px ${withAlpha(colors.success, 0.35)}`,
  },
  countdown: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    padding: spacing.md,
    borderRadius: radius.md,
    backgroundColor: colors.errorFade,
  },
  words: { ...typography.body, flexShrink: 1, color: colors.error },
  days: { fontWeight: typography.weight.bold },
})
