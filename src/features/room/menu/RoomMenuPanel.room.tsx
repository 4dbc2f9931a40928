import { useEffect, useEffectEvent } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native'
import { useShallow } from 'zustand/react/shallow'
import { queryClient } from '@/core/queryClient'
import { tryPicturesAgain } from '@/features/games/menu/GamePicture'
import { GamesSection } from '@/features/games/menu/GamesSection'
import { gamesQuery } from '@/features/games/menu/gamesQuery'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { roomLayers } from '@/features/visit/roomLayers'
import { type RoomMenuTool, roomMenuTools, useRoomMenuTools } from '@/features/visit/roomMenuTools'
import { roomVoice } from '@/features/visit/roomVoice'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { MenuSection } from '@/ui/MenuSection'
import { MenuTile } from '@/ui/MenuTile'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing } from '@/ui/theme'
import { EffectVoicePanel } from './EffectVoicePanel'

const KEPT_MS = 120_000

roomLayers.add({ id: 'menu', order: 110, Component: RoomMenuPanel })
roomLayers.add({ id: 'effectVoice', order: 110, Component: EffectVoicePanel })

// The menu opens with its games.
addRoomEvents({ 'voice:room_state': () => queryClient.prefetchQuery({ ...gamesQuery, staleTime: KEPT_MS }) })
visit.onStart(tryPicturesAgain)

roomMenuTools.add({
  id: 'speakerOff',
  order: 20,
  icon: 'volume-high-outline',
  label: (t) => t('menu.turnOffSpeaker'),
  when: ({ voice }) => !voice.isSoundOff,
  run: roomVoice.toggleSound,
})
roomMenuTools.add({
  id: 'speakerOn',
  order: 20,
  icon: 'volume-mute-outline',
  color: colors.error,
  label: (t) => t('menu.turnOnSpeaker'),
  when: ({ voice }) => voice.isSoundOff,
  run: roomVoice.toggleSound,
})
roomMenuTools.add({
  id: 'effectVoice',
  order: 40,
  material: 'tune-variant',
  label: (t) => t('menu.effectAndSound'),
  run(close) {
    close()
    roomLayers.open('effectVoice')
  },
})

/** What everybody in a room can open. */
function RoomMenuPanel({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const { height } = useWindowDimensions()
  const all = useRoomMenuTools()
  const shown = useRoom(useShallow((room) => all.filter(({ when }) => !when || when(room))))
  const tellTools = useEffectEvent(() => {
    for (const { onOpen } of shown) onOpen?.()
  })
  useEffect(() => {
    if (visible) tellTools()
  }, [visible])

  const toTile = (tool: RoomMenuTool) => <ToolTile key={tool.id} tool={tool} close={close} />
  return (
    <Sheet visible={visible} onClose={close} kind="bottom" label={t('pageButtons.menu')} lacksClose scrolls={false}>
      <ScrollView style={{ maxHeight: 0.82 * height }} contentContainerStyle={styles.sections}>
        <GamesSection close={close} />
        <MenuSection title={t('menu.interactive')}>{shown.filter(({ picture }) => picture).map(toTile)}</MenuSection>
        <MenuSection title={t('menu.tools')}>{shown.filter(({ picture }) => !picture).map(toTile)}</MenuSection>
      </ScrollView>
    </Sheet>
  )
}

function ToolTile({ tool, close }: { tool: RoomMenuTool; close: () => void }) {
  const t = useText('liveRoom')
  const { icon, material, picture, color = colors.primary, label, run } = tool
  return (
    <MenuTile label={label(t)} color={color} onPress={() => run(close)}>
      {icon && <Icon name={icon} size={26} color={color} />}
      {material && <MaterialIcon name={material} size={26} color={color} />}
      {picture && <FrescoImage source={picture} resizeMode="contain" style={styles.picture} />}
    </MenuTile>
  )
}

const styles = StyleSheet.create({
  sections: { gap: spacing.xxl, padding: spacing.lg },
  picture: { width: 34, height: 34 },
})
