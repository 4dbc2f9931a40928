/*
 * Keeps the settings of the service in `db.settings`, hands them out by one route and lets the
 * operator change them through controls. The route reads the store at each call, so a change shows
 * in the next answer. Maintenance can also be pushed to those connected; the other two controls
 * only write to the store.
 */
import type { AppSettings, FiatCurrency } from '@protocol/settings'
import { readJson } from '../core/readJson'
import type { Area } from '../core/service'

declare module '../core/db' {
  interface Db {
    /**
     * The protocol lets `general` be absent. Here it has to be there, because the controls below
     * write into it without asking.
     */
    settings: AppSettings & { general: NonNullable<AppSettings['general']> }
  }
}

export const area: Area = ({ control, db, openRoute, push, seed }) => {
  seed('settings', () => ({
    general: {
      maintenanceMode: false,
      maintenanceMessage: 'We are making the rooms nicer. Back in a few minutes.',
      supportEmail: 'support@yuvolive.example',
      appVersion: '1.0.0',
      appDownloadLink: 'https://yuvolive.example/download',
    },
    features: {
      otpCountryDialCodes: ['+'],
      postsMinLevel: 30,
      reviewMode: false,
      gamesUnlockLevel: 5,
      iosComplianceMode: false,
      iosLevelGateMode: false,
      iosUnlockLevel: 5,
      dealerSalesEnabled: true,
      googlePlayBillingEnabled: true,
    },
    exchange: {
      coinToUSD: 0.00012,
      fiatCurrencies: [
        { code: 'TRY', name: 'Turkish Lira', symbol: '₺', rate: 41, sellRate: 40 },
        { code: 'EUR', name: 'Euro', symbol: '€', rate: 0.86, sellRate: 0.84 },
        { code: 'JPY', name: 'Japanese Yen', symbol: '¥', rate: 100 },
        { code: 'AZN', name: 'Azerbaijani Manat', symbol: '', rate: 1.7 },
        // No country's.
        { code: '1XA', name: 'Sample Crown', symbol: '♛', rate: 12 },
        // Nobody has told its rate yet.
        { code: 'KZT', name: 'Kazakhstani Tenge', symbol: '₸', rate: 0 },
      ],
    },
  }))

  openRoute('GET /app/settings', () => ({ settings: db.settings }))

  // Both buttons come from here and differ only in label and value. With `sendEvent` off the store
  // changes silently, and apps learn of it when they next ask for the settings.
  const maintenance = (label: string, maintenanceMode: boolean) =>
    control.add({
      area: 'Settings',
      label,
      fields: () => ({ sendEvent: true }),
      run({ sendEvent }) {
        db.settings.general.maintenanceMode = maintenanceMode
        if (sendEvent) push.toAll('admin_maintenance', { maintenanceMode })
      },
    })
  maintenance('Maintenance on', true)
  maintenance('Maintenance off', false)

  control.add({
    area: 'Settings',
    label: 'Change settings',
    // Read anew at each call, so the form shows what holds now; a text that is absent becomes an
    // empty field. `maintenanceMode` is left out because it has buttons of its own.
    fields: () => {
      const { appVersion = '', maintenanceMessage = '', supportEmail = '', appDownloadLink = '' } = db.settings.general
      return { appVersion, maintenanceMessage, supportEmail, appDownloadLink }
    },
    // Merges into the same object, so what the form doesn't name, such as `maintenanceMode`,
    // stays.
    run: (changed) => Object.assign(db.settings.general, changed),
  })

  control.add({
    area: 'Settings',
    label: 'Currencies of the service',
    // As JSON, also a list that makes no sense. Pages learn it as they load.
    fields: () => ({ list: JSON.stringify(db.settings.exchange?.fiatCurrencies ?? []) }),
    // The spread keeps `coinToUSD`, while the list is replaced whole: a currency missing from the
    // JSON is gone.
    run({ list }) {
      db.settings.exchange = { ...db.settings.exchange, fiatCurrencies: readJson(list) as FiatCurrency[] }
    },
  })
}
