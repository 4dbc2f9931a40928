/*
 * Shows somebody's closest friends as a row of small cards with the relation's title, a picture
 * and a name; a press opens the friend's profile. The outer component only asks for the list. The
 * row is a component of its own, mounted once there is a friend to show, so its ref and mouse
 * scrolling start with a ScrollView in place.
 */
import type { CoupleRelation } from '@protocol/relations'
import { useQuery } from '@tanstack/react-query'
import { useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { GradientBox } from '@/ui/GradientBox'
import { FittingText } from '@/ui/text/FittingText'
import { gradients, radius, spacing, typography } from '@/ui/theme'
import { CP, cpFont } from './cpArt'
import { relationTitle } from './relationList'
import { closeFriendsQuery } from './relationQueries'

type CompactStripProps = { userId: string; onOpenProfile: (userId: string) => void }

/** Somebody's closest friends, as small cards. */
export function CompactStrip({ userId, onOpenProfile }: CompactStripProps) {
  // Until a list has arrived, and also when the first request fails, the default makes it look
  // like no friends, and nothing is drawn.
  const { data: friends = [] } = useQuery(closeFriendsQuery(userId))
  // The comparison yields false for an empty list. A bare length would yield 0, which React Native
  // can't draw outside a Text.
  return friends.length > 0 && <Cards friends={friends} onOpenProfile={onOpenProfile} />
}

type CardsProps = Pick<CompactStripProps, 'onOpenProfile'> & { friends: readonly CoupleRelation[] }

function Cards({ friends, onOpenProfile }: CardsProps) {
  const t = useText('screens')
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.cards}
    >
      {friends.map(({ partner, ...relation }) => {
        // A relation may lack its partner. The general word for a user then stands as the name,
        // and the avatar gets no picture.
        const { _id = '', username = t('common:user'), profilePicture } = partner ?? {}
        return (
          <Pressable
            key={_id}
            role="button"
            onPress={() => onOpenProfile(_id)}
            style={({ pressed }) => pressed && styles.pressed}
          >
            <GradientBox colors={gradients.magentaDeep} style={styles.card}>
              <FittingText minScale={0.7} style={styles.title}>
                {relationTitle(t, relation)}
              </FittingText>
              <Avatar uri={profilePicture} name={username} size={36} ring={ring} />
              <Text numberOfLines={1} style={styles.name}>
                {username}
              </Text>
            </GradientBox>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

/**
 * Kept outside the component so that renders pass the same object.
 */
const ring = { color: CP.white, width: 1.5 }

/**
 * The band behind both title and name. The card centres its children, so without the stretch a
 * band would be only as wide as its text. With "as const" values such as 'center' stay literal, as
 * the style types require.
 */
const strip = {
  ...typography.xs,
  alignSelf: 'stretch',
  paddingHorizontal: spacing.xs,
  textAlign: 'center',
  color: CP.white,
  backgroundColor: CP.white15,
} as const

/**
 * In a card, space-between holds the title at the top and the name at the bottom with the avatar
 * between them, and the hidden overflow cuts both bands to the rounded corners.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  cards: { flexGrow: 1, justifyContent: 'center', gap: spacing.sm },
  card: {
    width: 65,
    height: 88,
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: radius.md,
    overflow: 'hidden',
  },
  title: { ...strip, fontWeight: cpFont.bold },
  name: strip,
  pressed: { opacity: 0.7 },
})
