import { useEffect, useState } from 'react'
import { type LayoutRectangle, StyleSheet, Text, View } from 'react-native'
import { ThreadList } from '@/features/chat/ThreadList'
import { Avatar } from '@/features/people/Avatar'
import { isolate } from '@/i18n/isolate'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { addRoomState, useRoom } from '../session/useRoom'
import type { RoomChatMessage, UserLine } from './chatTypes'
import { LineBoundary } from './LineBoundary'
import { useChatLines } from './useChatLines'

declare module '../session/useRoom' {
  interface RoomState {
    /** Where a game is drawn, measured like the chat area. Null until it is known, and without a game. */
    gameStage: { top: number; bottom: number } | null
  }
}
addRoomState({ gameStage: null })

/** While a game is on: room for it, and the last words below in a small strip. Every touch belongs to the game. */
export function GameChatArea() {
  const lines = useChatLines().filter(isUserLine)
  const [area, setArea] = useState<LayoutRectangle | null>(null)
  const [stage, setStage] = useState<LayoutRectangle | null>(null)

  useEffect(() => {
    if (!area || !stage) return
    const top = area.y + stage.y
    useRoom.setState({ gameStage: { top, bottom: top + stage.height } })
  }, [area, stage])
  useEffect(() => () => useRoom.setState({ gameStage: null }), [])

  return (
    <View onLayout={({ nativeEvent }) => setArea(nativeEvent.layout)} style={styles.area}>
      <View onLayout={({ nativeEvent }) => setStage(nativeEvent.layout)} style={styles.stage} />
      <View style={styles.strip}>
        <ThreadList items={lines} idOf={lineId} renderItem={drawPill} contentStyle={styles.pills} />
      </View>
    </View>
  )
}

const isUserLine = (line: RoomChatMessage): line is UserLine => line.type === 'message'

const lineId = ({ id }: UserLine) => String(id)

const drawPill = (line: UserLine) => (
  <LineBoundary>
    <Pill {...line} />
  </LineBoundary>
)

const Pill = ({ isInvisible, avatar, username, text }: UserLine) => (
  <View style={styles.pill}>
    <Avatar uri={isInvisible ? null : avatar} name={isInvisible ? undefined : username} size={18} fallback="glyph" />
    <Text numberOfLines={1} style={styles.text}>
      <Text style={styles.name}>{isolate(username)}:</Text> {text}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  area: { flex: 1, pointerEvents: 'box-none' },
  stage: { flex: 1, pointerEvents: 'none' },
  strip: { height: 62, marginBottom: spacing.s6 },
  pills: { gap: spacing.xs, paddingHorizontal: spacing.md },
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
