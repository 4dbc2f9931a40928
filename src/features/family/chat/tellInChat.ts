import { dialog } from '@/ui/sheets/dialog'
import type { FamilyTalk } from './familyTalk'

/** What went wrong in a chat; nobody needs to know once it is closed. */
export const tellInChat = ({ over }: FamilyTalk, title: string, message: string): Promise<void> =>
  dialog.tell({ title, message, tone: 'error', icon: 'alert-circle-outline', until: over.signal })
