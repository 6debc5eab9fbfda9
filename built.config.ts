/*
 * Reuses the shared Playwright settings with their global setup step switched off.
 */
import config from './playwright.config'

export default { ...config, globalSetup: undefined }
