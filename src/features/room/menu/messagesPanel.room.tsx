import { useEffect } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { ConversationList } from '@/features/chat/inbox/ConversationList'
import { FriendsButton } from '@/features/chat/inbox/FriendsButton'
import { useInbox } from '@/features/chat/inbox/useInbox'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { countUnread } from '../state/unread.room'

roomLayers.add({ id: 'messages', order: 120, Component: MessagesPanel })

/** The conversations over the running room. A page that opens from here makes the room a bubble. */
function MessagesPanel({ visible, close }: { visible: boolean; close: () => void }) {
  const inbox = useInbox('room', visible)

  // What comes while it is open is seen here. Afterwards the server knows what is left.
  useEffect(() => {
    if (!visible) return
    useRoom.setState({ unread: 0 })
    return () => void countUnread()
  }, [visible])

  return (
    <Sheet
      visible={visible}
      onClose={close}
      kind="bottom"
      height="75%"
      scrolls={false}
      title={inbox.title}
      right={<FriendsButton onLeave={close} />}
    >
      <HeldTransfers onLeave={close} />
      <ConversationList inbox={inbox} onLeave={close} />
    </Sheet>
  )
}

/** For the owner of the staff side alone. */
function HeldTransfers({ onLeave }: { onLeave: () => void }) {
  const count = useRoom((room) => room.dealerPending)
  if (count === 0) return null

  const open = () => {
    onLeave()
    leaveRoomFor('StaffHub', { tab: 'dealer' })
  }
  return (
    <Pressable role="button" onPress={open} style={({ pressed }) => [styles.pill, pressed && styles.pressed]}>
      {/* The staff side is Turkish everywhere. */}
      <Text style={styles.pillText}>{`🫘 Satıcı onayı bekliyor: ${count}`}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    minHeight: 40,
    justifyContent: 'center',
    marginHorizontal: spacing.lg,
    marginBottom: spacing.xs,
    paddingHorizontal: spacing.lg,
    borderRadius: radius.full,
    backgroundColor: colors.success,
  },
  pressed: { opacity: 0.7 },
  pillText: { ...typography.bodySm, fontWeight: typography.weight.bold, color: colors.background },
})
