import type { PolicySection } from './policies'

export const faqs: readonly PolicySection[] = [
  {
    title: 'How do I start a live stream?',
    body: `Press the microphone at the top of the home tab, and choose a name, a topic and the number of seats. Your room opens at once. Take a seat there and switch your microphone on.`,
  },
  {
    title: 'What are Coins and Diamonds?',
    body: `You spend coins: on gifts, VIP levels and things from the mall. You earn diamonds: when others send you gifts. Diamonds can be turned into coins, and those of broadcasters into beans, which can be paid out.`,
  },
  {
    title: 'How do I withdraw my Diamond earnings?',
    body: `Withdrawals are for broadcasters and agencies. Press "Diamonds" on your profile and convert them to beans. Then open "Wallet" in your creator hub and press "Withdraw Funds": you can send beans to a coin dealer or load coins whenever you like.

The service itself pays out by bank transfer from the 1st to the 5th of each month. Support tells you how to ask for it.`,
  },
  {
    title: 'Can I go live with a friend?',
    body: `Yes. Every room has at least two seats. Share your room with friends, and whoever takes a seat can talk. You can also make them an admin, so that they help you keep order.`,
  },
  {
    title: 'How do VIP levels work?',
    body: `You buy a level with coins in the VIP Center, for yourself or for a friend, and it lasts for the days that stand beside its price. Each level brings more than the one below: frames, entrances, a coloured nickname, protection in rooms, and ways to hide.`,
  },
  {
    title: 'What do I do if I encounter inappropriate content?',
    body: `Open the menu of the person or post and press "Report". Our moderators look at every report. If you block somebody, they can no longer write to you.`,
  },
  {
    title: 'How do I delete my account?',
    body: `Open "Settings", then "Account & Security", and press "Delete account". Our staff look at your request. Until the account is deleted you can ask on the same page to keep it.`,
  },
  {
    title: 'Is YuvoLive available worldwide?',
    body: `Yes, wherever your phone's store offers the app, and in fifteen languages. Some games and ways to pay depend on your country.`,
  },
]
