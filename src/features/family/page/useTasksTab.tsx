import { useQuery } from '@tanstack/react-query'
import { useText } from '@/i18n/useText'
import { getFamilyTasks } from '../familyApi'
import { FamilyTaskRow } from './FamilyTaskRow'
import { type TabRows, useFamilyPage } from './familyPage'
import { TabState } from './TabState'

/** The viewer's own tasks, asked for when the tab is opened. */
export function useTasksTab(isOpen: boolean): TabRows {
  const t = useText('screens')
  const { familyId } = useFamilyPage()
  const query = useQuery({
    queryKey: ['familyTasks', familyId],
    queryFn: getFamilyTasks,
    enabled: isOpen,
  })
  const { data = [] } = query
  const rows = data.map((task, i) => ({
    key: task.type ?? `task ${i}`,
    render: () => <FamilyTaskRow task={task} />,
  }))
  return {
    rows,
    instead: <TabState query={query} none={t('family.profile.noTasks')} />,
    query,
  }
}
