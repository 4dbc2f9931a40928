/** This week's contest, and the gifts that count for it. */
export type WeeklyStar = { enabled?: boolean; gifts?: { giftId: string; stars: number }[] }

export type RankingRoutes = {
  'GET /weekly-star/current': { data: WeeklyStar | undefined }
}
