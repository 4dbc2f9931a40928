import type { Question } from '@/ui/sheets/dialog'
import type { Decision } from '../useDecisions'
import type { StaffAction } from './queuesApi'

type Words = { title: string; message: string; done: string }

/** `isGrave`: something is taken from somebody. */
export const sure = (title: string, message: string, isGrave = false): Omit<Question, 'no'> => ({
  title,
  message,
  icon: isGrave ? 'alert-outline' : 'help-circle-outline',
  yes: 'Evet',
  danger: isGrave,
})

/** "Onayla" and "Reddet", where nobody has to say why. */
export const verdicts = <Row extends { _id: string }>(
  send: (id: string, action: StaffAction) => Promise<unknown>,
  approve: Words,
  reject: Words,
): [Decision<Row>, Decision<Row>] => [
  {
    label: 'Onayla',
    icon: 'checkmark',
    tone: 'success',
    ask: () => sure(approve.title, approve.message),
    send: ({ _id }) => send(_id, 'approve'),
    done: approve.done,
  },
  {
    label: 'Reddet',
    icon: 'close',
    tone: 'danger',
    ask: () => sure(reject.title, reject.message, true),
    send: ({ _id }) => send(_id, 'reject'),
    done: reject.done,
  },
]
