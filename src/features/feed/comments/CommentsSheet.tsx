import { StatusBar } from 'react-native'
import { useInFront } from '@/core/pages/useInFront'
import { useText } from '@/i18n/useText'
import { Sheet } from '@/ui/sheets/Sheet'
import { Comments } from './Comments'
import { sheetLook } from './commentLook'
import { sheetWords } from './commentWords'

type CommentsSheetProps = { visible: boolean; postId: string; onClose: () => void }

/** The comments of a post over the list it stands in. */
export function CommentsSheet({ visible, postId, onClose }: CommentsSheetProps) {
  const words = sheetWords(useText('components'))
  // A notice that is pressed opens a page or a room. The comments are there again on the way back.
  const isInFront = useInFront()
  return (
    <Sheet
      kind="full"
      title={words.title}
      ink={sheetLook.ink}
      scrolls={false}
      visible={visible && isInFront}
      onClose={onClose}
    >
      <StatusBar barStyle="dark-content" />
      <Comments key={postId} postId={postId} words={words} look={sheetLook} />
    </Sheet>
  )
}
