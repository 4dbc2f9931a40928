import { useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThreadList } from '@/features/chat/thread/ThreadList'
import { measureStage } from '@/features/games/inRoom/gameStage'
import { Avatar } from '@/features/people/Avatar'
import type { RoomChatMessage, UserLine } from '@/features/visit/chat/chatTypes'
import { useRoom } from '@/features/visit/useRoom'
import { isolate } from '@/i18n/isolate'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { useChatLines } from './useChatLines'

/** While a game is on: room for it, and the last words below in a small strip. Every touch belongs to the game. */
export function GameChatArea() {
  const lines = useChatLines().filter(isUserLine)
  const hasPouch = useRoom(({ pouches }) => pouches.length > 0)
  const stage = useRef<View>(null)
  const measure = () => measureStage(stage.current)
  return (
    <View onLayout={measure} style={styles.area}>
      <View ref={stage} collapsable={false} onLayout={measure} style={styles.stage} />
      <View style={styles.strip}>
        <ThreadList
          items={lines}
          idOf={lineId}
          renderItem={drawPill}
          contentStyle={[styles.pills, hasPouch && styles.besidePouch]}
        />
      </View>
    </View>
  )
}

const isUserLine = (line: RoomChatMessage): line is UserLine => line.type === 'message'

const lineId = ({ id }: UserLine) => String(id)

const drawPill = (line: UserLine) => <Pill {...line} />

/** A picture has no words. */
const PICTURE = '🖼️'

const Pill = ({ isInvisible, avatar, username, text }: UserLine) => (
  <View style={styles.pill}>
    <Avatar uri={isInvisible ? null : avatar} name={isInvisible ? undefined : username} size={18} fallback="glyph" />
    <Text numberOfLines={1} style={styles.text}>
      <Text style={styles.name}>{isolate(username)}:</Text> {text || PICTURE}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  area: { flex: 1, pointerEvents: 'box-none' },
  stage: { flex: 1, pointerEvents: 'none' },
  strip: { height: 62, marginBottom: spacing.s6 },
  pills: { gap: spacing.xs, paddingHorizontal: spacing.md },
  besidePouch: { paddingRight: 60 },
  pill: {
    alignSelf: 'flex-start',
    maxWidth: '92%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    padding: 2,
    paddingRight: spacing.s10,
    borderRadius: 11,
    backgroundColor: palette.overlay.base,
  },
  text: { ...typography.sm, flexShrink: 1, color: colors.text },
  name: { fontWeight: '700', color: palette.gold.light },
})
