import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import type { SeatPair } from '../seatPlaces'

type Props = {
  /** Without one it is closed: also when they no longer sit together. */
  pair: SeatPair | null
  effectUrl: string
  onClose: () => void
}

/** Says what moves between two people on their seats. */
export function PairFrameSheet({ pair, effectUrl, onClose }: Props) {
  const t = useText('liveRoom')
  // Stays as it was while it leaves.
  const [shown, setShown] = useState(pair)
  if (pair && pair !== shown) setShown(pair)

  return (
    <Sheet visible={pair !== null} kind="card" title={t('room.doubleFrameTitle')} onClose={onClose}>
      <View style={styles.content}>
        <View style={styles.preview}>
          {shown?.people.map(({ id, name, avatar, equippedFrameUrl }) => (
            <View key={id} style={styles.face}>
              <AvatarWithFrame
                profilePicture={avatar}
                name={name}
                equippedFrameUrl={equippedFrameUrl}
                size={40}
                frameOverflow
              />
            </View>
          ))}
          {effectUrl !== '' && <EffectMedia uri={effectUrl} loops={0} style={styles.effect} />}
        </View>
        <Text style={styles.text}>{t('room.doubleFrameDesc')}</Text>
        <Button label={t('room.doubleFrameOk')} onPress={onClose} />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: spacing.lg, padding: spacing.lg, paddingTop: 0 },
  preview: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', height: 90 },
  face: { width: 65, height: 65, alignItems: 'center', justifyContent: 'center' },
  effect: { position: 'absolute', alignSelf: 'center', left: '50%', marginLeft: -24, width: 48, height: 48 },
  text: { ...typography.body, color: colors.textSecondary, textAlign: 'center' },
})
