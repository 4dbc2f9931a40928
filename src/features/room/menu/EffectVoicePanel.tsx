import type { ReactNode } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { usePreference } from '@/core/preferences'
import { roomLayers } from '@/features/visit/roomLayers'
import { roomSettings } from '@/features/visit/roomSettings'
import { roomVoice } from '@/features/visit/roomVoice'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { PageHeader } from '@/ui/PageHeader'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { chooseAiEcho } from './echo.room'
import { PowerButton } from './PowerButton'

const switches = [
  ['entryAnim', 'enter-outline'],
  ['giftAnim', 'gift-outline'],
  ['phoneMode', 'call-outline'],
  ['lightMode', 'flash-off-outline'],
  ['effectSound', 'musical-notes-outline'],
  ['giftBanner', 'megaphone-outline'],
  ['rocketBlastAnimation', 'rocket-outline'],
  ['rocketSound', 'volume-high-outline'],
] as const satisfies [string, IconName][]

/** Switches for effects and sound. They belong to the device, and act at once. */
export function EffectVoicePanel({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const { height } = useWindowDimensions()
  const title = t('menu.effectAndVoiceSwitch')
  const goBack = () => {
    close()
    roomLayers.open('menu')
  }
  return (
    <Sheet visible={visible} onClose={goBack} kind="bottom" label={title} scrolls={false}>
      <PageHeader title={title} onBack={goBack} />
      <ScrollView style={{ maxHeight: 0.82 * height - HEADER }} contentContainerStyle={styles.rows}>
        <Text style={styles.section}>{t('menu.effectsSettings')}</Text>
        <NoiseRow />
        {switches.map(([name, icon]) => (
          <SettingRow key={name} name={name} icon={icon} />
        ))}
        <EchoRow />
      </ScrollView>
    </Sheet>
  )
}

type SettingName = (typeof switches)[number][0]
type RowProps = {
  name: SettingName | 'noiseCancellation' | 'aiEcho'
  icon: IconName
  isOn: boolean
  onPress: () => void
  children?: ReactNode
}

function Row({ name, icon, isOn, onPress, children }: RowProps) {
  const t = useText('liveRoom')
  const text = t(`menu.effect.${name}`)
  return (
    <View style={styles.row}>
      <Icon name={icon} size={22} color={colors.primary} />
      <View style={styles.words}>
        <Text style={styles.label}>{text}</Text>
        <Text style={styles.note}>{t(`menu.effect.${name}Note`)}</Text>
      </View>
      {children}
      <PowerButton label={text} isOn={isOn} onPress={onPress} />
    </View>
  )
}

function SettingRow({ name, icon }: { name: SettingName; icon: IconName }) {
  const [isOn, set] = usePreference(roomSettings[name])
  const choose = name === 'phoneMode' ? roomVoice.choosePhoneMode : set
  return <Row name={name} icon={icon} isOn={isOn} onPress={() => choose(!isOn)} />
}

function NoiseRow() {
  const t = useText('liveRoom')
  const [level] = usePreference(roomSettings.noiseLevel)
  const [isOn, isStrong] = [level >= 1, level >= 2]
  return (
    <Row
      name="noiseCancellation"
      icon="headset-outline"
      isOn={isOn}
      onPress={() => roomVoice.chooseNoiseLevel(isOn ? 0 : 1)}
    >
      <Pressable
        role="checkbox"
        aria-checked={isStrong}
        disabled={!isOn}
        onPress={() => roomVoice.chooseNoiseLevel(isStrong ? 1 : 2)}
        style={[styles.strong, !isOn && styles.inert]}
      >
        <Icon name={isStrong ? 'checkbox' : 'square-outline'} size={20} color={colors.primary} />
        <Text style={styles.strongText}>{t('menu.effect.nsStrong')}</Text>
      </Pressable>
    </Row>
  )
}

/** Only some phones have it. */
function EchoRow() {
  const isAvailable = useRoom(({ aiEcho }) => aiEcho.isAvailable)
  const isOn = useRoom(({ aiEcho }) => aiEcho.isOn)
  if (!isAvailable) return null
  return <Row name="aiEcho" icon="sparkles-outline" isOn={isOn} onPress={() => chooseAiEcho(!isOn)} />
}

const HEADER = 56

const styles = StyleSheet.create({
  rows: { paddingHorizontal: spacing.lg, paddingBottom: spacing.lg },
  // Turkish has it in capitals already.
  section: { ...typography.caption, color: colors.textSecondary },
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingVertical: spacing.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: palette.glass.borderSoft,
  },
  words: { flex: 1 },
  label: { ...typography.body, fontWeight: typography.weight.medium, color: colors.text },
  note: { ...typography.sm, color: colors.textSecondary },
  strong: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  strongText: { ...typography.sm, color: colors.text },
  inert: { opacity: 0.4 },
})
