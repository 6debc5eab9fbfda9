/*
 * Holds the wording in which the agreements of the business types differ. `partyOf` picks an entry
 * and `agreementFor` fits it in, so each text has to suit the sentence or section where it lands.
 */
import type { Business } from '@/common/model/Business'

/** What one type of merchant fills into the agreement, and what it adds. */
interface Party {
  name: string
  /**
   * Follows 为 in the opening and is followed by a comma, so it ends without punctuation.
   */
  aim: string
  backOffice?: string
  /** What the platform provides beside itself and the back office. */
  service?: string
  promotion?: string
  sanction?: string
  /**
   * Takes the place of the common clause, as `invoices` does, and is not added to it.
   */
  information?: string
  invoices?: string
  /**
   * These close the third section, in this order.
   */
  duties?: string[]
  contract?: string
}

/**
 * The key type demands an entry for each index that a `Business` can have.
 */
const PARTIES: Record<Business['index'], Party> = {
  1: {
    name: '餐饮商户',
    aim: '更好地服务餐饮商户，保障消费者的合法权益',
    sanction:
      '乙方提供的菜品发生任何食品安全事故的，甲方有权随时终止服务，并将乙方的菜品下线。乙方因此遭受的损失，甲方不予承担，并有权追究乙方的责任。',
    duties: [
      '乙方应遵守《中华人民共和国食品安全法》，具备提供餐饮服务所需的许可证照、管理制度和合格的从业人员，确保菜品安全、卫生。',
      '系统将订单传送至乙方后，如有菜品售罄，乙方应立即电话告知顾客或及时关闭管理后台，并与顾客协商，妥善处理。',
    ],
  },
  2: { name: '酒店', aim: '方便顾客在线预订酒店客房' },
  3: {
    name: '旅行社',
    aim: '方便游客在线报名、预订旅游产品',
    invoices: '游客要求开具发票的，乙方应全额开具。',
    contract: '乙方提供“跟团游”服务，应直接与游客签订旅游合同，并对游客的安全负责。',
  },
  4: {
    name: '景区',
    aim: '方便游客购买景区门票',
    backOffice: '景区管理软件',
    service: '，并为乙方提供线上宣传服务',
    promotion: '甲方负责面向消费者推广乙方，提升乙方的知名度。',
    information:
      '合作期间，乙方应提供在平台上进行营销推广和品牌展示所需的全部文字、图片及视频资料，保证其内容真实，并授权甲方为实现本协议之目的使用上述资料。',
    invoices: '游客要求开具门票发票的，乙方应按门票金额开具。',
  },
  8: { name: '购物商户', aim: '方便游客在线购物' },
  32: { name: '车站', aim: '方便顾客在线预订车票' },
  1024: { name: '社区', aim: '方便顾客在线了解社区动态' },
}

const HOMESTAY: Party = { name: '民宿', aim: '方便顾客在线预订住宿' }

/**
 * Hotels and homestays share index 2, and only `selected` tells them apart: unset, it means a
 * homestay. For other types it makes no difference.
 */
export const partyOf = ({ index, selected }: Business) => (index === 2 && !selected ? HOMESTAY : PARTIES[index])
