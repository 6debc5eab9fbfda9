/** Each emoticon's name and the stem of its files, in the order of the picker. */
const EMOTIONS = `
  微笑:weixiao 撇嘴:biezui 色:se 发呆:fadai 得意:deyi 流泪:liulei 害羞:haixiu
  闭嘴:bizui 睡:shui 大哭:daku 尴尬:ganga 发怒:fanu 调皮:tiaopi 呲牙:ciya
  惊讶:jingya 难过:nanguo 酷:ku 冷汗:lenghan 抓狂:zhuakuang 吐:tu 偷笑:touxiao
  可爱:keai 白眼:baiyan 傲慢:aoman 饥饿:jie 困:kun 惊恐:jingkong 流汗:liuhan
  憨笑:hanxiao 大兵:dabing 奋斗:fendou 咒骂:zouma 疑问:yiwen 嘘:xu 晕:yun
  折磨:fakuang 衰:shuai 骷髅:kulou 敲打:qiaoda 再见:zaijian 擦汗:cahan 抠鼻:koubi
  鼓掌:guzhang 糗大了:qiudale 坏笑:huaixiao 左哼哼:zuohengheng 右哼哼:youhengheng 哈欠:haqian 鄙视:bishi
  委屈:weiqu 快哭了:kuaikule 阴险:yingxian 亲亲:qinqin 吓:xia 可怜:kelian 菜刀:caidao
  西瓜:xigua 啤酒:pijiu 篮球:lanqiu 乒乓:pingpang 咖啡:kafei 饭:fan 猪头:zhutou
  玫瑰:meigui 凋谢:diaoxie 示爱:shiai 爱心:aixin 心碎:xinsui 蛋糕:dangao 闪电:shandian
  炸弹:zhadan 刀:dao 足球:zhuqiu 瓢虫:pachong 便便:bianbian 月亮:yueliang 太阳:taiyang
  礼物:liwu 拥抱:baobao 强:qiang 弱:ruo 握手:woshou 胜利:shengli 抱拳:baoquan
  勾引:gouying 拳头:quantou 差劲:chajing 爱你:aini NO:no OK:ok 爱情:aiqing
  飞吻:feiwen 跳跳:tiaotiao 发抖:fadou 怄火:ouhuo 转圈:zhuanquan 磕头:ketou 回头:huitou
  跳绳:tiaosheng 挥手:huishou 激动:jidong 街舞:jiewu 献吻:xianwen 左太极:zuotaiji 右太极:youtaiji
  双喜:shuangxi 鞭炮:bianpao 灯笼:denglong 发财:facai K歌:kge 购物:gouwu 邮件:youjian
  帅:dashuai 喝彩:hecai 祈祷:qidao 爆筋:baojing 棒棒糖:bangbangtang 喝奶:henai 下面:xiamian
  香蕉:xiangjiao 飞机:feiji 开车:kaiche 左车头:zuochetou 车厢:chexiang 右车头:youchexiang 多云:duoyun
  下雨:xiayu 钞票:chaopiao 熊猫:xiongmao 灯泡:dengpao 风车:fengche 闹钟:naozhong 打伞:dashan
  彩球:caiqiu 钻戒:zhuanjie 沙发:shafa 纸巾:zhijing 药:yao 手枪:shouqiang 青蛙:qingwa
`

/**
 * Scans the list for runs of "name:stem" and builds a map from the bracketed name to a file path.
 * With '.png', 微笑:weixiao becomes "[微笑]" pointing to "/images/chat/emotion_weixiao.png"; with
 * '_gif.gif' the same stem leads to "emotion_weixiao_gif.gif". A name must hold no whitespace,
 * since that parts the entries, and a stem just ASCII letters, digits or underscores: a hyphen
 * would cut it short. A Map keeps the order of insertion, so its keys run as the list does. A name
 * listed twice would keep its first place but take the later stem, leaving the map one entry
 * smaller.
 */
const picturesEndingIn = (ending: string): ReadonlyMap<string, string> =>
  new Map(
    [...EMOTIONS.matchAll(/(\S+):(\w+)/g)].map(([, name, stem]) => [
      `[${name}]`,
      `/images/chat/emotion_${stem}${ending}`,
    ]),
  )

/** From a token such as "[微笑]" to its still picture. */
export const EMOTION_STATIC_MAP = picturesEndingIn('.png')

/** From a token to its animated picture. */
export const EMPTY_GIF_MAP = picturesEndingIn('_gif.gif')
