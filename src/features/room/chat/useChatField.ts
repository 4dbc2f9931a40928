import { useStoreValue } from '@/core/valueStore'
import { chatTextStore } from '@/features/visit/chat/roomChat'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { MAX_LENGTH, typeChatText } from './sendChat'

/** For a field that writes to the room: all of them hold the same text. */
export function useChatField(isFlying = false) {
  const t = useText('liveRoom')
  const value = useStoreValue(chatTextStore)
  const maxLength = useRoom(({ flying }) => (isFlying && flying.terms?.maxLength) || MAX_LENGTH)
  const placeholder = t(isFlying ? 'flyingMsg.placeholder' : 'room.typeMessage')
  return { value, placeholder, maxLength, onChangeText: typeChatText }
}
