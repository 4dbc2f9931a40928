/*
 * Gives the operator a control that writes a post as a chosen user, and adds two bots that like
 * and write posts by themselves. Both ways of writing go through `write`: it adds the id and the
 * time, `makePost` fills in the defaults, and `publish` stores the post and tells of it.
 */
import { randomUUID } from 'node:crypto'
import { photoUrl } from '../album/sampleAlbums'
import type { Area } from '../core/service'
import { shortName } from '../people/samplePeople'
import { anyOf } from '../rooms/guests'
import { likePost, makePost, publish, type StoredPost } from './posts'
import { sampleVideo } from './samplePosts'

/**
 * `satisfies` checks every maker but keeps the literal keys, so a kind added here joins `Kind` and
 * the operator's choices without further changes.
 */
const kinds = {
  text: () => ({ content: 'Az önce aklıma geldi 💭' }),
  photo: (name) => ({ content: 'Buradayım!', images: [{ url: photoUrl(`beach_${name}`) }] }),
  photos: (name) => ({ images: ['roof', 'cafe', 'party'].map((place) => ({ url: photoUrl(`${place}_${name}`) })) }),
  video: (name) => ({ content: 'Sesi açın', videos: [sampleVideo(`stage_${name}`)] }),
  hashtags: () => ({ content: 'Kim geliyor?', hashtags: ['müzik', 'oyun'] }),
} satisfies Record<string, (name: string) => Partial<StoredPost>>
type Kind = keyof typeof kinds

/** Posts by whomever the operator chooses, and by simulated people. */
export const area: Area = (service) => {
  const { bots, clock, control, db } = service

  const write = (authorId: string, post: Partial<StoredPost>) =>
    publish(service, makePost({ _id: randomUUID(), authorId, at: clock.now(), ...post }))

  control.add({
    area: 'People',
    label: 'Write a post',
    fields: () => ({
      kind: Object.keys(kinds) as Kind[],
      privacy: ['public', 'friends', 'private'] as const,
      waitsForApproval: false,
    }),
    runFor(user, { kind, privacy, waitsForApproval }) {
      const approvalStatus = waitsForApproval ? 'pending' : 'approved'
      write(user._id, { ...kinds[kind](shortName(user)), privacy, approvalStatus })
    },
  })

  const somebody = () => anyOf([...db.crowd.keys()]) ?? ''
  bots.add(
    () => 4000 + Math.random() * 12_000,
    () => {
      const post = anyOf([...db.posts.values()].filter(({ authorId }) => !db.crowd.has(authorId)))
      // If the draw is a post that isn't public or still waits, this turn passes without a like.
      // Drawing the same fan twice for one post is harmless: `likePost` returns when nothing
      // changes.
      if (post?.privacy === 'public' && post.approvalStatus === 'approved') likePost(service, post, somebody(), true)
    },
  )
  bots.add(
    () => 60_000 + Math.random() * 120_000,
    () => write(somebody(), kinds.text()),
  )
}
