import type { DealerPackage } from '@protocol/dealers'
import { useQuery } from '@tanstack/react-query'
import { queryClient } from '@/core/queryClient'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { dialog } from '@/ui/dialog'
import { RowButton } from '@/ui/RequestRow'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { packagesQuery, reloadDealer } from '../dealerQueries'
import { editPackage } from './editOffer'
import { PackageCard } from './PackageCard'
import { dropPackage, starPackage } from './storeOffer'

/** What the dealer offers on the market. */
export function DealerPackages() {
  const t = useText('screens')
  const query = useQuery(packagesQuery)
  const { run: feature } = useAction({
    apply: putFirst,
    send: ({ _id }) => starPackage(_id),
    failed: (error) => {
      reloadDealer('packages')
      return dialog.fail(error, { fallback: t('common:messages.operationFailed') })
    },
  })
  const { run: remove } = useAction({
    ask: ({ packageName }: DealerPackage) => ({
      title: t('creatorHub.coinDealer.packageCard.deleteTitle'),
      message: t('creatorHub.coinDealer.packageCard.deleteMessage', { name: packageName ?? '' }),
      icon: 'trash-outline',
      iconColor: colors.error,
      yes: t('common:actions.delete'),
      danger: true,
    }),
    send: ({ _id }) => dropPackage(_id),
    done: (_answer, { _id }) => change((packages) => packages.filter((pack) => pack._id !== _id)),
    failed: (error) => dialog.fail(error, { fallback: t('common:messages.deleteFailed') }),
  })
  const edit = async (pack: DealerPackage | null) => {
    if (await editPackage(pack)) reloadDealer('packages')
  }

  return (
    <Section
      title={t('creatorHub.coinDealer.myPackages')}
      action={<RowButton label={t('creatorHub.coinDealer.addNew')} onPress={() => edit(null)} />}
    >
      {!query.data && <StateView query={query} />}
      {query.data?.length === 0 && (
        <StateView
          icon="cube-outline"
          title={t('creatorHub.coinDealer.noPackagesYet')}
          action={<Button label={t('creatorHub.coinDealer.createFirstPackage')} onPress={() => edit(null)} />}
        />
      )}
      {query.data?.map((pack) => (
        <PackageCard
          key={pack._id}
          pkg={pack}
          onEdit={() => edit(pack)}
          onDelete={() => remove(pack)}
          onFeature={() => feature(pack)}
        />
      ))}
    </Section>
  )
}

const change = (next: (packages: DealerPackage[]) => DealerPackage[]) =>
  queryClient.setQueryData(packagesQuery.queryKey, (packages) => packages && next(packages))

/** At most one is in the window. Which one it was before, the server tells after a refusal. */
function putFirst({ _id }: DealerPackage): undefined {
  change((packages) => packages.map((pack) => ({ ...pack, isFeatured: pack._id === _id })))
}
