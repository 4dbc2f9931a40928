/*
 * Gives the operator buttons that disturb a chosen person's connection and buttons that send
 * made-up events. The first kind hands the person's id straight to `connections`. The second
 * parses the typed payload and pushes it under whatever event name was typed, to one person or to
 * all.
 */
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'

/** The operator may send anything, also what the app does not expect. */
type PushAnything = {
  toUser(userId: string, event: string, ...payload: unknown[]): void
  toAll(event: string, ...payload: unknown[]): void
}

/**
 * Gives the arguments that follow the event name. Blank text gives none, "{}" gives one empty
 * object, and "[1, 2]" still gives a single argument, the array.
 */
function payload(text: string): unknown[] {
  try {
    return text.trim() ? [JSON.parse(text)] : []
  } catch {
    // Text that doesn't parse is answered with a refusal the operator can read.
    return refuse('NOT_JSON', 'The payload is no JSON.')
  }
}

export const area: Area = ({ connections, control, push }) => {
  // The same object under a looser type, so that event names and payloads typed by hand compile.
  const pushAnything = push as PushAnything

  control.add({ area: 'Connection', label: 'Cut', runFor: (user) => connections.cut(user._id) })
  control.add({
    area: 'Connection',
    label: 'Disconnect by the server',
    runFor: (user) => connections.disconnect(user._id),
  })
  control.add({
    area: 'Connection',
    label: 'Refuse the next handshakes',
    fields: () => ({ times: 3, reason: 'SERVER_BUSY' }),
    runFor: (user, { times, reason }) => connections.refuseNext(user._id, times, reason),
  })
  control.add({
    area: 'Connection',
    label: 'Stop acknowledging',
    // Lasts beyond this press: the button below sets it back to false.
    runFor: (user) => connections.setSilent(user._id, true),
  })
  control.add({
    area: 'Connection',
    label: 'Acknowledge again',
    runFor: (user) => connections.setSilent(user._id, false),
  })

  control.add({
    area: 'Events',
    label: 'Send an event',
    fields: () => ({ event: 'notification_new', payload: '{}' }),
    runFor: (user, { event, payload: text }) => pushAnything.toUser(user._id, event, ...payload(text)),
  })
  control.add({
    area: 'Events',
    label: 'Send to everybody',
    fields: () => ({ event: 'admin_maintenance', payload: '{}' }),
    run: ({ event, payload: text }) => pushAnything.toAll(event, ...payload(text)),
  })
}
