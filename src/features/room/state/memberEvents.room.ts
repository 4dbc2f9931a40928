import type { LiveRoomServerEvents, RoomUser } from '@protocol/room'
import { getUserId, normalizeAdminUser } from '@protocol/rules/roomRoles'
import { textIn } from '@/core/records'
import { hiddenLabel, resolveDisplayUser } from '@/features/people/hiddenNames'
import { applyChange } from '@/features/visit/applyChange'
import { addSystemMessage } from '@/features/visit/chat/roomMessages'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { buildMember } from '@/features/visit/people/roomPeople'
import { roomEffects } from '@/features/visit/roomEffects'
import type { RoomMember } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

const t = i18n.bind('liveRoom')

const findMember = (id: string): RoomMember | undefined => useRoom.getState().members.find((member) => member.id === id)

/** The name an event gives, unless we know that they hide. */
function shownName(id: string, name: string): string {
  const member = findMember(id)
  return member?.isInvisible ? member.name : name
}

addRoomEvents({
  'room:user_joined'(data) {
    if (!applyChange('room:user_joined', data)) return
    if (data.anonymousJoin) greetHidden(data.hiddenUser)
    else if (data.user) greet(data.user)
  },

  'room:user_left'(data) {
    const id = getUserId(data.userId) || getUserId(data.user)
    const member = findMember(id)
    if (applyChange('room:user_left', data)) sayGoodbye(id, member, id ? data : {})
  },

  'room:admin_added'(data) {
    const admin = normalizeAdminUser(data.user || data.admin || data)
    if (!applyChange('room:admin_added', data) || !admin) return
    addSystemMessage(t.parts('system.nowAdmin', { name: { name: shownName(admin._id, admin.username) } }))
    if (admin._id !== useRoom.getState().me.id) return
    const [title, message] = [t('room.adminAdded'), t('room.adminAddedMessage')]
    const news = { isNews: true, until: visit.signal } as const
    dialog.tell({ title, message, icon: 'shield-checkmark-outline', iconColor: colors.success, ...news })
  },

  'room:admin_removed'(data) {
    const id = getUserId(data.user) || data.userId || data.targetUserId
    if (!applyChange('room:admin_removed', data) || !id || id !== useRoom.getState().me.id) return
    const [title, message] = [t('room.adminRemoved'), t('room.adminRemovedMessage')]
    const news = { isNews: true, until: visit.signal } as const
    dialog.tell({ title, message, icon: 'shield-outline', iconColor: colors.primary, ...news })
  },

  'room:screen_capture'({ type, name, userId }) {
    const username = shownName(userId ?? '', name ?? t('system.aUser'))
    const key = type === 'screenshot' ? 'system.screenShot' : 'system.screenCapture'
    addSystemMessage(t.parts(key, { name: { name: username } }), { senderId: userId, username })
  },
})

const unknownLook = {
  vipLevel: 0,
  equippedFrameUrl: null,
  age: null,
  gender: null,
  wealthLevel: 0,
  charmingLevel: 0,
}

/** All we know of them is a number. */
function greetHidden(hiddenUser: LiveRoomServerEvents['room:user_joined']['hiddenUser']): void {
  const hiddenId = hiddenUser?.hiddenId ?? null
  roomEffects.post('joined', { ...unknownLook, userId: hiddenUser?.userId, username: '', anonymous: true, hiddenId })
  addSystemMessage(t('system.hiddenUserJoined'))
}

function greet(user: RoomUser): void {
  const { me } = useRoom.getState()
  const member = buildMember(user, 'listener', me)
  if (!member) return
  const { id, name, avatar, isInvisible, vipLevel, equippedFrameUrl, age, gender, wealthLevel, charmingLevel } = member
  const look = { vipLevel, equippedFrameUrl, age, gender, wealthLevel, charmingLevel }
  const userId = isInvisible ? undefined : id
  roomEffects.post('joined', { ...look, userId, username: name, avatar, anonymous: false, hiddenId: null })

  // Our own car drove in when we joined.
  const carUrl = textIn(user, 'equippedCarUrl')
  const carAnimationUrl = textIn(user, 'equippedCarAnimationUrl') ?? null
  if (carUrl && !isInvisible && id !== me.id) roomEffects.post('car', { userId: id, carUrl, carAnimationUrl })
  addSystemMessage(t.parts('system.userJoined', { name: { name } }), { senderId: userId, username: name })
}

type Leave = LiveRoomServerEvents['room:user_left']

/** Says nothing of those who don't want to be found. */
function sayGoodbye(id: string, member: RoomMember | undefined, { user, username, userName }: Leave): void {
  const shown = resolveDisplayUser(user)
  if (shown.disableFindMe || member?.disableFindMe) return
  if (shown.isInvisible || member?.isInvisible) {
    const hiddenId = user?.hiddenId
    const name = hiddenId || !member?.isInvisible ? hiddenLabel(hiddenId) : member.name
    addSystemMessage(t.parts('system.userLeft', { name: { name } }), { senderId: id, isInvisible: true, hiddenId })
  } else {
    const name = member?.name ?? (user ? shown.displayName : username || userName || t('system.someone'))
    addSystemMessage(t.parts('system.userLeft', { name: { name } }), { senderId: id || undefined })
  }
}
