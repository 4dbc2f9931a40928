import { useState } from 'react'
import { useSwipeBack } from '@/core/pages/useSwipeBack'
import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'
import { Tabs } from '@/ui/Tabs'
import { ApplicationForm } from './ApplicationForm'
import { Applications } from './Applications'
import { RoleCards } from './RoleCards'
import { useApplication } from './useApplication'

/** Where people apply for a role, and see what became of it. */
export function CreatorScreen() {
  const t = useText('screens')
  const [tab, setTab] = useState<'roles' | 'applications'>('roles')
  // What is written stays while they look at the other tab.
  const application = useApplication()
  const isWriting = tab === 'roles' && application.draft !== null && !application.draft.isSent
  useSwipeBack(!isWriting)
  return (
    <Screen title={t('creator.becomeCreator')} onBack={isWriting ? application.back : undefined}>
      <Tabs
        isEven
        items={[
          { key: 'roles', icon: 'sparkles-outline', label: t('creator.tabRoles') },
          { key: 'applications', icon: 'document-text-outline', label: t('creator.tabApplications') },
        ]}
        value={tab}
        onChange={setTab}
      />
      {tab === 'applications' && <Applications />}
      {tab === 'roles' && !application.draft && <RoleCards onChoose={application.begin} />}
      {tab === 'roles' && application.draft && (
        <ApplicationForm
          key={application.draft.id}
          application={application}
          draft={application.draft}
          onShowAll={() => setTab('applications')}
        />
      )}
    </Screen>
  )
}
