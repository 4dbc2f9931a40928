import { grouped } from '@/core/numbers'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { openChatInput } from './chatInput'
import { PackSheet } from './PackSheet'
import { useImageRights } from './roomImages'

roomLayers.add({ id: 'flyingPacks', order: 110, Component: FlyingPacks })
roomLayers.add({ id: 'imagePacks', order: 110, Component: ImagePacks })

type LayerProps = { visible: boolean; close: () => void }

/** That is where people came from. */
const backToInput = (close: () => void) => () => {
  close()
  openChatInput()
}

function FlyingPacks({ visible, close }: LayerProps) {
  const t = useText('liveRoom')
  const terms = useRoom(({ flying }) => flying.terms)
  return (
    <PackSheet
      visible={visible}
      onClose={backToInput(close)}
      kind="flying_msg"
      packs={terms?.packs ?? []}
      texts={{
        title: t('flyingMsg.offerTitle'),
        offer: t('flyingMsg.offerDesc', { price: grouped(terms?.coinPrice) }),
        left: t('flyingMsg.left', { count: terms?.quota ?? 0 }),
        size: (count) => t('flyingMsg.packSize', { count }),
        bought: (count) => t('flyingMsg.bought', { count }),
        notEnough: t('flyingMsg.notEnoughCoinsBuy'),
        failed: t('flyingMsg.buyFailed'),
      }}
    />
  )
}

function ImagePacks({ visible, close }: LayerProps) {
  const t = useText('liveRoom')
  const rights = useImageRights()
  return (
    <PackSheet
      visible={visible}
      onClose={backToInput(close)}
      kind="room_image"
      packs={rights?.packs ?? []}
      texts={{
        title: t('roomImage.offerTitle'),
        offer: t('roomImage.offerDesc'),
        left: t('roomImage.left', { count: rights?.quota ?? 0 }),
        size: (count) => t('roomImage.packSize', { count }),
        none: t('roomImage.noPacks'),
        bought: (count) => t('roomImage.bought', { count }),
        notEnough: t('roomImage.notEnoughCoins'),
        failed: t('roomImage.buyFailed'),
      }}
    />
  )
}
