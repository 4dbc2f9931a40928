import type { LudoTableOptions } from '@protocol/games'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { Button } from '@/ui/Button'
import { IconButton } from '@/ui/IconButton'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { Sheet } from '@/ui/sheets/Sheet'
import { SpokenText } from '@/ui/text/SpokenText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { IconTiles } from './IconTiles'
import { LudoRulesModal } from './LudoRulesModal'

type LudoCreateDialogProps = {
  visible: boolean
  /** In coins. */
  balance: number
  busy: boolean
  /** Why the last wish came to nothing. */
  error: string
  onCreate: (options: LudoTableOptions) => void
  onClose: () => void
}

const modes = [
  { value: 0, label: 'Klasik', text: '4 taş eve', icon: 'dice-multiple' },
  { value: 1, label: 'Hızlı', text: '1 taş yeter', icon: 'flash' },
  { value: 2, label: 'Savaş Royale', text: 'Daralan alan', icon: 'sword-cross' },
] as const
const magics = [
  { value: 0, label: 'Kapalı', icon: 'close-circle-outline' },
  { value: 1, label: 'Sihir', icon: 'auto-fix' },
  { value: 2, label: 'Güç', icon: 'dice-d6' },
] as const
const fees = [0, 100, 500, 1000, 5000, 10_000]

const firstChoice = { mode: 0, magicMode: 0, isTeam: false, step: 0 }

/** What a new table is to be like. */
export function LudoCreateDialog({ visible, balance, busy, error, onCreate, onClose }: LudoCreateDialogProps) {
  const [choice, setChoice] = useState(firstChoice)
  const [areRulesOpen, setRulesOpen] = useState(false)
  const { mode, magicMode, isTeam, step } = choice
  const change = (part: Partial<typeof choice>) => setChoice({ ...choice, ...part })
  const betCoins = fees[step] ?? 0
  const isTooDear = betCoins > balance
  const create = () => onCreate({ mode, magicMode, playerCount: 4, betCoins, gameType: isTeam ? 'TEAM' : 'MATCH' })

  return (
    <>
      <Sheet
        visible={visible}
        kind="card"
        busy={busy}
        title="Ludo"
        left={<IconButton icon="help-circle-outline" label="Oyun Kuralları" onPress={() => setRulesOpen(true)} />}
        footer={<Button label="Masa Aç" busy={busy} disabled={isTooDear} onPress={create} />}
        onClose={onClose}
        onClosed={() => setChoice(firstChoice)}
      >
        <View style={styles.page}>
          <Text style={styles.title}>Modu seçin</Text>
          <IconTiles label="Modu seçin" items={modes} value={mode} onChange={(value) => change({ mode: value })} />
          <IconTiles
            items={[{ value: true, label: 'Takım', icon: 'account-group-outline' }]}
            value={isTeam}
            onChange={() => change({ isTeam: !isTeam })}
          />
          <Text style={styles.title}>Sihir</Text>
          <IconTiles
            label="Sihir"
            items={magics}
            value={magicMode}
            onChange={(value) => change({ magicMode: value })}
          />
          <Text style={styles.title}>Giriş Paraları</Text>
          <View style={styles.fee}>
            <IconButton icon="remove" label="−" disabled={step === 0} onPress={() => change({ step: step - 1 })} />
            <View style={styles.box}>
              <MaterialIcon name="circle-multiple" size={18} color={colors.gold} />
              <Text aria-live="polite" style={styles.coins}>
                {betCoins ? grouped(betCoins) : 'Ücretsiz'}
              </Text>
            </View>
            <IconButton
              icon="add"
              label="+"
              disabled={step === fees.length - 1}
              onPress={() => change({ step: step + 1 })}
            />
          </View>
          <Text style={styles.balance}>
            <MaterialIcon name="circle-multiple" size={14} color={colors.gold} /> Bakiyen: {grouped(balance)}
          </Text>
          {[error, isTooDear && 'Bu giriş için yeterli coin yok'].filter(Boolean).map((line) => (
            <SpokenText key={String(line)} text={String(line)} style={styles.error} />
          ))}
        </View>
      </Sheet>
      <LudoRulesModal visible={areRulesOpen} mode={mode} onClose={() => setRulesOpen(false)} />
    </>
  )
}

const styles = StyleSheet.create({
  page: { gap: spacing.s10 },
  title: { ...typography.caption, marginTop: spacing.xs, color: colors.textSecondary },
  fee: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  box: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  coins: { ...typography.h3, color: colors.text },
  balance: { ...typography.body, color: colors.textSecondary, textAlign: 'center' },
  error: { ...typography.body, color: colors.error, textAlign: 'center' },
})
