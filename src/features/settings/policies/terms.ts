import { operator } from './operator'
import type { PolicySection } from './policies'

export const terms: readonly PolicySection[] = [
  {
    title: '1. Acceptance of Terms',
    body: `By using YuvoLive you accept these terms. If you do not agree with them, please do not use the service.

We may change them. The latest version always stands here, and you accept it by using the service after a change.`,
  },
  {
    title: '2. Eligibility',
    body: `You must be at least 18 years old to register and to use YuvoLive. Accounts of younger people are closed.`,
  },
  {
    title: '3. User Accounts',
    body: `Keep your password and the codes we send you to yourself. You answer for what happens with your account, so tell us at once if somebody else uses it.

We may suspend or close accounts that break these terms.`,
  },
  {
    title: '4. Content Policy',
    body: `These have no place on YuvoLive:

• hate speech, threats and harassment
• nudity and sexual content, and anything that harms minors
• violence, drugs, weapons and other illegal content
• fraud, spam and false identities
• what belongs to others and is used without their permission

We decide what breaks these rules. We may remove it, close the room and suspend the account, without a warning if need be.`,
  },
  {
    title: '5. Virtual Currency & Purchases',
    body: `Coins, diamonds, gifts and other virtual items are delivered at once. For this reason all sales are final, and we refund them only where the law or section 5.1 says so.

Virtual items are not yours in the way of a thing you buy. You get a licence to use them inside YuvoLive, which we may revoke. They have no money value and cannot be sold outside the service.

We decide freely about requests that come late. If you reverse or dispute a payment, we may suspend your account, and take back the items that were paid with it as well as balances that came from them.`,
  },
  {
    title: '5.1 Refunds',
    body: `We refund a payment once we have verified one of these: you paid and never got your coins; a fault of ours used up your coins; or somebody paid with your means of payment without your permission. If you were charged twice for one purchase, that is an error, and we correct it.

Apply in writing to ${operator.support}. Name the order number from the store's receipt (such as GPA.1234-5678-9012-34567), your account ID, the amount and the reason, and add documents that show it. An approved refund goes back the way the payment came, through the store or bank that you paid with.`,
  },
  {
    title: '6. Intellectual Property',
    body: `${operator.company} owns the app, its name, its pictures and its gifts. Please do not copy or sell them.

What you create stays yours. You give us a licence to store it and to show it to others inside YuvoLive, for as long as it is there.`,
  },
  {
    title: '7. Limitation of Liability',
    body: `We do our best to keep the service running, but we cannot promise that it always will. We are not liable for indirect damages, such as lost profit or lost data.

In any case our liability ends at what you have paid us in the twelve months before your claim.`,
  },
  {
    title: '8. Governing Law',
    body: `${operator.company} is registered in ${operator.place}. The law of that place applies to these terms, and its courts decide disputes.`,
  },
]
