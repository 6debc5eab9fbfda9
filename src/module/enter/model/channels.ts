/** The sales channels, by their distributor's id. */
export const CHANNELS = [
  { id: '1150', name: '美团', logo: '/images/meiguan.png' },
  { id: '1142', name: '携程', logo: '/images/xiecheng.jpg' },
  { id: '283', name: '同程', logo: '/images/tongcheng.png' },
  { id: '1143', name: '驴妈妈', logo: '/images/lvmama.jpg' },
  { id: '11', name: '翠岭游方', logo: '/images/qzlp.png' },
]
