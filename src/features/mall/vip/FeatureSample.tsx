import type { VipLevel } from '@protocol/vip'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { MessageBubble } from '@/features/visit/chat/MessageBubble'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { colors, fonts, palette, spacing, typography } from '@/ui/theme'
import { SampleEntrance } from './SampleEntrance'
import { VipPill } from './VipPill'
import type { PreviewKind } from './vipFeatures'

/** A privilege at work. */
export function FeatureSample({ kind, entry }: { kind: PreviewKind; entry: VipLevel }) {
  const t = useText('screens')
  const { frameImageUrl, frameAnimationUrl, bubbleImageUrl, carAnimationUrl, carImageUrl } = entry
  const samples: Partial<Record<PreviewKind, ReactNode>> = {
    badge: <VipPill entry={entry} size={40} />,
    frame: <Thing uri={frameImageUrl || frameAnimationUrl} icon="person-circle-outline" />,
    car: <Thing uri={carAnimationUrl || carImageUrl} icon="car-sport-outline" />,
    message: <SampleMessage imageUrl={bubbleImageUrl} />,
    entrance: <SampleEntrance entry={entry} />,
    'text-animation': <Text style={[styles.words, styles.spread]}>{`⬌ ${t('vipCenter.sampleFlying')} ⬌`}</Text>,
    emoji: (
      <View style={styles.row}>
        {['😄', '🎉', '✨', '🔥', '👑'].map((sign) => (
          <Text key={sign} style={styles.emoji}>
            {sign}
          </Text>
        ))}
      </View>
    ),
    'colored-text': <ColouredName />,
    shield: (
      <>
        <Icon name="shield-checkmark-outline" size={64} color={palette.cyan.light} />
        <Text style={styles.words}>{t('vipCenter.youAreProtected')}</Text>
      </>
    ),
    number: (
      <>
        <Text style={styles.number}>25</Text>
        <Text style={styles.words}>{t('vipCenter.micSeats')}</Text>
      </>
    ),
    video: (
      <>
        <Icon name="videocam-outline" size={64} color={palette.magenta.light} />
        <View style={styles.over}>
          <Icon name="play-circle" size={40} color={colors.white} />
        </View>
      </>
    ),
  }
  return <View style={styles.stage}>{samples[kind] ?? <Sign icon="ribbon-outline" />}</View>
}

const Sign = ({ icon }: { icon: IconName }) => <Icon name={icon} size={48} color={palette.gold.base} />

function Thing({ uri, icon }: { uri?: string; icon: IconName }) {
  return uri ? <EffectMedia uri={uri} loops={0} style={StyleSheet.absoluteFill} /> : <Sign icon={icon} />
}

function SampleMessage({ imageUrl }: { imageUrl?: string }) {
  const t = useText('screens')
  return (
    <MessageBubble bubble={imageUrl ? { imageUrl } : null} style={styles.bubble}>
      <Text style={styles.message}>{t('mall.sampleMessage')}</Text>
    </MessageBubble>
  )
}

function ColouredName() {
  const t = useText('screens')
  const { colors: tones } = palette.vipNickname
  return (
    <Text style={styles.name}>
      {[...t('vipCenter.sampleName')].map((letter, i) => (
        <Text key={i} style={{ color: tones[i % tones.length] }}>
          {letter}
        </Text>
      ))}
    </Text>
  )
}

const styles = StyleSheet.create({
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.xs },
  words: { ...typography.h3, color: colors.text },
  spread: { fontWeight: '700', letterSpacing: 1 },
  row: { flexDirection: 'row', alignSelf: 'stretch', justifyContent: 'space-evenly' },
  emoji: { fontSize: 32, lineHeight: 40 },
  number: { fontFamily: fonts.sans, fontSize: 56, lineHeight: 62, fontWeight: '800', color: palette.cyan.light },
  over: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  bubble: { alignSelf: 'center' },
  message: { ...typography.body, color: colors.text },
  name: { fontFamily: fonts.sans, fontSize: 30, lineHeight: 40, fontWeight: '800' },
})
