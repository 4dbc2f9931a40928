import { operator } from './operator'
import type { PolicySection } from './policies'

export const about: readonly PolicySection[] = [
  {
    title: 'What is YuvoLive?',
    body: `YuvoLive is a place for live audio rooms. Some people open a room and talk, sing or play music; others listen, take a seat, write in the chat and send gifts. Weekly stars, families and parties bring everybody together.

It is for creators who want an audience, and for viewers who want good company.`,
  },
  {
    title: 'Our Mission',
    body: `Whoever entertains others should be able to live from it. We give creators a stage, show them openly what they earn, and keep the way from a gift to their own money short.`,
  },
  {
    title: 'Key Features',
    body: `• Live streaming from your phone, with nothing to set up
• Gifts: you send them with coins, and earn diamonds when you get some
• VIP levels with frames, entrances and more privacy
• Rooms with several hosts, and up to 20 seats
• A creator hub with your hours, gifts and earnings
• Lists of hot and new rooms, so that you find somebody to listen to
• Private messages, encrypted on their way`,
  },
  {
    title: 'Community Standards',
    body: `We do not tolerate hate speech, harassment or illegal content, in rooms, in chats or on profiles. Moderators are there around the clock. Whatever you report goes to them.`,
  },
  {
    title: 'Contact Us',
    body: `Write to ${operator.contact}, or open a support ticket in the app: "Settings", then "Help". We usually answer within 24 hours.`,
  },
]
