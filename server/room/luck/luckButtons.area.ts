/*
 * Registers the operator's buttons for setting off pouches and rockets by hand. The ones that
 * send, grab or fuel go through the functions that ordinary traffic also ends in, so payment,
 * timers and room messages follow as they would otherwise. Others only leave a setting in the
 * database, which a later grab or launch reads. The two world notices send a message to other
 * rooms and create neither pouch nor rocket.
 */
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { idOf } from '../../people/samplePeople'
import { namedRooms } from '../namedRooms'
import { tellWorld } from '../tellWorld'
import { comeAndGrab, treat } from './pouchCrowd'
import { pouchesIn } from './pouches'
import { pouchPresets, readPlan } from './pouchPresets'
import { rocketOf, targetOf, tellRocket } from './rocket'
import { fuel, rocketFaces } from './rocketLaunches'
import { rocketLevels } from './rocketLevels'

const GROUP = 'Pouches and rocket'
const customBanner = { style: 'custom', url: '/art/pairs/guardian_band_gold.webp' }
const pouchStyles = ['lv1', 'lv2', 'lv3', 'lv4', 'custom'] as const
const rocketStyles = ['rocket', 'treasure', 'custom'] as const

/** What the operator does with pouches and rockets. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const { find, names } = namedRooms(db)

  control.add({
    area: GROUP,
    label: 'Send a pouch',
    // They get the coins for it.
    fields: () => ({ room: names(), preset: pouchPresets.map(({ id }) => `${id}`), people: 10, text: '', opensIn: 15 }),
    runFor(user, { room, preset: chosen, people, text, opensIn }) {
      const preset = pouchPresets.find(({ id }) => id === chosen) ?? refuse('NO_PRESET', `There is no "${chosen}".`)
      const plan = readPlan({ ...preset, people, bannerText: text })
      // The spread comes first, so opensIn replaces the preset's own gatherSeconds. The number of
      // people has already passed readPlan: 10 goes through, 7 is refused before anybody is given
      // coins.
      treat(service, find(room), user, { ...plan, gatherSeconds: opensIn })
    },
  })
  control.add({
    area: GROUP,
    label: 'People come in and grab',
    // From the oldest pouch, as soon as it is open.
    fields: () => ({ room: names(), people: 8, withinSeconds: 2 }),
    run({ room, people, withinSeconds }) {
      const pouch = pouchesIn(db, find(room))[0] ?? refuse('NO_POUCH', 'There is no pouch with anything in it.')
      comeAndGrab(service, pouch, people, withinSeconds * 1000)
    },
  })
  control.add({
    area: GROUP,
    label: 'Next last share ends the pouch before its answer',
    run: () => {
      db.pouches.endsEarly = true
    },
  })
  control.add({
    area: GROUP,
    label: 'Two people share a phone',
    fields: () => ({ one: 'ayse', other: 'can' }),
    run({ one, other }) {
      // The time in the name makes this a phone without a recorded collector. Whichever of the two
      // grabs first becomes its collector, and the other is then answered with "stamped".
      const phone = `shared since ${clock.now()}`
      for (const name of [one, other]) db.pouches.phones.set(idOf(name), phone)
    },
  })

  control.add({
    area: GROUP,
    label: 'Fuel a rocket',
    fields: () => ({ room: names(), coins: 10 }),
    runFor: (user, { room, coins }) => fuel(service, find(room), user, coins),
  })
  control.add({
    area: GROUP,
    label: 'Launch a rocket',
    fields: () => ({ room: names(), level: 1 }),
    runFor(user, { room: name, level }) {
      if (!rocketLevels[level - 1]) refuse('NO_LEVEL', `There is no level ${level}.`)
      const room = find(name)
      const rocket = rocketOf(service, room)
      Object.assign(rocket, { level, cur: 0, isComplete: false })
      // With cur at 0, the full target fills exactly one level: level 3 takes 5000 coins, launches
      // once and leaves nothing over. Clearing isComplete matters after the last level, where the
      // loop in fuel would otherwise not run.
      fuel(service, room, user, targetOf(rocket))
    },
  })
  control.add({
    area: GROUP,
    label: 'Rewards of rockets',
    fields: () => ({ on: db.rocketRewards.isOn }),
    run({ on }) {
      db.rocketRewards.isOn = on
      // Rooms whose rocket has not been asked for yet have no entry and are not told. Launches
      // that have already happened keep the hasRewards they were stored with.
      for (const id of db.rockets.keys()) {
        const room = db.rooms.get(id)
        if (room) tellRocket(service, room, true)
      }
    },
  })

  // Nothing has happened there.
  control.add({
    area: GROUP,
    label: 'World notice of a pouch',
    fields: () => ({ room: names(), style: pouchStyles, text: '' }),
    runFor(user, { room: chosen, style, text }) {
      const room = find(chosen)
      tellWorld(service, room, 'pouch:broadcast', (face) => {
        const { name: senderName, avatar: senderAvatar } = face(user._id)
        const banner = style === 'custom' ? customBanner : { style }
        // There is no pouch id here, unlike in the notice of a pouch that was really sent.
        return { roomId: room._id, senderName, senderAvatar, amount: 1000, bannerText: text, banner }
      })
    },
  })
  control.add({
    area: GROUP,
    label: 'World notice of a rocket',
    fields: () => ({ room: names(), style: rocketStyles, level: 1 }),
    runFor(user, { room: chosen, style, level }) {
      const room = find(chosen)
      tellWorld(service, room, 'room:rocket_world', (face) => ({
        ...{ roomId: room._id, level, ...rocketFaces(face, user._id, room) },
        ...{ showBanner: true, showChat: true, banner: style === 'custom' ? customBanner : { style } },
      }))
    },
  })
}
