/*
 * Puts together the agreement's opening and its four sections from common wording and from what
 * `partyOf` gives for the business. A party's texts either are worked into a sentence, replace a
 * common clause, or stand as clauses of their own.
 */
import type { Business } from '@/common/model/Business'
import { partyOf } from './parties'

/**
 * A clause that a party lacks arrives as undefined and is dropped. A hotel has neither `promotion`
 * nor `sanction`, so four of the six clauses in its second section remain.
 */
const section = (heading: string, ...clauses: (string | undefined)[]) => ({
  heading,
  clauses: clauses.filter((clause) => clause !== undefined),
})

/** The agreement between the platform and a merchant. It binds both: no word changes without the owner's approval. */
export function agreementFor(kind: Business) {
  const party = partyOf(kind)
  // `service` is written into the middle of a sentence, where `section` could not drop it; without
  // the empty default the word "undefined" would be printed.
  const { backOffice = `${party.name}管理后台`, service = '', duties = [] } = party
  return {
    opening: `为${party.aim}，平台提供方（以下简称甲方）与入驻平台的${party.name}（以下简称乙方）本着平等自愿、互惠互利的原则，在法律法规允许的范围内开展合作，并达成如下协议：`,
    sections: [
      section(
        '一、合作内容',
        '乙方入驻甲方平台，通过“翠岭游方”APP、“翠岭游方”微信公众号及“翠岭游方”微信小程序展示信息、提供服务。',
        `乙方使用甲方提供的${backOffice}，管理其在平台上发布的信息和开展的业务。`,
      ),
      section(
        '二、甲方权利与义务',
        `甲方负责向乙方提供“翠岭游方”平台及${backOffice}${service}。`,
        party.promotion,
        '甲方向乙方提供用户名和密码，乙方可按照甲方的指引修改密码。乙方应妥善保管用户名和密码，对其安全负责，并对以该用户名和密码进行的全部业务承担责任。',
        '乙方发布的信息被删除或未能储存的，甲方不承担责任。甲方有权判定乙方的行为是否符合服务条款；乙方违反服务条款的，甲方有权停止向其提供服务。',
        '因甲方无法控制的原因造成系统故障，致使网上交易未能完成或相关记录丢失的，甲方不承担责任，但应在合理范围内协助处理善后事宜。',
        party.sanction,
      ),
      section(
        '三、乙方权利与义务',
        party.information ?? '乙方应按照甲方的要求提供真实、有效的信息资料，并对所提供的信息资料承担责任。',
        party.invoices ?? '顾客要求开具发票的，乙方应按实际消费金额开具。',
        ...duties,
      ),
      section(
        '四、合作约定',
        '双方各自保有自己的品牌。经对方授权，任何一方均可使用对方的名称、标识及相关的销售、宣传资料。',
        '双方对合作中知悉的对方商业信息、经营信息和财务信息负有保密义务，不得向任何第三方披露。',
        party.contract,
        '乙方使用甲方平台进行交易，甲方向乙方收取交易佣金。',
      ),
    ],
  }
}
