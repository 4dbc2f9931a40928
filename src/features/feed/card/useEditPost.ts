import type { Post } from '@protocol/feed'
import { askOnSheet } from '@/ui/sheets/askOnSheet'
import { useAction } from '@/ui/useAction'
import type { EditWords } from './PostEditor'

const loadEditor = async () => (await import('./PostEditor')).PostEditor

/** `run()` opens a sheet for its words. What is written there stays, whatever becomes of the list below. */
export const useEditPost = (post: Post, words: EditWords) =>
  useAction({ send: () => askOnSheet(loadEditor, { post, words }) })
