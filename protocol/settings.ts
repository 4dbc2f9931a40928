export type FiatCurrency = { code: string; name?: string; symbol?: string; rate?: number; sellRate?: number }

/** What the service tells every app at its start. Any field may be missing. */
export type AppSettings = {
  general?: {
    maintenanceMode?: boolean
    maintenanceMessage?: string
    supportEmail?: string
    appVersion?: string
    appDownloadLink?: string
  }
  features?: {
    otpCountryDialCodes?: string[]
    postsMinLevel?: number
    reviewMode?: boolean
    gamesUnlockLevel?: number
    iosComplianceMode?: boolean
    iosLevelGateMode?: boolean
    iosUnlockLevel?: number
    dealerSalesEnabled?: boolean
    googlePlayBillingEnabled?: boolean
  }
  exchange?: {
    /** Units for one dollar. `sellRate` is for coins that dealers sell. */
    fiatCurrencies?: FiatCurrency[]
    coinToUSD?: number
  }
}

/** One error, as the app reports it. */
export type ClientErrorReport = {
  kind: string
  message: string
  stack: string
  componentStack: string
  context: Record<string, unknown> | null
  appVersion: string
  platform: string
  osVersion: string
  deviceModel: string
  roomId: unknown
}

export type SettingsRoutes = {
  'GET /app/settings': { data: { settings: AppSettings } }
  'POST /client-errors': { body: ClientErrorReport; data: undefined }
}
