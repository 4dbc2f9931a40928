import { vipSwitches } from '@protocol/rules/vipSwitches'
import type { VipSetting, VipSettings } from '@protocol/vip'
import { StyleSheet, Text } from 'react-native'
import { refreshUser } from '@/core/refreshUser'
import { useText } from '@/i18n/useText'
import { SwitchRow } from '@/ui/forms/SwitchRow'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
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
      busy={busy}
      title={t('vipCenter.vipSettingsTitle')}
      right={<Text style={styles.own}>{`VIP${active}`}</Text>}
    >
      {switches.map((key) => {
        const from = vipSwitches[key]
        const mayUse = active >= from
        return (
          <SwitchRow
            key={key}
            lead={
              <Icon name={VIP_PRIVACY_SETTINGS[key]} size={22} color={mayUse ? colors.primary : colors.textMuted} />
            }
            title={t(`vipCenter.settings.${key}.label`)}
            tag={!mayUse && <Text style={styles.tag}>{`VIP${from}`}</Text>}
            text={t(`vipCenter.settings.${key}.desc`)}
            isOn={mayUse && settings[key] === true}
            busy={busy && arg && key in arg}
            disabled={busy}
            isClosed={!mayUse}
            onChange={(isOn) => void run({ [key]: isOn })}
          />
        )
      })}
    </Sheet>
  )
}

/** Nothing moves before the server has said yes. */
function useChangeSettings(onRefused: () => void) {
  const t = useText('screens')
  return useAction({
    send: (patch: VipSettings) => updateVipSettings(patch),
    refresh: [vipKey],
    done: refreshUser,
    failed(error) {
      onRefused()
      dialog.fail(error, {
        title: t('vipCenter.vipSettingsTitle'),
        fallback: t('vipCenter.settingFailed'),
        icon: 'alert-circle-outline',
      })
    },
  })
}

const styles = StyleSheet.create({
  own: { ...typography.bodySm, fontWeight: typography.weight.bold, color: colors.goldLight },
  tag: {
    ...typography.xs,
    overflow: 'hidden',
    paddingHorizontal: spacing.s6,
    borderRadius: radius.sm,
    color: colors.goldLight,
    backgroundColor: colors.surfaceHigh,
  },
})
