import type { DealerPackage } from '@protocol/dealer'
import { useQuery } from '@tanstack/react-query'
import { queryClient } from '@/core/queryClient'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Outdated } from '@/ui/lists/Outdated'
import { RowButton } from '@/ui/lists/RequestRow'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { deletePackage, updatePackage } from '../dealerApi'
import { packagesQuery, reloadDealer } from '../dealerQueries'
import { editPackage } from './editOffer'
import { PackageCard } from './PackageCard'

/** What the dealer offers on the market. */
export function DealerPackages() {
  const t = useText('screens')
  const query = useQuery(packagesQuery)

  return (
    <Section
      title={t('creatorHub.coinDealer.myPackages')}
      action={<RowButton label={t('creatorHub.coinDealer.addNew')} onPress={() => editPackage(null)} />}
    >
      {query.data ? <Outdated query={query} /> : <StateView query={query} />}
      {query.data?.length === 0 && (
        <StateView
          icon="cube-outline"
          title={t('creatorHub.coinDealer.noPackagesYet')}
          action={<Button label={t('creatorHub.coinDealer.createFirstPackage')} onPress={() => editPackage(null)} />}
        />
      )}
      {query.data?.map((pack) => (
        <Offer key={pack._id} pack={pack} />
      ))}
    </Section>
  )
}

function Offer({ pack }: { pack: DealerPackage }) {
  const t = useText('screens')
  const refresh = () => reloadDealer('packages')
  const feature = useAction({
    apply: () => putFirst(pack),
    send: () => updatePackage(pack._id, { isFeatured: true }),
    refresh,
    failed: (error) => dialog.fail(error, { fallback: t('common:messages.operationFailed') }),
  })
  const removal = useAction({
    ask: {
      title: t('creatorHub.coinDealer.packageCard.deleteTitle'),
      message: t('creatorHub.coinDealer.packageCard.deleteMessage', { name: pack.packageName ?? '' }),
      icon: 'trash-outline',
      iconColor: colors.error,
      yes: t('common:actions.delete'),
      danger: true,
    },
    send: () => deletePackage(pack._id).then(() => takeOut(pack)),
    refresh,
    failed: (error) => dialog.fail(error, { fallback: t('common:messages.deleteFailed') }),
  })
  return <PackageCard pkg={pack} onEdit={() => editPackage(pack)} onDelete={removal.run} onFeature={feature.run} />
}

/** It is gone, whenever the list comes anew. */
const takeOut = ({ _id }: DealerPackage) =>
  queryClient.setQueryData(packagesQuery.queryKey, (packages) => packages?.filter((pack) => pack._id !== _id))

/** At most one is in the window. Which one it was before, the server tells after a refusal. */
function putFirst({ _id }: DealerPackage): undefined {
  queryClient.setQueryData(packagesQuery.queryKey, (packages) =>
    packages?.map((pack) => ({ ...pack, isFeatured: pack._id === _id })),
  )
}
