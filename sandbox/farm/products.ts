/*
 * Builds the stock list of the farm shops by giving each shop its own copy of one table of goods.
 * Per shop the rows are reordered to put its speciality first, then turned into product records
 * whose ids derive from the shop and the position.
 */
import { state } from '../kit/state'
import { picture } from '../pictures'
import { farmShops } from '../region/places'

/**
 * Products store the position here plus one as `CataId`, so new categories belong at the end.
 */
export const CATEGORIES = ['时令鲜果', '茶叶', '干货', '酒酿酱醋']

/** A stock of none is not managed. */
type Row = [
  category: number,
  product: string,
  size: string,
  about: string,
  fen: number,
  unit: string,
  motif: string,
  stock?: number,
]

/**
 * Prices are fen, so 12800 is 128 yuan. Stock may be fractional for goods sold by weight, such as
 * 3.7.
 */
const ROWS: Row[] = [
  [0, '合江荔枝', '5斤装', '现摘现发', 12800, '箱', 'lychee', 26],
  [0, '带绿荔枝', '散装', '百年老树', 6800, '斤', 'lychee', 3.7],
  [0, '鲜桂圆', '散装', '核小肉厚', 1250, '斤', 'longan'],
  [0, '妃子笑', '3斤装', '早熟品种', 4990, '箱', 'lychee', 0],
  [1, '纳溪特早茶', '250克', '明前嫩芽', 16800, '罐', 'tea', 40],
  [1, '高山老鹰茶', '100克', '手工晒青', 1610, '袋', 'tea'],
  [2, '桂圆干', '500克', '柴火烘焙', 3580, '袋', 'longan', 120],
  [2, '荔枝干', '250克', '无添加', 2600, '袋', 'lychee'],
  [3, '手酿青梅酒', '500毫升', '12度', 4550, '坛', 'jar', 18],
  [3, '古法晒露酱油', '1升', '三年晒露', 3200, '坛', 'jar'],
]

/** Of all shops. A shop's own speciality, which its cover shows, comes first. */
export const products = state(() =>
  farmShops.flatMap((shop) => {
    const isOwn = (row: Row) => Number(shop.pictures[0]!.includes(row[6]))
    // `sort` works in place, hence the copy. It is stable, so rows that tie keep the table's
    // order.
    return [...ROWS]
      .sort((a, b) => isOwn(b) - isOwn(a))
      .map(([category, ProductName, Name, DataName, Price, UnitName, motif, stock], index) => {
        // The position is the one after sorting: shop 7 would number its ten products 700 to 709.
        const Id = shop.id * 100 + index
        const ShowImageList = [picture(motif === 'jar' ? 'goods' : 'produce', `${motif}${Id}`)]
        // A stock of 0 still counts as managed and means sold out; only a missing one turns
        // management off.
        const stocked = { IsManageStoke: Number(stock !== undefined), StokeCount: stock ?? 0 }
        return {
          Id,
          OrganId: shop.id,
          CataId: category + 1,
          ProductName,
          Name,
          DataName,
          Price,
          UnitName,
          ShowImageList,
          ...stocked,
        }
      })
  }),
)
