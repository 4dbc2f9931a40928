/*
 * Draws two people side by side, with what joins them in between: the plaque of the relation given
 * as `shown`, or a heart picture when there is none. It fetches and keeps nothing itself. Faces,
 * relation and config come in as props, and the name on the plaque is worked out from the
 * relation's type at each render.
 */
import type { GuardianConfig, GuardianRelation } from '@protocol/guardians'
import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { spacing, typography } from '@/ui/theme'
import { CP, HEART } from '../cpArt'
import { relateNameTr } from '../guardianNames'
import { GuardianIntimacyCard } from './GuardianIntimacyCard'

/**
 * Spread whole into `Person`, so a field added here becomes a prop there.
 */
type Face = { name: string; avatar?: string | null }

type SpaceHeaderProps = {
  me: Face
  partner: Face
  /** What everybody sees of the two. */
  shown: GuardianRelation | undefined
  /**
   * Read only to name the relation's type, so it plays no part while the heart stands in the
   * middle.
   */
  config: GuardianConfig | null | undefined
}

/** Two people, and what they are to each other. */
export function SpaceHeader({ me, partner, shown, config }: SpaceHeaderProps) {
  const t = useText('screens')
  return (
    <View style={styles.pair}>
      <Person {...me} />
      {shown ? (
        <GuardianIntimacyCard level={shown.relateLevel} name={relateNameTr(t, shown.relateType, config)} size={96} />
      ) : (
        <FrescoImage source={HEART.cp} resizeMode="contain" style={styles.heart} />
      )}
      <Person {...partner} />
    </View>
  )
}

/**
 * The name is kept to one line and the column can shrink below its 112, so a long name is cut
 * instead of pushing the middle aside.
 */
const Person = ({ name, avatar }: Face) => (
  <View style={styles.person}>
    <Avatar uri={avatar} name={name} size={80} ring={ring} />
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
  </View>
)

/**
 * Stands below `Person` but is read only when that renders, after the whole module has run. Being
 * one constant, it stays the same object from render to render.
 */
const ring = { color: CP.pinkLight, width: 2 }

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'center', paddingVertical: spacing.xl },
  person: { flexShrink: 1, width: 112, alignItems: 'center', gap: spacing.sm },
  name: {
    ...typography.bodyLg,
    maxWidth: '100%',
    color: CP.white,
    textShadowColor: CP.dim80,
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 4,
  },
  heart: { width: 64, height: 64, marginHorizontal: spacing.lg, marginTop: spacing.sm },
})
