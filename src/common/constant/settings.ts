/** The platform's services. Their addresses, like all settings of the build, stand in `.env`. */
export const services = {
  main: import.meta.env.VITE_MAIN_URL,
  food: import.meta.env.VITE_FOOD_URL,
  travel: import.meta.env.VITE_TRAVEL_URL,
  station: import.meta.env.VITE_STATION_URL,
  shop: import.meta.env.VITE_SHOP_URL,
  property: import.meta.env.VITE_PROPERTY_URL,
  parking: import.meta.env.VITE_PARKING_URL,
  chat: import.meta.env.VITE_CHAT_URL,
  sos: import.meta.env.VITE_SOS_URL,
  wallet: import.meta.env.VITE_WALLET_URL,
  saas: import.meta.env.VITE_SAAS_URL,
  health: import.meta.env.VITE_HEALTH_URL,
  article: import.meta.env.VITE_ARTICLE_URL,
  infra: import.meta.env.VITE_INFRA_URL,
  picture: import.meta.env.VITE_PICTURE_URL,
  update: import.meta.env.VITE_UPDATE_URL,
} satisfies Record<string, string>

/** A page of the platform's web front end, as a full address. */
export const webPage = (path: string) => new URL(services.main + path, location.href).href

/** Where the web pages for people without the app lie, ending in "/". */
export const webRoot = () => import.meta.env.VITE_WEB_ROOT || new URL('/', webPage('')).href

export const privacyPolicyUrl = () => webPage('Ridgeway_web/#/CorvanePrivacyPolicy')
