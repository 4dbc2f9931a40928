import type { LudoTableOptions } from '@protocol/games'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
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
  { value: 0, key: 'classic', icon: 'dice-multiple' },
  { value: 1, key: 'quick', icon: 'flash' },
  { value: 2, key: 'royale', icon: 'sword-cross' },
] as const
const magics = [
  { value: 0, key: 'off', icon: 'close-circle-outline' },
  { value: 1, key: 'magic', icon: 'auto-fix' },
  { value: 2, key: 'power', icon: 'dice-d6' },
] as const
const fees = [0, 100, 500, 1000, 5000, 10_000]

const firstChoice = { mode: 0, magicMode: 0, isTeam: false, step: 0 }

/** What a new table is to be like. */
export function LudoCreateDialog({ visible, balance, busy, error, onCreate, onClose }: LudoCreateDialogProps) {
  const t = useText('liveRoom')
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
        left={
          <IconButton icon="help-circle-outline" label={t('classicLudo.rules')} onPress={() => setRulesOpen(true)} />
        }
        footer={<Button label={t('classicLudo.open')} busy={busy} disabled={isTooDear} onPress={create} />}
        onClose={onClose}
        onClosed={() => setChoice(firstChoice)}
      >
        <View style={styles.page}>
          <Text style={styles.title}>{t('classicLudo.chooseMode')}</Text>
          <IconTiles
            label={t('classicLudo.chooseMode')}
            items={modes.map(({ key, ...item }) => ({
              ...item,
              label: t(`classicLudo.mode.${key}`),
              text: t(`classicLudo.goal.${key}`),
            }))}
            value={mode}
            onChange={(value) => change({ mode: value })}
          />
          <IconTiles
            items={[{ value: true, label: t('classicLudo.team'), icon: 'account-group-outline' }]}
            value={isTeam}
            onChange={() => change({ isTeam: !isTeam })}
          />
          <Text style={styles.title}>{t('classicLudo.magic.magic')}</Text>
          <IconTiles
            label={t('classicLudo.magic.magic')}
            items={magics.map(({ key, ...item }) => ({ ...item, label: t(`classicLudo.magic.${key}`) }))}
            value={magicMode}
            onChange={(value) => change({ magicMode: value })}
          />
          <Text style={styles.title}>{t('classicLudo.fee')}</Text>
          <View style={styles.fee}>
            <IconButton icon="remove" label="−" disabled={step === 0} onPress={() => change({ step: step - 1 })} />
            <View style={styles.box}>
              <MaterialIcon name="circle-multiple" size={18} color={colors.gold} />
              <Text aria-live="polite" style={styles.coins}>
                {betCoins ? grouped(betCoins) : t('screens:ludo106.room.free')}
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
            <MaterialIcon name="circle-multiple" size={14} color={colors.gold} />{' '}
            {t('classicLudo.balance', { coins: grouped(balance) })}
          </Text>
          {[error, isTooDear && t('classicLudo.tooDear')].filter(Boolean).map((line) => (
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
