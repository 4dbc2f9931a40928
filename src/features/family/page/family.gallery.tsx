import type { Family } from '@protocol/family'
import { art, Example } from '@/ui/Example'
import { ContributionRow } from './ContributionRow'
import { FamilyBanner } from './FamilyBanner'
import { FamilyRoomRow } from './FamilyRoomRow'
import { FamilyTaskRow } from './FamilyTaskRow'
import { type FamilyPage, FamilyPageContext } from './familyPage'

/** Families of every grade, and the rows on their pages. */
export function Gallery() {
  return (
    <>
      {grades.map((level) => (
        <Example key={level} name={`Grade ${level}`}>
          <Banner
            family={{ ...family, level, progress: { isMax: level === 5, curScores: 50, nextLevelUpScores: 200 } }}
          />
        </Example>
      ))}
      <Example name="Nothing known but a wide name, seen by its leader">
        <Banner viewerRole="patriarch" family={{ _id: '', name: 'WWWWWWWWWWWW' }} />
      </Example>
      <Example name="Tasks: open, done, unknown">
        <FamilyTaskRow task={{ type: 'on_mic', current: 12, target: 30, unit: 'minute', heat: 20 }} />
        <FamilyTaskRow task={{ type: 'friend_chat', current: 3, target: 3, heat: 5, completed: true }} />
        <FamilyTaskRow task={{ type: 'sing_a_very_long_song_for_everybody' }} />
      </Example>
      <Example name="Contribution: the third, somebody without a picture, nobody">
        <ContributionRow row={{ user: can, role: 'patriarch', rank: 3, contribution: 1200 }} />
        <ContributionRow row={{ user: { _id: '2', username: 'WWWWWWWWWWWWWWWW' }, role: 'admin', rank: 100 }} />
        <ContributionRow row={{}} />
      </Example>
      <Example name="Rooms: with a cover, with nothing">
        <FamilyRoomRow
          room={{ _id: '1', roomName: 'Gece Sohbeti', coverImage: can.profilePicture, members: [can, {}, can] }}
        />
        <FamilyRoomRow room={{ _id: '2' }} />
      </Example>
    </>
  )
}

const grades = [1, 2, 3, 4, 5]
const can = { _id: '1', username: 'Can', profilePicture: art('avatar/can.webp') }
const family = {
  _id: '',
  name: 'Gece Kuşları',
  emblem: art('emoji/1f989.webp'),
  memberCount: 12,
  maxMembers: 50,
  heat: 490,
}

function Banner({ family, viewerRole }: { family: Family; viewerRole?: string }) {
  const page: FamilyPage = {
    familyId: '',
    family,
    members: [],
    viewerId: '',
    viewerRole,
    isFree: false,
    battle: null,
    managedFamilyId: undefined,
    isBusy: false,
    run: async () => false,
    reload: async () => {},
  }
  return (
    <FamilyPageContext value={page}>
      <FamilyBanner />
    </FamilyPageContext>
  )
}
