import { roomRights } from '@protocol/rules/roomRights'
import { useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { pressBehind } from '@/platform/screen/pressBehind'
import { ActionList } from '@/ui/lists/ActionList'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { colors, palette, radius, shadows, spacing } from '@/ui/theme'
import { handleAddAdmin } from '../state/moderation'
import { askToBlock, askToRemoveAdmin, askToRemoveFromRoom, inviteToMic } from './memberActions'
import { type Box, MENU_WIDTH, menuPlace } from './menuPlace'

export type MenuTarget = {
  id: string
  name: string
  seatNumber: number | null
  isAdmin: boolean
  /** In the room. Followers of its host may be anywhere. */
  isHere: boolean
  /** Of the window, like every box that is measured. */
  button: Box
}

type MemberMenuProps = { target: MenuTarget; visible: boolean; onClose: () => void; closeList: () => void }

/** What can be done with somebody in the list, beside the button that opens it. */
export function MemberMenu({ target, visible, onClose, closeList }: MemberMenuProps) {
  const t = useText('common')
  const layer = useRef<View>(null)
  const [area, setArea] = useState<Box | null>(null)
  const measure = () => layer.current?.measureInWindow((x, y, width, height) => setArea({ x, y, width, height }))

  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={onClose}>
      <View ref={layer} onLayout={measure} style={styles.layer}>
        <Pressable role="button" aria-label={t('buttons.close')} {...pressBehind(onClose)} style={styles.backdrop} />
        {area && (
          <FocusedView role="menu" style={[styles.menu, menuPlace(target.button, area)]}>
            <Entries target={target} closeMenu={onClose} closeList={closeList} />
          </FocusedView>
        )}
      </View>
    </OverlaySheet>
  )
}

type EntriesProps = { target: MenuTarget; closeMenu: () => void; closeList: () => void }

function Entries({ target, closeMenu, closeList }: EntriesProps) {
  const t = useText('liveRoom')
  const { id, name, seatNumber, isAdmin, isHere } = target
  const room = useRoom((state) => state.room)
  const me = useRoom((state) => state.me)
  const rights = roomRights(me.id, id, room)
  const isHost = rights.block
  const closing = (run: () => unknown) => () => {
    closeMenu()
    run()
  }
  // The list closes once it is done, not after a "no".
  const removing = (ask: (id: string, name: string) => Promise<boolean>) =>
    closing(async () => {
      if (await ask(id, name)) closeList()
    })

  return (
    <>
      <ActionList
        items={[
          {
            label: t('members.makeAdmin'),
            icon: 'shield-checkmark-outline',
            when: isHost && !isAdmin,
            run: closing(() => handleAddAdmin(id, name)),
          },
          {
            label: t('members.removeAdmin'),
            icon: 'shield',
            when: isHost && isAdmin,
            run: closing(() => askToRemoveAdmin(id, name)),
          },
          {
            label: t('seat.options'),
            icon: 'options-outline',
            when: seatNumber !== null,
            run: closing(() => {
              closeList()
              if (seatNumber) roomLayers.open('seatOptions', { seatNumber, userId: id })
            }),
          },
          {
            label: t('members.inviteToMic'),
            icon: 'mic-outline',
            when: isHere && seatNumber === null,
            run: closing(() => inviteToMic(id, name)),
          },
        ]}
      />
      <View style={styles.divider} />
      <ActionList
        items={[
          {
            label: t('members.remove'),
            icon: 'remove-circle-outline',
            tone: 'danger',
            when: isHere,
            run: removing(askToRemoveFromRoom),
          },
          {
            label: t('members.ban'),
            icon: 'hand-left-outline',
            tone: 'danger',
            when: isHost,
            run: removing(askToBlock),
          },
        ]}
      />
    </>
  )
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.55)' },
  menu: {
    position: 'absolute',
    width: MENU_WIDTH,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.xs,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: palette.glass.border,
    backgroundColor: colors.surfaceModal,
    ...shadows.lg,
  },
  divider: { height: 1, marginVertical: spacing.xs, backgroundColor: colors.borderLight },
})
