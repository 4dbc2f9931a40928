/*
 * Draws up to three banners, one under the other, from the first rows of the couples' board. The
 * place picks the banner and the frame around the faces, and the row gives the two people and the
 * value. Each face opens its own profile.
 */
import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { Avatar } from '@/features/people/Avatar'
import type { Person } from '@/features/people/toPerson'
import { CpSlotImage } from '@/features/relations/CpSlotImage'
import type { Place } from '@/ui/lists/Podium'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { InHole } from '@/ui/pictures/InHole'
import { typography } from '@/ui/theme'
import type { LeaderboardRow } from '../../boardRows'
import { Opens } from '../../Opens'
import { profileOf } from '../../openRow'
import { INTIMACY_FRAME_HOLE } from '../../rankFrames'
import { INTIMACY_RANK } from './coupleArt'
import { SideName } from './SideName'

const places: readonly Place[] = [1, 2, 3]

/** The first three couples. One that lacks somebody leaves no gap. */
export const IntimacyTop3 = ({ top3 }: { top3: readonly LeaderboardRow[] }) => (
  <View style={styles.top}>
    {places.map((place) => {
      // The defaults cover a list shorter than three: with no row, `pair` is empty, and both
      // people are undefined.
      const { pair: [left, right] = [], value = 0 } = top3[place - 1] ?? {}
      // Both people must be there, or nothing is drawn for the place. If the second row lacks one,
      // the third couple moves up on the page but keeps the banner and frames of place 3.
      return left && right && <TopCouple key={place} place={place} left={left} right={right} value={value} />
    })}
  </View>
)

type TopCoupleProps = { place: Place; left: Person; right: Person; value: number }

function TopCouple({ place, left, right, value }: TopCoupleProps) {
  // Later children lie over earlier ones: the band at the back, then faces, names, heart and
  // score. The last three let touches through, so they do not block the faces beneath.
  return (
    <View style={styles.banner}>
      <CpSlotImage slot={`intimacy_bg_top${place}`} resizeMode="stretch" placeholder="surface" style={styles.band} />
      <View style={styles.faces}>
        <TopAvatar place={place} person={left} />
        <TopAvatar place={place} person={right} />
      </View>
      <View style={styles.names}>
        <View style={styles.name}>
          <SideName person={left} side={0} />
        </View>
        <View style={[styles.name, styles.rightName]}>
          <SideName person={right} side={1} />
        </View>
      </View>
      <FrescoImage source={INTIMACY_RANK.topHeart} resizeMode="contain" style={styles.heart} />
      <Text numberOfLines={1} style={styles.score}>
        {short(value, 'ranking')}
      </Text>
    </View>
  )
}

/**
 * `InHole` calls its child with a size, and the avatar is drawn at that size to suit the hole of
 * the frame. The frames differ by place, so the size is not fixed here.
 */
const TopAvatar = ({ place, person }: { place: Place; person: Person }) => (
  <Opens label={person.name} onPress={profileOf(person)}>
    <InHole frame={INTIMACY_FRAME_HOLE[place]} width={96}>
      {(size) => <Avatar uri={person.avatar} name={person.name} size={size} />}
    </InHole>
  </Opens>
)

/**
 * The names keep 92 free on each side for the faces. In a window 360 wide the banner has 332,
 * which leaves 148, or 71 for each name after the gap of 6.
 */
const styles = StyleSheet.create({
  // Wider, the wings of the banners would grow flat.
  top: { width: '100%', maxWidth: 440, alignSelf: 'center', paddingTop: 5 },
  banner: { height: 109, marginHorizontal: 14 },
  band: { position: 'absolute', top: 12.5, left: 0, right: 0, height: 84 },
  faces: { position: 'absolute', top: 6.5, left: 0, right: 0, flexDirection: 'row', justifyContent: 'space-between' },
  names: { position: 'absolute', top: 65.5, left: 92, right: 92, flexDirection: 'row', gap: 6, pointerEvents: 'none' },
  name: { flex: 1, alignItems: 'flex-start' },
  rightName: { alignItems: 'flex-end' },
  heart: { position: 'absolute', top: -10, alignSelf: 'center', width: 54, height: 54, pointerEvents: 'none' },
  score: {
    ...typography.md,
    position: 'absolute',
    top: 46,
    alignSelf: 'center',
    maxWidth: 60,
    fontWeight: typography.weight.medium,
    color: '#fff100',
    pointerEvents: 'none',
  },
})
