import { ConnectionQuality } from '@livekit/protocol'
import type { Area } from '../core/service'
import { setMicrophone } from '../room/seats/seating'
import { seatNumberOf } from '../room/seats/seats'
import { banMicrophone } from './banMicrophone'
import { letPeopleTalk } from './talks'

const qualities = {
  poor: ConnectionQuality.POOR,
  lost: ConnectionQuality.LOST,
  excellent: ConnectionQuality.EXCELLENT,
}

/** What can happen to voices. A real service does as it likes. */
export const area: Area = (service) => {
  const { connections, control, db, voice } = service
  const { standIn } = voice
  if (!standIn) return
  standIn.isReachable = (userId) => !connections.isOffline(userId)
  letPeopleTalk(service, standIn)

  const roomsOf = (userId: string) => [...db.rooms.values()].filter(({ people }) => people.has(userId))

  control.add({
    area: 'Voice',
    label: 'Speak',
    fields: () => ({ seconds: 4 }),
    runFor({ _id }, { seconds }) {
      for (const room of roomsOf(_id)) {
        if (seatNumberOf(room, _id)) standIn.talkerIn(room._id, _id)?.talk(seconds * 1000)
      }
    },
  })
  control.add({
    area: 'Voice',
    label: 'Break voice',
    runFor({ _id }) {
      for (const room of roomsOf(_id)) standIn.end(room._id, _id)
    },
  })
  control.add({
    area: 'Voice',
    label: 'Line quality',
    fields: () => ({ quality: Object.keys(qualities) as (keyof typeof qualities)[] }),
    runFor({ _id }, { quality }) {
      for (const room of roomsOf(_id)) standIn.tellQuality(room._id, _id, qualities[quality])
    },
  })
  control.add({
    area: 'Voice',
    label: 'Right to speak',
    fields: () => ({ comes: ['at once', '4 seconds late', 'never'] as const }),
    runFor: ({ _id }, { comes }) =>
      standIn.delayRights(_id, { 'at once': 0, '4 seconds late': 4000, never: -1 }[comes]),
  })
  control.add({
    area: 'Voice',
    label: 'Microphone ban',
    fields: () => ({ isBanned: true }),
    runFor: (user, { isBanned }) => banMicrophone(service, user, isBanned),
  })
  control.add({
    area: 'Voice',
    label: 'Mute as moderator',
    fields: () => ({ isMuted: true }),
    runFor({ _id }, { isMuted }) {
      for (const room of roomsOf(_id)) if (seatNumberOf(room, _id)) setMicrophone(service, room, _id, isMuted)
    },
  })
  control.add({
    area: 'Connection',
    label: 'Line gone',
    fields: () => ({ seconds: 10 }),
    runFor({ _id }, { seconds }) {
      connections.takeLine(_id, seconds * 1000)
      for (const room of roomsOf(_id)) standIn.cut(room._id, _id)
    },
  })
  control.add({
    area: 'Voice',
    label: 'Voice service away',
    fields: () => ({ seconds: 5 }),
    run: ({ seconds }) => standIn.pause(seconds * 1000),
  })
  control.add({
    area: 'Voice',
    label: 'Voice needs time',
    fields: () => ({ seconds: 4 }),
    run: ({ seconds }) => {
      standIn.connectMs = seconds * 1000
    },
  })
  control.add({
    area: 'Voice',
    label: 'Answers without credentials',
    fields: () => ({ isOn: true }),
    run: ({ isOn }) => {
      standIn.isAnnounced = !isOn
    },
  })
}
