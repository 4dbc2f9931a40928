import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import Animated from 'react-native-reanimated'
import { EventCard } from '@/features/visit/EventCard'
import { maskHero } from '@/features/visit/people/maskHeroes'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { colors, spacing, typography } from '@/ui/theme'
import { useEffectsSeen } from '../../effects/useEffectsSeen'
import { RewardGrid } from './RewardGrid'
import { CardButton, RocketCard } from './RocketCard'
import { levelPicture, rocketPicture } from './rocketLooks'
import { claimReward, endLaunch } from './rocketRequests'
import type { RocketLaunch, ShownLaunch } from './rocketState'
import { useTurning } from './useTurning'

/** After a launch everybody may ask for a reward. */
export function ClaimFlow() {
  const shown = useRoom(({ launches }) => launches[0])
  return shown && <Claim key={shown.launch.key} shown={shown} />
}

function Claim({ shown }: { shown: ShownLaunch }) {
  const { step } = shown
  const isSeen = useEffectsSeen()
  const isDue = step !== 'waiting' && step !== 'film'
  return isSeen && isDue && <ClaimCard shown={shown} />
}

function ClaimCard({ shown }: { shown: ShownLaunch }) {
  const t = useText('liveRoom')
  const { key } = shown.launch
  const { side, turning } = useTurning(shown.step)
  const close = () => {
    shieldPresses()
    endLaunch(key)
  }
  return (
    <EventCard dim={0.5} onClose={() => endLaunch(key)}>
      <Animated.View aria-live="polite" style={turning}>
        <RocketCard>
          {side === 'success' && shown.step === 'success' ? (
            <Result onClose={close}>
              <Text style={styles.title}>{t('pouch.congratulations')}</Text>
              <RewardGrid rewards={shown.cells} mvp={shown.isMvp} />
              {shown.isSample && <Text style={styles.note}>{t('rocket.off')}</Text>}
            </Result>
          ) : side === 'fail' ? (
            <Result onClose={close}>
              <FrescoImage
                source={rocketPicture('ic_red_rain_reward_cry.webp')}
                resizeMode="contain"
                autoPlay={false}
                style={styles.cry}
              />
              <Text style={styles.text}>{t('rocket.gone')}</Text>
            </Result>
          ) : (
            <Question launch={shown.launch} busy={shown.step !== 'claim' || shown.isBusy} />
          )}
        </RocketCard>
      </Animated.View>
      {side === 'claim' && (
        <Pressable role="button" aria-label={t('common:buttons.close')} onPress={close} style={styles.close}>
          <Icon name="close-circle-outline" size={36} color={colors.white} />
        </Pressable>
      )}
    </EventCard>
  )
}

function Question({ launch: { level, hostName }, busy }: { launch: RocketLaunch; busy: boolean }) {
  const t = useText('liveRoom')
  const hidden = useRoom((room) => room.hidden)
  const host = maskHero({ name: hostName ?? '' }, hidden)
  return (
    <>
      <FrescoImage source={levelPicture(level)} resizeMode="contain" style={styles.rocket} />
      <Text style={styles.text}>{t('rocket.congratulations', { host: host.name || '—', level })}</Text>
      <CardButton label={t('rocket.claim')} busy={busy} onPress={claimReward} />
    </>
  )
}

function Result({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const t = useText('common')
  return (
    <>
      {children}
      <CardButton label={t('buttons.ok')} onPress={onClose} />
    </>
  )
}

const styles = StyleSheet.create({
  rocket: { width: 180, height: 180 },
  cry: { width: 120, height: 120, marginBottom: spacing.lg },
  title: { ...typography.h1, textAlign: 'center', color: colors.goldLight },
  text: {
    ...typography.bodyLg,
    marginTop: spacing.sm,
    paddingHorizontal: spacing.md,
    textAlign: 'center',
    color: colors.text,
  },
  note: { ...typography.sm, textAlign: 'center', color: colors.textSecondary },
  close: { width: 48, height: 48, marginTop: spacing.md, alignItems: 'center', justifyContent: 'center' },
})
