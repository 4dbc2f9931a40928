import { useNavigation, useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSocket } from '@/core/connection/socket'
import { go } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { useSessionUser } from '@/core/session'
import { useToldHere } from '@/features/notifications/useToldHere'
import { type Person, toPerson } from '@/features/people/toPerson'
import { pairStatusQuery } from '@/features/relations/relationQueries'
import { lookAgainAtRelations } from '@/features/relations/relationsChanged'
import { useText } from '@/i18n/useText'
import { KeyboardArea, useFootPad } from '@/platform/screen/keyboard'
import { colors, spacing, typography } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { ChatGifts, useGiftShow } from './ChatGifts'
import { ChatHeader } from './ChatHeader'
import { ConnectionBanner } from './ConnectionBanner'
import { MessageComposer } from './composer/MessageComposer'
import { TypingIndicator } from './composer/TypingIndicator'
import { useWriting } from './composer/useWriting'
import { RecordingBar } from './media/RecordingBar'
import { useChatImages } from './media/useChatImages'
import { useVideoRecording } from './media/useVideoRecording'
import { useVoiceRecording } from './media/useVoiceRecording'
import { MessageActionMenu } from './messages/MessageActionMenu'
import { MessagesList } from './messages/MessagesList'
import type { ThreadMessage } from './talk/messageList'
import { useChatMessages } from './talk/useChatMessages'
import { useListAboveKeyboard } from './thread/useListAboveKeyboard'

type Params = RouteParams['ChatDetail']

/** The messages with one person. */
export function ChatDetailScreen() {
  const params = useRoute().params as Params
  // Another person on the same page begins anew.
  return <Chat key={params.userId} {...params} />
}

function Chat(params: Params) {
  const partner = partnerIn(params)
  const chat = useChatMessages(partner, params.conversationId || undefined)
  useToldHere('messages', partner.id)
  const { isConnected } = useSocket()
  const me = useSessionUser((user) => user?._id) ?? ''
  const { top } = useSafeAreaInsets()
  const listRef = useListAboveKeyboard(chat.isSeen)
  const [held, setHeld] = useState<ThreadMessage | null>(null)
  const images = useChatImages(chat)
  const voice = useVoiceRecording(partner.id, chat)
  const video = useVideoRecording(chat)
  const writing = useWriting(partner.id, chat, { ...images, ...voice })
  const isVip5 = useSessionUser((user) => (user?.vip?.level || user?.vipLevel || 0) >= 5)
  const warmUp = () => void lookAgainAtRelations(partner.id)
  const gifts = useGiftShow(chat, warmUp)
  const [isGiving, setGiving] = useGiftPanelState(params.openGiftPanel)

  return (
    <KeyboardArea style={[styles.page, { paddingTop: top, paddingBottom: useFootPad() }]}>
      <Header partner={partner} isOnline={chat.isPartnerOnline} />
      <ConnectionBanner isConnected={isConnected} />
      <MessagesList
        listRef={listRef}
        messages={chat.messages}
        currentUserId={me}
        partnerName={partner.name}
        hasMore={chat.hasMore}
        isLoadingOlder={chat.isLoadingOlder}
        onOlder={chat.loadOlder}
        onEnd={chat.setAtEnd}
        onLongPress={setHeld}
        onGiftPress={gifts.show}
      />
      {chat.isLoading && <Waiting />}
      <TypingIndicator isTyping={chat.typing} userName={partner.name} />
      {!chat.canReply && <StaffOnly />}
      {chat.canReply && voice.isRecording && (
        <RecordingBar onCancel={voice.cancelRecording} onStop={voice.stopRecording} />
      )}
      {chat.canReply && !voice.isRecording && (
        <MessageComposer
          {...writing.field}
          selectedImages={images.selectedImages}
          isPicking={images.isPicking}
          uploadingImages={images.uploadingImages}
          pendingVoice={voice.pendingVoice}
          isVip5={isVip5}
          onOpenGift={() => setGiving(true)}
          onPickImages={images.pickImages}
          onRemoveImage={images.removeSelectedImage}
          onStartRecording={voice.startRecording}
          onRecordVideo={video.recordVideo}
          onDiscardPendingVoice={voice.discardPendingVoice}
        />
      )}
      <MessageActionMenu
        message={held}
        currentUserId={me}
        onDismiss={() => setHeld(null)}
        onEdit={writing.edit}
        onRetry={writing.retry}
        onRecall={chat.recall}
        onDrop={chat.drop}
      />
      <ChatGifts
        partner={partner}
        show={gifts}
        isPanelOpen={isGiving}
        closePanel={() => setGiving(false)}
        onGiven={() => {
          chat.catchUp()
          warmUp()
        }}
      />
    </KeyboardArea>
  )
}

/** As whoever opened the page knew them. */
const partnerIn = ({ userId, userName, userAvatar, userVipLevel, isOnline }: Params): Person =>
  toPerson({
    _id: userId,
    username: userName,
    profilePicture: userAvatar,
    vipLevel: userVipLevel,
    isOnline: String(isOnline) === 'true',
  })

function Header({ partner, isOnline }: { partner: Person; isOnline: boolean }) {
  const navigation = useNavigation()
  const { id: userId, name, avatar } = partner
  const { data: pair } = useQuery(pairStatusQuery(userId))
  return (
    <ChatHeader
      partner={partner}
      isOnline={isOnline}
      heat={pair?.points}
      onBack={navigation.goBack}
      onAvatarPress={() => go('UserProfile', { userId })}
      onHeartPress={() => go('Relationship', { userId, userName: name, userAvatar: avatar ?? undefined })}
    />
  )
}

/** Open when asked to, also by whoever opens the page: each such wish counts once. */
function useGiftPanelState(isWished: boolean | undefined) {
  const navigation = useNavigation()
  const [isOpen, setOpen] = useState(false)
  const open = useEffectEvent(() => {
    navigation.setParams({ openGiftPanel: undefined } as object)
    setOpen(true)
  })
  useEffect(() => {
    if (isWished) open()
  }, [isWished])
  return [isOpen, setOpen] as const
}

const PATIENCE_MS = 500

/** An empty page would look as if nobody had written yet. */
function Waiting() {
  const isLate = useReady(PATIENCE_MS)
  return isLate && <ActivityIndicator size="large" color={colors.primary} style={styles.waiting} />
}

function StaffOnly() {
  const t = useText('components')
  return (
    <View style={styles.staffOnly}>
      <Text style={styles.notice}>{t('chatDetail.staffOnlyNotice')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  // In a wide window, answers would stand far from questions.
  page: { flex: 1, width: '100%', maxWidth: 600, alignSelf: 'center' },
  waiting: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  staffOnly: { padding: spacing.lg, borderTopWidth: 1, borderTopColor: colors.border },
  notice: { ...typography.body, color: colors.textSecondary, textAlign: 'center' },
})
