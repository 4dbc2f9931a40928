import { vipSwitches } from '@protocol/rules/vipSwitches'
import type { VipSetting, VipSettings, VipStatus } from '@protocol/vip'
import { ActivityIndicator, StyleSheet, Switch, Text, View } from 'react-native'
import { queryClient } from '@/core/queryClient'
import { refreshUser } from '@/core/refreshUser'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/dialog'
import { Icon } from '@/ui/Icon'
import { Sheet } from '@/ui/Sheet'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { updateVipSettings } from './vipApi'
import { vipKey } from './vipQuery'
import { VIP_PRIVACY_SETTINGS } from './vipRules'

const switches = Object.keys(VIP_PRIVACY_SETTINGS) as VipSetting[]

type VipSettingsSheetProps = { settings: VipSettings; active: number; visible: boolean; onClose: () => void }

/** What VIPs hide of themselves. */
export function VipSettingsSheet({ settings, active, visible, onClose }: VipSettingsSheetProps) {
  const t = useText('screens')
  const { run, busy, arg } = useChangeSettings(onClose)
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      kind="bottom"
      title={t('vipCenter.vipSettingsTitle')}
      right={<Text style={styles.own}>{`VIP${active}`}</Text>}
    >
      {switches.map((key) => {
        const from = vipSwitches[key]
        const label = t(`vipCenter.settings.${key}.label`)
        const mayUse = active >= from
        return (
          <View key={key} style={[styles.row, !mayUse && styles.closed]}>
            <Icon name={VIP_PRIVACY_SETTINGS[key]} size={22} color={mayUse ? colors.primary : colors.textMuted} />
            <View style={styles.words}>
              <View style={styles.head}>
                <Text style={styles.label}>{label}</Text>
                {!mayUse && <Text style={styles.tag}>{`VIP${from}`}</Text>}
              </View>
              <Text numberOfLines={2} style={styles.text}>
                {t(`vipCenter.settings.${key}.desc`)}
              </Text>
            </View>
            {busy && arg && key in arg ? (
              <ActivityIndicator color={colors.primary} style={styles.busy} />
            ) : (
              <Switch
                accessibilityLabel={label}
                value={settings[key] === true}
                disabled={!mayUse || busy}
                onValueChange={(isOn) => void run({ [key]: isOn })}
                trackColor={{ false: colors.surfaceHigh, true: colors.primaryDim }}
                thumbColor={colors.white}
                {...inBrowsers}
              />
            )}
          </View>
        )
      })}
    </Sheet>
  )
}

/** There a switch that is on has a colour of its own. */
const inBrowsers = { activeThumbColor: colors.white }

/** Nothing moves before the server has said yes. */
function useChangeSettings(onRefused: () => void) {
  const t = useText('screens')
  return useAction({
    async send(patch: VipSettings) {
      const answer = await updateVipSettings(patch)
      // An answer on its way would be older.
      await queryClient.cancelQueries({ queryKey: vipKey })
      return answer
    },
    done(answer, patch) {
      queryClient.setQueryData<VipStatus>(
        vipKey,
        (status) => status && { ...status, settings: answer?.settings ?? { ...status.settings, ...patch } },
      )
      refreshUser()
    },
    failed(error) {
      onRefused()
      dialog.fail(error, {
        title: t('vipCenter.vipSettingsTitle'),
        fallback: 'Could not update this VIP setting.',
        icon: 'alert-circle-outline',
      })
    },
  })
}

const styles = StyleSheet.create({
  own: { ...typography.bodySm, fontWeight: typography.weight.bold, color: colors.goldLight },
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: spacing.md, paddingVertical: spacing.sm },
  closed: { opacity: 0.5 },
  words: { flex: 1, minWidth: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  label: { ...typography.body, flexShrink: 1, fontWeight: typography.weight.semibold, color: colors.text },
  tag: {
    ...typography.xs,
    overflow: 'hidden',
    paddingHorizontal: spacing.s6,
    borderRadius: radius.sm,
    color: colors.goldLight,
    backgroundColor: colors.surfaceHigh,
  },
  text: { ...typography.sm, color: colors.textSecondary },
  busy: { width: 40 },
})
