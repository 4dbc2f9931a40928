import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { numberOf } from '@/core/records'
import { useText } from '@/i18n/useText'
import { useKeyboardAway } from '@/platform/screen/useKeyboardAway'
import { ActionList } from '@/ui/lists/ActionList'
import { StateView } from '@/ui/StateView'
import { Sheet } from '@/ui/sheets/Sheet'
import { spacing } from '@/ui/theme'
import { EndedCard } from './EndedCard'
import { OffHours } from './OffHours'
import { QueuePlace } from './QueuePlace'
import { RatingCard } from './RatingCard'
import { SupportChatButtons } from './SupportChatButtons'
import { SupportComposer } from './SupportComposer'
import { SupportFaqCard } from './SupportFaqCard'
import { SupportPage } from './SupportPage'
import { SupportThreadView } from './SupportThreadView'
import { SupportWelcome } from './SupportWelcome'
import { stageText, useUserWords } from './userWords'
import { useSupportChat } from './useSupportChat'

/** The signed-in user's own chat with support: first an assistant, then a person. */
export function SupportChatScreen() {
  const t = useText('screens')
  const words = useUserWords()
  const params = useRoute().params as RouteParams['SupportChat']
  const support = useSupportChat(params?.context)
  const { chat, shown, session, stage, agent, categories, context, ended } = support
  const [isAsking, setAsking] = useState(false)
  useKeyboardAway(isAsking)

  const ask = (faqId: string) => {
    setAsking(false)
    support.ask.run(faqId)
  }
  const connect = () => support.connect.run()
  const openFaq = () => setAsking(true)
  const faq = { categories, onAsk: ask, disabled: support.isBusy, initialTopic: context && ('payment' as const) }
  const last = (
    <>
      {ended && <EndedCard {...ended} onView={chat.seeEnded} />}
      {session?.canRate && <RatingCard key={session._id} rate={chat.rate} />}
    </>
  )

  return (
    <SupportPage
      title={t('supportChat.title')}
      subtitle={stageText(t, session)}
      isLive={stage === 'human'}
      right={<SupportChatButtons end={stage && stage !== 'closed' ? chat.end : undefined} />}
    >
      {!support.isReady ? (
        <StateView query={shown.query} failed={t('supportChat.loadFailed')} />
      ) : (
        <>
          {stage === 'queue' && <QueuePlace position={numberOf(session?.queuePosition)} />}
          {stage !== 'human' && <OffHours hours={support.hours} />}
          {shown.lines.length === 0 ? (
            <SupportWelcome last={last} connect={connect} isConnecting={support.connect.busy}>
              <SupportFaqCard {...faq} />
            </SupportWelcome>
          ) : (
            <SupportThreadView
              thread={chat.thread}
              shown={shown}
              words={words}
              bot={{ agent, isConnecting: support.connect.busy, judge: chat.judge, connect }}
              below={
                <View style={styles.below}>
                  {last}
                  {!agent && categories.length > 0 && (
                    <ActionList
                      items={[{ label: t('supportChat.otherQuestions'), icon: 'help-circle-outline', run: openFaq }]}
                    />
                  )}
                </View>
              }
            />
          )}
          <SupportComposer
            chat={chat}
            context={context}
            lang={support.lang}
            isBusy={support.isBusy}
            isSuggesting={stage !== 'human'}
            onAsk={ask}
            onFaq={agent && categories.length > 0 ? openFaq : undefined}
          />
        </>
      )}
      <Sheet visible={isAsking} kind="bottom" title={t('supportFaq.title')} onClose={() => setAsking(false)}>
        <SupportFaqCard {...faq} isBare />
      </Sheet>
    </SupportPage>
  )
}

const styles = StyleSheet.create({ below: { gap: spacing.lg, marginTop: spacing.lg } })
