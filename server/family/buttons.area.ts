/*
 * Gives the operator entries that change families, their members, chat, heat, tasks and battles
 * while the server runs. An entry offers `fields`, and its `run` or `runFor` then gets the values
 * that were filled in; `runFor` also gets the person it is done for. Families travel as names, so
 * an action first turns the name back into the stored family, and an unknown name ends it before
 * anything is changed. Some entries go through the same functions as the app, while others write
 * straight into the `members` map, where applicants stand beside real members.
 */
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { stage } from './battles'
import { tellOfCall } from './calls'
import { write } from './chat'
import {
  applicantsOf,
  familyOf,
  heatOf,
  leaderOf,
  membersOf,
  newMember,
  ownFamily,
  type StoredFamily,
  warm,
} from './families'
import { apply, join, leave } from './members'
import { progress, taskTypes } from './tasks'

/**
 * `apply` stands among the roles because an applicant is an entry of the same `members` map, told
 * apart by the role alone.
 */
const roles = ['member', 'admin', 'patriarch', 'apply'] as const

/** What the operator does to families. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const names = () => [...db.families.values()].map(({ name }) => name)
  const find = (name: string): StoredFamily =>
    [...db.families.values()].find((family) => family.name === name) ??
    refuse('FAMILY_NOT_FOUND', `There is no family called "${name}".`)

  /** Simulated people without a family. */
  const free = () => [...db.crowd.keys()].filter((userId) => !familyOf(db, userId))
  // Admins and the patriarch are left out, so entries that move or remove simulated people cannot
  // take a family's leadership away.
  const simulatedIn = (family: StoredFamily) =>
    membersOf(family).flatMap(({ userId, role }) => (role === 'member' && db.crowd.has(userId) ? userId : []))

  control.add({
    area: 'Family',
    label: 'Join a family',
    fields: () => ({ family: names(), as: roles }),
    runFor(user, { family: name, as: role }) {
      const family = find(name)
      const leader = leaderOf(family)
      // This also refuses a new role within the same family; otherwise the family could end up
      // without a patriarch.
      if (leader?.userId === user._id) refuse('LEADER_STAYS', 'They lead this family.')
      const before = familyOf(db, user._id)
      const member = before === family && family.members.get(user._id)
      // Somebody who stays in the family keeps their record and gets only another role. To become
      // an applicant they have to leave first, so that case takes the other branch.
      if (member && role !== 'apply') member.role = role
      else {
        if (before) leave(service, user)
        if (role === 'apply') apply(service, user, family)
        else join(service, family, user, role)
      }
      // `leader` was read before the change, so it is still the former one here. Stepping down
      // comes last: if joining is refused, the family keeps its patriarch, and after it there is
      // only one.
      if (role === 'patriarch' && leader) leader.role = 'admin'
    },
  })
  control.add({
    area: 'Family',
    label: 'Leave the family',
    runFor: (user) => leave(service, user),
  })
  control.add({
    area: 'Family',
    label: 'Applications',
    fields: () => ({ family: names(), count: 100 }),
    run({ family: name, count }) {
      const family = find(name)
      // The old applications go first, so `count` is the total afterwards and not an addition.
      // With fewer free people than `count`, there are fewer applications.
      for (const { userId } of applicantsOf(family)) family.members.delete(userId)
      for (const userId of free().slice(0, count)) {
        family.members.set(userId, newMember(family._id, userId, 'apply', clock.now()))
      }
    },
  })
  control.add({
    area: 'Family',
    label: 'Number of members',
    fields: () => ({ family: names(), count: 500 }),
    run({ family: name, count }) {
      const family = find(name)
      // Above zero people are missing, below zero there are too many. With 12 members, a count of
      // 20 gives 8 to add, and a count of 5 gives -7, so up to 7 simulated members go. Real people
      // and managers stay, even if the number then remains above `count`.
      const missing = count - membersOf(family).length
      for (const userId of simulatedIn(family).slice(0, Math.max(0, -missing))) family.members.delete(userId)
      // Where nobody is free, other families give theirs.
      const others = [...db.families.values()].filter((other) => other !== family)
      for (const userId of [...free(), ...others.flatMap(simulatedIn)].slice(0, Math.max(0, missing))) {
        // One person belongs to one family, so they leave the old one before they are entered
        // here. For the free ones there is nothing to delete.
        familyOf(db, userId)?.members.delete(userId)
        family.members.set(userId, newMember(family._id, userId, 'member', clock.now()))
      }
    },
  })
  control.add({
    area: 'Family',
    label: 'Heat of a family',
    fields: () => ({ family: names(), heat: 10_000 }),
    run({ family: name, heat }) {
      const family = find(name)
      // `warm` takes a difference, not a target: at a heat of 540, a wanted 10,000 passes on
      // 9,460, and a lower target passes on a negative amount.
      warm(family, heat - heatOf(family), clock.now())
    },
  })
  control.add({
    area: 'Family',
    label: 'Progress of a task',
    fields: () => ({ task: taskTypes, amount: 30 }),
    runFor: ({ _id }, { task, amount }) => progress(service, _id, task, amount),
  })
  control.add({
    area: 'Family',
    label: 'Battle between families',
    fields() {
      // The second list is the first one moved on by one: A, B, C against B, C, A. So the two
      // begin with different families as soon as there are two.
      const [first = '', ...others] = names()
      return { family: [first, ...others], against: [...others, first], points: 5000, theirs: 3000, seconds: 60 }
    },
    run({ family, against, points, theirs, seconds }) {
      if (family === against) refuse('VALIDATION_ERROR', 'A family fights others only.')
      stage(service, [find(family), find(against)], { scoreA: points, scoreB: theirs, seconds })
    },
  })
  control.add({
    area: 'Family',
    label: 'Families on or off',
    fields: () => ({ isOn: db.familySettings.isOn }),
    run({ isOn }) {
      db.familySettings.isOn = isOn
    },
  })
  control.add({
    area: 'Family',
    label: 'Messages in the family chat',
    fields: () => ({ from: 'can', count: 3, perSecond: 20 }),
    runFor(user, { from, count, perSecond }) {
      const family = ownFamily(db, user)
      if (familyOf(db, idOf(from)) !== family) refuse('NO_PERSON', `"${from}" is no member of this family.`)
      let sent = 0
      // With 3 messages at 20 per second, "1", "2" and "3" follow 50 ms apart and the fourth tick
      // ends the timer. The press returns before the first is written. `unref` keeps the timer
      // from holding the process open.
      const timer = setInterval(() => {
        if (sent >= count) clearInterval(timer)
        else write(service, family, idOf(from), { message: `${++sent}` })
      }, 1000 / perSecond).unref()
    },
  })
  control.add({
    area: 'Family',
    label: 'Call the family',
    // An empty room: the call names none. 0 seconds: it is over on arrival.
    fields: () => ({ room: 'Gece Sohbeti', seconds: 30 }),
    // Goes straight to `tellOfCall`: it uses up none of the caller's calls for the day and does
    // not ask whether they are in that room.
    runFor(caller, { room, seconds }) {
      const family = ownFamily(db, caller)
      const others = membersOf(family).flatMap(({ userId }) => (userId === caller._id ? [] : userId))
      const where = { roomId: room && idOf(room), roomName: room, openMs: seconds * 1000 }
      tellOfCall(service, family, caller, others, where)
    },
  })
}
