import { day } from '../kit/time'
import type { Product } from './agencies'

export const CITIES = [
  { group: 'ag', name: '成都', code: 269, surcharge: 12_000 },
  { group: 'nh', name: '泸州', code: 272, surcharge: 0 },
  { group: 'uz', name: '宜宾', code: 281, surcharge: 4000 },
]

/** The half-day tour is on the house on its first date from 泸州. */
const TASTER = { productId: 6004, code: 272 }

/** A tour leaves each city every day but Monday, for eight weeks from tomorrow. Weekends cost more. */
export const departuresOf = (product: Product) =>
  CITIES.flatMap((city) =>
    Array.from({ length: 56 }, (_, index) => day(index + 1))
      .filter((date) => new Date(date).getUTCDay() !== 1)
      .map((date, index) => {
        const isFree = product.id === TASTER.productId && city.code === TASTER.code && index === 0
        const price = isFree ? 0 : product.lowestPrice + city.surcharge + (new Date(date).getUTCDay() % 6 ? 0 : 3000)
        return { id: `${product.id}-${city.code}-${date}`, product, city, date, price, childPrice: price / 2 }
      }),
  )
