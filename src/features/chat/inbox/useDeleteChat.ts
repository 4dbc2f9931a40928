import { isLost } from '@/core/calls/requestKeys'
import { thisUser } from '@/features/people/unnamed'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { clearConversationMessages } from '../chatApi'
import { forgetConversation } from '../talk/conversation'
import type { ListedChat } from './chatRows'
import type { ChatList } from './useChatList'

/** Takes a conversation from the list, the server and this phone. The other side keeps theirs. */
export function useDeleteChat({ friend, conversation }: ListedChat, tell: ChatList['tell']) {
  const t = useText('screens')
  const common = useText('common')
  return useAction({
    ask: {
      title: t('chat.deleteConversation'),
      message: t('chat.deleteConfirm', { name: friend.username || thisUser }),
      icon: 'trash-outline',
      iconColor: colors.error,
      yes: common('buttons.delete'),
      no: common('buttons.cancel'),
      danger: true,
    },
    async send() {
      if (!conversation) return
      const forget = () => forgetConversation(friend._id, conversation._id)
      await clearConversationMessages(conversation._id, true).catch(async (error) => {
        // Once deleted, nobody could press again to take it off this phone too. What the server still has loads again.
        if (isLost(error)) await forget()
        throw error
      })
      tell({ type: 'deleted', conversationId: conversation._id })
      await forget()
    },
    // A friend stays among those one can write to, and the later pages have moved up. The tab counts anew.
    refresh: [['conversations'], ['tabs', 'unreadMessages']],
    failed: (error) =>
      dialog.fail(error, {
        fallback: common('alerts.failedToDeleteConversation'),
        icon: 'alert-circle-outline',
      }),
  })
}
