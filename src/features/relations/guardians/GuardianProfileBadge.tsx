import { Pressable, StyleSheet, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { relateTypeNameTr } from '../guardianNames'
import { guardianFrameSizeForAvatar } from '../guardianTiers'
import { guardianFrame } from '../relationArt'
import { guardianFace } from './guardianRows'
import { TierPill } from './TierPill'
import { useUserGuardians } from './useUserGuardians'

const BOX = 80
const FACE = 48

type GuardianProfileBadgeProps = { userId: string; onPress: (guardianId: string) => void }

/** The foremost of somebody's guardians. Nothing for people without any. */
export function GuardianProfileBadge({ userId, onPress }: GuardianProfileBadgeProps) {
  const t = useText('screens')
  const { items, config } = useUserGuardians(userId)
  const [first] = items
  if (!first) return null

  const { id, name, avatar, canOpen } = guardianFace(first)
  const relation = relateTypeNameTr(t, first.relateType, config)
  const size = guardianFrameSizeForAvatar(FACE, first.relateLevel)
  return (
    <Pressable
      role="button"
      aria-label={`${relation}: ${name}`}
      disabled={!canOpen}
      onPress={() => onPress(id)}
      style={({ pressed }) => [styles.badge, pressed && styles.pressed]}
    >
      <Avatar uri={avatar} name={name} size={FACE} />
      {/* Larger than the badge: it lies over its neighbours, who are to be pressed all the same. */}
      <View style={[styles.frame, { width: size, height: size, top: (BOX - size) / 2, left: (BOX - size) / 2 }]}>
        <FrescoImage source={guardianFrame(first.relateLevel)} resizeMode="contain" style={StyleSheet.absoluteFill} />
      </View>
      <View style={styles.relation}>
        <TierPill level={first.relateLevel} label={relation} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  badge: { width: BOX, height: BOX, alignItems: 'center', justifyContent: 'center' },
  frame: { position: 'absolute', pointerEvents: 'none' },
  relation: { position: 'absolute', bottom: 0, left: -12, right: -12, pointerEvents: 'none' },
  pressed: { opacity: 0.7 },
})
