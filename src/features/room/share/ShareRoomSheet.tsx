/*
 * Offers two ways to bring others in: picking friends inside the app, or sharing a text outside of
 * it. Either choice closes this sheet and then goes on. The outside way also takes the download
 * link from the app settings, which may be missing.
 */
import { useAppSettings } from '@/core/appSettings'
import { roomLayers } from '@/features/visit/roomLayers'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { Sheet } from '@/ui/sheets/Sheet'
import { shareOutside } from './shareOutside'

/** How to bring others into this room. */
export function ShareRoomSheet({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const { settings } = useAppSettings()
  // Gives back a handler, so `run` waits for the press. `close` comes first, so this sheet is on
  // its way out before the next thing opens.
  const closing = (run: () => unknown) => () => {
    close()
    run()
  }
  return (
    <Sheet visible={visible} onClose={close} kind="bottom" title={t('share.title')}>
      <ActionList
        items={[
          {
            label: t('share.toFriendTitle'),
            text: t('share.toFriendSubtitle'),
            icon: 'paper-plane-outline',
            run: closing(() => roomLayers.open('inviteFriends')),
          },
          {
            label: t('share.externalTitle'),
            text: t('share.externalSubtitle'),
            icon: 'share-social-outline',
            run: closing(() => shareOutside(settings?.general?.appDownloadLink)),
          },
          { label: t('share.cancel'), icon: 'close', run: close },
        ]}
      />
    </Sheet>
  )
}
