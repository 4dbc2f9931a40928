import { hiddenLabel, hiddenLabelShort, hiddenNumberOf } from '@/features/people/hiddenNames'
import { mapKeepIdentity } from '../people/seats'
import type { HiddenPerson } from '../roomTypes'
import { maskSender } from './chatLines'
import type { DiceLine, GiftLine, RocketLine, RoomChatMessage, SystemLine, UserLine } from './chatTypes'

/** By the names they went by before. */
type Masks = ReadonlyMap<string, HiddenPerson>

/** Takes people who hide out of all lines: their own, quotes, gifts and news. The same list when nothing names them. */
export function maskLines(
  lines: readonly RoomChatMessage[],
  hidden: readonly HiddenPerson[],
): readonly RoomChatMessage[] {
  if (hidden.length === 0) return lines
  const masks: Masks = new Map(hidden.flatMap((person) => formerNames(person, lines).map((name) => [name, person])))

  return mapKeepIdentity(lines, (line) => {
    const sender = 'senderId' in line ? hidden.find(({ id }) => id === line.senderId) : undefined
    if (line.type === 'message') return maskMessage(line, sender, masks)
    if (line.type === 'gift') return maskGift(line, masks)
    if (line.type === 'dice') return maskDice(line, sender)
    if (line.type === 'rocket') return maskRocket(line, masks)
    return line.type === 'system' ? maskNews(line, sender, masks) : line
  })
}

/** Of people whom the room never saw, their own lines may tell the name. */
function formerNames({ id, formerName }: HiddenPerson, lines: readonly RoomChatMessage[]): string[] {
  const isOpen = (line: RoomChatMessage) => line.type === 'message' && line.senderId === id && !line.isInvisible
  return [formerName, ...lines.filter(isOpen).map((line) => (line as UserLine).username)].filter(
    (name) => name !== undefined,
  )
}

function maskMessage(line: UserLine, sender: HiddenPerson | undefined, masks: Masks): UserLine {
  const masked = sender && !line.isInvisible ? maskSender(line, sender) : line
  const quoted = masks.get(line.replyTo?.name ?? '')
  return quoted ? { ...masked, replyTo: { ...line.replyTo, name: quoted.name } } : masked
}

/** Gifts name hidden people without their number. */
function maskGift(line: GiftLine, masks: Masks): GiftLine {
  const { senderName = '', recipientName = '' } = line.giftInfo
  if (!masks.has(senderName) && !masks.has(recipientName)) return line
  const shown = (name: string) => (masks.has(name) ? hiddenLabel() : name)
  return { ...line, giftInfo: { ...line.giftInfo, senderName: shown(senderName), recipientName: shown(recipientName) } }
}

function maskDice(line: DiceLine, sender: HiddenPerson | undefined): DiceLine {
  if (!sender) return line
  const name = hiddenLabelShort(hiddenNumberOf(sender.name))
  return name === line.diceInfo.name ? line : { ...line, diceInfo: { ...line.diceInfo, name } }
}

function maskRocket(line: RocketLine, masks: Masks): RocketLine {
  const { launcherName, hostName } = line.rocketInfo
  const [launcher, host] = [masks.get(launcherName ?? ''), masks.get(hostName ?? '')]
  if (!launcher && !host) return line
  const names = { launcherName: launcher?.name ?? launcherName, hostName: host?.name ?? hostName }
  return { ...line, rocketInfo: { ...line.rocketInfo, ...names } }
}

function maskNews(line: SystemLine, sender: HiddenPerson | undefined, masks: Masks): SystemLine {
  const words = mapKeepIdentity(line.words, (word) => {
    const mask = typeof word === 'string' ? undefined : masks.get(word.name)
    return mask ? { name: mask.name } : word
  })
  if (words === line.words) return line
  const about = sender && { isInvisible: true, hiddenId: hiddenNumberOf(sender.name) ?? undefined }
  return { ...line, ...about, words, username: masks.get(line.username ?? '')?.name ?? line.username }
}
