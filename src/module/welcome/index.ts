// The first screen comes with the app's start, not on demand.
export { default as WelcomePage } from './page/WelcomePage.vue'
