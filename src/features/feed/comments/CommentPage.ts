import { createContext, useContext } from 'react'
import { isTyping } from '@/platform/screen/isTyping'
import { dialog } from '@/ui/sheets/dialog'
import type { CommentLook } from './commentLook'
import type { CommentWords } from './commentWords'

type Page = {
  postId: string
  words: CommentWords
  look: CommentLook
  /** Where comments are written. */
  focusField: () => void
}

export const CommentPage = createContext<Page | null>(null)

/** What the parts of a page of comments have in common. */
export function useCommentPage() {
  const page = useContext(CommentPage)
  if (!page) throw new Error('No comments around this widget')
  const { words, look } = page
  /** `sentence`: what wasn't done. */
  const fail = (error: unknown, sentence: string) =>
    dialog.fail(error, {
      title: words.error,
      refused: sentence,
      icon: look.failure,
      withCode: false,
      // Late, it finds them at their next comment, or in a chat.
      isNews: isTyping(),
    })
  return { ...page, ink: look.ink, fail }
}
