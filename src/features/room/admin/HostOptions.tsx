/*
 * Lays out the control grid of a room and decides which controls a viewer gets. Labels, icons and
 * ticks follow the room store, so one entry serves both directions of a switch. A press closes the
 * sheet and then either runs a command or opens another layer by its id. Two entries ask for
 * permission first and keep the sheet open if it is refused.
 */
import { handleCloseRoom } from '@/features/visit/door/closeRoom'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { type Action, ActionList } from '@/ui/lists/ActionList'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette } from '@/ui/theme'
import { handleCleanChat, handleLockChat, handleUnlockChat } from '../chat/chatCommands'
import { canOpenScoreboard, canPrepareBattle } from '../events/roomModes'
import { openCinema } from '../media/video/cinema.room'
import { useIsModerator } from '../page/useIsModerator'
import { handleToggleHidden, handleToggleImages, handleToggleMusic, handleUnlockRoom } from '../state/hostOptions.room'

/** The controls of a room: all of them for its host, a few for its admins. */
export function HostOptions({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const isHost = useRoom((room) => room.isHost)
  const isModerator = useIsModerator()
  // Only an explicit false counts as locked. While the room is missing, the entry offers to lock.
  const isLocked = useRoom(({ room }) => room?.isPublic === false)
  const settings = useRoom((room) => room.settings)
  const hasScoreboard = useRoom(({ scoreboard }) => scoreboard !== null)
  // Stands after the last hook, so that the order of hooks holds when somebody gains or loses the
  // role while this is mounted.
  if (!isModerator) return null

  // Wraps a command into a press handler that closes the sheet before the command runs, so that
  // closing doesn't come after whatever the command opens.
  const closing = (run: () => unknown) => () => {
    close()
    run()
  }
  // Gives back a handler and opens nothing by itself. Entries use it directly as run, or call the
  // result once a check has passed.
  const opening = (id: string) => closing(() => roomLayers.open(id))
  const isChatLocked = settings?.isChatLocked === true

  // Entries without a when are there for admins too: clearing the chat, music and watching
  // together. A new entry needs when: isHost to stay with the host. The ticks differ in their
  // default: images count as allowed unless the settings say false, while hidden and music need an
  // explicit true, so missing settings show images ticked and the other two not.
  const items: Action[] = [
    {
      label: t(isLocked ? 'host.unlock' : 'host.lock'),
      icon: isLocked ? 'lock-open-outline' : 'lock-closed-outline',
      color: palette.gold.base,
      when: isHost,
      run: isLocked ? closing(handleUnlockRoom) : opening('lockRoom'),
    },
    { label: t('host.clearChat'), icon: 'trash-outline', color: palette.ruby.light, run: closing(handleCleanChat) },
    {
      label: t(isChatLocked ? 'host.unlockChat' : 'host.lockChat'),
      icon: isChatLocked ? 'chatbubble-outline' : 'chatbubbles-outline',
      when: isHost,
      run: closing(isChatLocked ? handleUnlockChat : handleLockChat),
    },
    {
      label: t('host.theme'),
      icon: 'color-palette-outline',
      color: colors.genderOther,
      when: isHost,
      run: opening('themes'),
    },
    {
      label: t('host.hide'),
      icon: 'eye-off-outline',
      color: palette.magenta.light,
      checked: settings?.isHidden === true,
      when: isHost,
      run: closing(handleToggleHidden),
    },
    {
      label: t('roomImage.hostToggle'),
      icon: 'image-outline',
      color: colors.success,
      checked: settings?.allowImages !== false,
      when: isHost,
      run: closing(handleToggleImages),
    },
    {
      label: t('host.music'),
      icon: 'musical-notes-outline',
      color: palette.cyan.light,
      checked: settings?.musicEnabled === true,
      run: closing(handleToggleMusic),
    },
    { label: t('host.micMode'), icon: 'mic-outline', when: isHost, run: opening('micMode') },
    {
      label: t('host.teamBattle'),
      material: 'sword-cross',
      color: palette.ruby.light,
      when: isHost,
      // The check comes before closing: if it gives false, the && stops there, the sheet stays and
      // no layer opens. The last pair of brackets calls the handler that opening has built.
      run: () => canPrepareBattle() && opening('teamBattle')(),
    },
    {
      label: t(hasScoreboard ? 'scoreboard.edit' : 'host.scoreboard'),
      material: 'scoreboard',
      color: palette.amber.base,
      when: isHost,
      // Checked before closing, like the team battle. Whether a scoreboard is there changes only
      // the label; both cases open the same layer.
      run: () => canOpenScoreboard() && opening('scoreboard')(),
    },
    {
      label: t('host.watchTogether'),
      icon: 'logo-youtube',
      color: palette.ruby.base,
      run: closing(openCinema),
    },
    {
      label: t('partySquare.announce'),
      icon: 'balloon-outline',
      color: palette.magenta.base,
      when: isHost,
      run: closing(() => leaveRoomFor('PartyCreate')),
    },
    { label: t('host.adminLogs'), icon: 'settings-outline', when: isHost, run: opening('adminLogs') },
    {
      label: t('host.closeRoom'),
      icon: 'close-circle-outline',
      color: colors.error,
      when: isHost,
      run: closing(handleCloseRoom),
    },
  ]

  return (
    <Sheet visible={visible} onClose={close} kind="bottom" label={t('pageButtons.hostOptions')} lacksClose>
      <ActionList look="grid" items={items} />
    </Sheet>
  )
}
