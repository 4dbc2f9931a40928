import { Pressable, StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { ComposerButton } from './ComposerButton'
import { toggleFlying } from './flying'
import { openPacks, rightsLabel } from './quotas'

/** Whether what is written flies over the room. */
export function FlyingMsgButton() {
  const t = useText('liveRoom')
  const isOn = useRoom(({ flying }) => flying.isOn)
  const quota = useRoom(({ flying }) => flying.terms?.quota ?? 0)
  const { run, busy } = useAction({ send: toggleFlying })
  return (
    <ComposerButton
      label={t('flyingMsg.title')}
      isOn={isOn}
      busy={busy}
      badge={isOn && quota > 0 ? rightsLabel(quota) : undefined}
      onPress={() => run()}
    >
      <Icon name={isOn ? 'paper-plane' : 'paper-plane-outline'} size={18} color={colors.white} />
    </ComposerButton>
  )
}

/** What the next flying message costs, above the field. */
export function FlyingMsgStrip() {
  const t = useText('liveRoom')
  const terms = useRoom(({ flying }) => (flying.isOn ? flying.terms : null))
  if (!terms) return null
  const { quota, coinPrice, packs } = terms
  return (
    <View style={styles.strip}>
      <Icon name="paper-plane" size={14} color={colors.accent} />
      <Text numberOfLines={1} style={styles.text}>
        {quota > 0 ? (
          t('flyingMsg.left', { count: quota })
        ) : (
          <>
            {t('flyingMsg.costEach', { price: grouped(coinPrice) })} <CoinIcon size={12} />
          </>
        )}
      </Text>
      {packs.length > 0 && (
        <Pressable role="button" hitSlop={spacing.md} onPress={() => openPacks('flyingPacks')}>
          <Text style={styles.link}>{t('flyingMsg.buyPacks')}</Text>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s6,
    backgroundColor: palette.magenta.soft,
  },
  text: { ...typography.caption, flex: 1, color: colors.text },
  link: { ...typography.caption, fontWeight: typography.weight.bold, color: palette.cyan.light },
})
