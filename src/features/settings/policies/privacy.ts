import { operator } from './operator'
import type { PolicySection } from './policies'

export const privacy: readonly PolicySection[] = [
  {
    title: '1. Information We Collect',
    body: `• What you tell us: your name, nickname, phone number, e-mail address, birthday, gender, country and picture, and documents that you add to an application
• What you do: your messages, posts and photos, whom you follow, the rooms and profiles you visit, and your reports
• Money: what you buy, send, earn and withdraw. Card numbers stay with the store you pay in
• Your device: its model, system, language and an ID, and reports of errors in the app
• Screenshots and screen recordings: some phones notice them. Then we learn when and on which page, but never get the picture

Your voice goes live to the people in your room. The app does not record it. We never ask your phone where it is.`,
  },
  {
    title: '2. How We Use Your Information',
    body: `We use it to run the service: to sign you in, to show you to others as you wish, to deliver messages and gifts, and to pay you. We also use it to help you, to find faults, and to stop fraud and abuse.`,
  },
  {
    title: '3. Sharing of Information',
    body: `Other people see your profile and what you do in rooms. What you can hide there depends on your VIP level.

Companies that work for us get what their part needs, and no more: those that carry voices, text messages and notifications, the stores that take payments, and the makers of games you open. We also answer authorities where the law demands it. We do not sell your information.`,
  },
  {
    title: '4. Data Retention',
    body: `We keep your information for as long as you have an account. To delete it, open "Settings", then "Account & Security", and press "Delete account", or write to support.

Our staff look at each request. After the approval you have some days to change your mind on the same page. Then your profile is emptied for good. Messages you have sent stay with those who got them, without your name, and we keep records of payments as long as the law demands.`,
  },
  {
    title: '5. Cookies & Tracking',
    body: `The app has no cookies and no advertising trackers. It keeps your sign-in, your choices, your latest messages and copies of pictures on your phone; "Clear Cache" under "About" removes the pictures.

For our analytics we count how the service is used and which errors happen, in order to improve it. Other web sites that you open in the app may have cookies of their own.`,
  },
  {
    title: '6. Security',
    body: `Everything between your phone and our servers travels encrypted, and your sign-in lies encrypted on your phone. An account works on one device at a time, so you notice when somebody else uses it. No service can promise perfect safety: please choose a password that you use nowhere else.`,
  },
  {
    title: "7. Children's Privacy",
    body: `YuvoLive is not meant for anybody under 18, and we do not knowingly collect their information. If you know of such an account, please report it. We close it and delete what we have.`,
  },
  {
    title: '8. Your Rights',
    body: `You may see your information, correct it, take it with you and have it deleted. "Edit Profile" changes most of it, and "Download My Data" under "Account & Security" gives you a copy.

For everything else write to ${operator.contact}. We answer within 30 days.`,
  },
]
