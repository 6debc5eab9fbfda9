/** China's clock, as the services keep it, so many days from now: 2021-05-01 12:30:00. */
export const dateTime = (days = 0) =>
  new Date(Date.now() + (days * 24 + 8) * 3_600_000).toISOString().slice(0, 19).replace('T', ' ')

export const day = (days = 0) => dateTime(days).slice(0, 10)

/** The other form in which the services write a day: 2021/5/1 0:00:00. */
export const slashedDay = (date: string) => `${date.slice(0, 10).split('-').map(Number).join('/')} 0:00:00`
