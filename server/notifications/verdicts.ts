import type { Service } from '../core/service'
import { type News, notify } from './notify'

type Words = readonly [title: string, yes: string, no: string]

/** What people hear of what they have handed in or sent. Apps have no words of their own for these. */
const texts = {
  en: {
    background: ['Room background', 'It is approved. You can use it in your room now.', 'It was not approved.'],
    cover: ['Room cover', 'Your new cover is approved.', 'Your new cover was not approved. The old one stays.'],
    emoji: ['Your emoji', 'It is approved. You can show it on your seat now.', 'It was not approved.'],
    nickname: ['Nickname', 'You are called {name} now.', '“{name}” was not approved. You keep your nickname.'],
    payout: ['Your withdrawal', '{name} has your beans now.', 'It was rejected. Your beans are back.'],
    picture: ['Profile picture', 'Your new picture is approved.', 'Your new picture was not approved.'],
    post: ['Your post', 'Everybody can see your post now.', 'Your post breaks the rules. It was removed.'],
    report: [
      'Your report',
      'Thank you for telling us. It broke the rules, and we have stepped in.',
      'Thank you for telling us. This time we found nothing against the rules.',
    ],
  },
  tr: {
    background: ['Oda arkaplanı', 'Onaylandı. Artık odanda kullanabilirsin.', 'Onaylanmadı.'],
    cover: ['Oda kapağı', 'Yeni kapağın onaylandı.', 'Yeni kapağın onaylanmadı. Eskisi duruyor.'],
    emoji: ['Emojin', 'Onaylandı. Artık koltuğunda gösterebilirsin.', 'Onaylanmadı.'],
    nickname: ['Nick', 'Artık adın {name}.', '“{name}” onaylanmadı. Şimdiki nickin duruyor.'],
    payout: ['Çekimin', 'Fasulyelerin artık {name} hesabında.', 'Reddedildi. Fasulyelerin geri geldi.'],
    picture: ['Profil resmi', 'Yeni resmin onaylandı.', 'Yeni resmin onaylanmadı.'],
    post: ['Paylaşımın', 'Paylaşımını artık herkes görebilir.', 'Paylaşımın kurallara uymuyor. Silindi.'],
    report: [
      'Şikâyetin',
      'Haber verdiğin için teşekkürler. Kurallara aykırıydı, gereğini yaptık.',
      'Haber verdiğin için teşekkürler. Bu kez kurallara aykırı bir şey bulamadık.',
    ],
  },
} satisfies Record<'en' | 'tr', Record<string, Words>>

type Verdict = {
  about: keyof typeof texts.en
  isApproved: boolean
  /** What the staff have typed, if anything. */
  reason?: string
  /** The nickname it is about, or the dealer. */
  name?: string
}

/** Tells somebody, in the language in which they read, what the staff have decided. Their app reads them anew. */
export function tellVerdict(
  service: Service,
  userId: string,
  { about, isApproved, name = '', reason }: Verdict,
  more: Partial<News> = {},
): void {
  const [title, yes, no] = texts[service.db.languages.get(userId) ?? 'en'][about]
  const message = (isApproved ? yes : no).replace('{name}', () => name) + (reason ? ` (${reason})` : '')
  notify(service, userId, { type: 'admin_message', title, message, data: { grantedBy: 'staff' }, ...more })
}
