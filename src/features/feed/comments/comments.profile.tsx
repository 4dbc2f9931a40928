import { profileSlots } from '@/features/people/profileSlots'
import { CommentsSheet } from './CommentsSheet'

/** `open('comments', { postId })` */
profileSlots.add({ id: 'comments', place: 'sheet', Component: CommentsOfPost })

type SlotProps = { visible: boolean; params?: unknown; close: () => void }

function CommentsOfPost({ visible, params, close }: SlotProps) {
  const { postId = '' } = (params ?? {}) as { postId?: string }
  return <CommentsSheet visible={visible} postId={postId} onClose={close} />
}
