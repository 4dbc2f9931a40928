import { View } from 'react-native'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { colors, spacing } from '@/ui/theme'
import { OverlayCard } from './OverlayCard'

type SettingsOverlayProps = {
  muted: boolean
  canSurrender: boolean
  onToggleSound: () => void
  onRules: () => void
  onSurrender: () => void
  onClose: () => void
  onEmoji?: () => void
  onHide?: () => void
  onLeave?: () => void
}

export function SettingsOverlay(props: SettingsOverlayProps) {
  const { muted, canSurrender, onToggleSound, onRules, onSurrender, onClose, onEmoji, onHide, onLeave } = props
  const t = useText('screens')
  const color = colors.text
  return (
    <OverlayCard title={t('ludo106.settings')} onClose={onClose}>
      <View style={{ paddingHorizontal: spacing.md }}>
        <ActionList
          items={[
            muted
              ? { icon: 'volume-mute', label: t('ludo106.soundOff'), color, run: onToggleSound }
              : { icon: 'volume-high', label: t('ludo106.soundOn'), color, run: onToggleSound },
            { icon: 'help-circle', label: t('ludo106.rules'), color, run: onRules },
            { icon: 'happy', label: t('ludo106.emoji'), color, run: onEmoji, when: onEmoji !== undefined },
            { icon: 'close-circle', label: t('ludo106.closeGame'), color, run: onHide, when: onHide !== undefined },
            { icon: 'exit-outline', label: t('ludo106.leave'), color, run: onLeave, when: onLeave !== undefined },
            { icon: 'flag', label: t('ludo106.surrender'), tone: 'danger', run: onSurrender, when: canSurrender },
          ]}
        />
      </View>
    </OverlayCard>
  )
}
