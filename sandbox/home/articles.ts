/*
 * Generates themed articles about the places of each city and looks them up by subject or place.
 * THEMES supplies the texts; write combines each title of a theme with each of its places in a
 * city, and content builds the HTML. The results are kept in subjects, without themes that have no
 * place in the city, and the exported lookups all read from there.
 */
import { state } from '../kit/state'
import { dateTime } from '../kit/time'
import { picture, type PictureKind } from '../pictures'
import { cities } from '../region/areas'
import { farmShops, hotels, restaurants, scenicSpots, type Place } from '../region/places'

interface Theme {
  name: string
  about: string
  motif: PictureKind
  /**
   * Places of all cities; write picks those of one city.
   */
  places: Place[]
  /** In these texts "@" stands for the place's name. */
  titles: string[]
  opening: string
  story: string
  tips: string[]
}

/**
 * The position of a theme becomes the last digit of its subject ids, so inserting or reordering
 * changes those ids, and more than ten themes would make ids collide.
 */
const THEMES: Theme[] = [
  {
    name: '山水秘境',
    about: '云海、竹林、飞瀑与湖湾，把周末交给离城不远的山水。',
    motif: 'waterfall',
    places: scenicSpots,
    titles: ['@全攻略：这样走最省力', '本地人私藏的@拍照机位', '带上爸妈和孩子，去@过周末'],
    opening: '出城不过一个多小时，车窗外的楼房就换成了层层青山。到@的时候薄雾还没散，空气里都是草木的味道。',
    story: '从游客中心沿步道慢慢走，全程约三小时。上午十点前人最少，光线也最柔和；傍晚别急着离开，晚霞才是压轴。',
    tips: ['节假日请提前一天在线购票', '步道雨后湿滑，建议穿防滑鞋', '早晚温差大，带一件薄外套'],
  },
  {
    name: '街巷寻味',
    about: '从清晨的一碗面到深夜的一锅红汤，跟着老街坊吃遍全城。',
    motif: 'dish',
    places: restaurants,
    titles: ['排队也要吃的@，到底好在哪', '第一次去@，照着这份单子点'],
    opening: '还没走到@门口，就先闻到了熟油海椒的香气。店面不大，饭点一到便坐得满满当当。',
    story: '老板每天天不亮就去市场挑菜，调料都是自家舂的。招牌菜麻而不木、辣而不燥，配一碗甑子饭刚刚好。',
    tips: ['十一点半前到店基本不用等位', '不能吃辣可以请店家做微辣', '四人以上建议提前订座'],
  },
  {
    name: '枕山而眠',
    about: '推窗见山，枕水入梦，挑一间值得专程去住的房间。',
    motif: 'room',
    places: hotels,
    titles: ['在@住一晚，醒来就是风景', '@入住体验：把日子过慢一点'],
    opening: '办好入住，先喝一杯刚沏的早茶。@的房间宽敞安静，拉开窗帘，远山正好落在窗框里。',
    story: '床品柔软，热水充足。早餐有现煮的小面和刚出笼的黄粑，吃完沿着门前的小路散步，半天就过去了。',
    tips: ['下午两点后入住，可免费寄存行李', '景观房数量少，周末请早订', '住店客人免费停车'],
  },
  {
    name: '乡土风物',
    about: '一颗荔枝、一盏新茶、一把油纸伞，把这里的四季带回家。',
    motif: 'produce',
    places: farmShops,
    titles: ['走进@：好东西是这样做出来的', '伴手礼怎么挑？去@看看'],
    opening: '@的手艺传了三代人。主人家说，做这一行没有捷径，靠的是好水土和肯花的工夫。',
    story: '从选料到装箱，每一道工序都可以参观，也可以亲手试一试。带不走的，还能直接寄到家。',
    tips: ['体验活动需提前预约', '当季产品最新鲜，价格也最实惠', '支持全国快递'],
  },
]

/**
 * The default covers a place with fewer than two pictures: the image stays, with an empty src.
 */
const figure = (url = '') => `<p><img src="${url}" width="600" height="400" alt=""></p>`

/**
 * Only the opening has its "@" filled in, and only the first one; story and tips go in as written,
 * so an "@" there would reach the reader.
 */
const content = (theme: Theme, place: Place) => `
<p>${theme.opening.replace('@', `<strong>${place.name}</strong>`)}</p>
${figure(place.pictures[0])}
<p style="text-align:center;color:#999;font-size:12px">▲ ${place.name}</p>
<h3>值得慢慢体会</h3>
<p>${theme.story}</p>
${figure(place.pictures[1])}
<h3>出行贴士</h3>
<ul>${theme.tips.map((tip) => `<li>${tip}</li>`).join('')}</ul>
<table width="100%">
<tr><th width="64">地址</th><td>${place.address}</td></tr>
<tr><th>电话</th><td><a href="tel:${place.phone}">${place.phone}</a></td></tr>
</table>`

/**
 * Titles form the outer loop, so all places come under the first title before the second begins,
 * and the index runs on across titles. With two places, the second title starts at index 2, which
 * gives place 1001 the Id 10012. The title's position also cuts that many pictures from the front,
 * so articles about one place open with different covers.
 */
const write = (theme: Theme, cityId: number) =>
  theme.titles
    .flatMap((title, cover) =>
      theme.places.filter((place) => place.cityId === cityId).map((place) => ({ title, cover, place })),
    )
    .map(({ title, cover, place }, index) => ({
      Id: `${place.id}${index}`,
      Title: title.replace('@', place.name),
      Picture: place.pictures.slice(cover).join(','),
      AuthorId: 1,
      AuthorName: '游方小编',
      AuditTime: dateTime(-1 - index),
      AgentId: place.id,
      AgentName: place.name,
      Content: content(theme, place),
    }))

/**
 * City 272 gets the subject ids 2720 to 2723, less those of themes without articles there.
 */
export const subjects = state(() =>
  cities
    .flatMap((city) =>
      THEMES.map((theme, index) => ({ id: city.id * 10 + index, city, theme, articles: write(theme, city.id) })),
    )
    .filter(({ articles }) => articles.length),
)

/**
 * The pattern drops 市 only at the end of a city's name, so 泸州市 becomes 泸州·山水秘境 with the first
 * theme.
 */
export const subjectsOf = (cityId: number) =>
  subjects
    .filter(({ city }) => city.id === cityId)
    .map(({ id, city, theme }) => ({
      Id: id,
      Name: `${city.name.replace(/市$/, '')}·${theme.name}`,
      ShortName: theme.name,
      ShortDes: theme.about,
      Picture: picture(theme.motif, id),
    }))

/**
 * Undefined for an unknown id, NaN included; the caller turns that into a refusal.
 */
export const articlesOf = (subjectId: number) => subjects.find(({ id }) => id === subjectId)?.articles

export const articlesAbout = (placeId: string) =>
  subjects.flatMap(({ articles }) => articles).filter(({ AgentId }) => String(AgentId) === placeId)
