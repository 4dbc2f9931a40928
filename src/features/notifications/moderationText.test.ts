import { expect, test } from 'vitest'
import { moderationText } from './moderationText'

const now = Date.parse('2026-01-02T03:04:05Z')
const MINUTE = 60_000

test.each<[object, string]>([
  [{ kind: 'muted' }, 'messages for 1 minute'],
  [{ kind: 'muted', minutes: 119 }, 'messages for 119 minute'],
  [{ kind: 'muted', minutes: '120' }, 'messages for 2 hour'],
  [{ kind: 'muted', minutes: 150 }, 'messages for 3 hour'],
  [{ kind: 'muted', minutes: 'some' }, 'messages for 1 minute'],
  [{ kind: 'muted', until: now - MINUTE, minutes: 50 }, 'messages for 1 minute'],
  [{ kind: 'muted', until: String(now + 4.2 * MINUTE), minutes: 50 }, 'messages for 5 minute'],
  [{ kind: 'muted', until: 'soon', minutes: 50 }, 'messages for 50 minute'],
  [{ kind: 'warn' }, 'swearing'],
  [{ kind: 'warn', category: 'advertising' }, 'advertising'],
  [{ kind: 'warn', category: 'room_image' }, 'Your image'],
  [{ kind: 'cleared' }, 'lifted'],
  [{}, 'breaks the chat rules'],
])('%o: "%s"', (notice, words) => expect(moderationText(notice, now)).toContain(words))
