import type { RelationPartner } from '@protocol/relations'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { CpPairAvatar } from './CpPairAvatar'
import { hasHeart } from './cpArt'

const SIZE = 72

type CoupleHeroProps = {
  owner: Omit<RelationPartner, '_id'>
  partner: RelationPartner
  level: unknown
  /** Without it, touches go through to what lies below. */
  onPressPartner?: (partner: RelationPartner) => void
  style?: StyleProp<ViewStyle>
}

/** The couple on a profile's cover: whose profile it is, and the one they show. */
export function CoupleHero({ owner, partner, level, onPressPartner, style }: CoupleHeroProps) {
  return (
    <View style={[styles.box, style]}>
      <CpPairAvatar
        leftAvatar={owner.profilePicture}
        leftFrame={owner.equippedFrameUrl}
        leftName={owner.username}
        rightAvatar={partner.profilePicture}
        rightFrame={partner.equippedFrameUrl}
        rightName={partner.username}
        showHeart={hasHeart(level)}
        size={SIZE}
      />
      {onPressPartner && (
        <Pressable
          role="button"
          aria-label={partner.username ?? 'CP'}
          onPress={() => onPressPartner(partner)}
          style={styles.partner}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { alignSelf: 'center', pointerEvents: 'box-none' },
  partner: { position: 'absolute', right: 0, width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
})
