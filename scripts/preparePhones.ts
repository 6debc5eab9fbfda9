// Runs before every sync: hands the version and the build's settings to the phone projects, in files that git ignores.
import { readFileSync, writeFileSync } from 'node:fs'
import { loadEnv } from 'vite'

const settings = loadEnv('production', '.')
const version: string = JSON.parse(readFileSync('package.json', 'utf8')).version
/** 1.2.3 is build 1002003, so that a later version always installs over an earlier one. */
const buildNumber = version.split('.').reduce((number, part) => number * 1000 + parseInt(part), 0)
const hostOf = (address = '') => (URL.canParse(address) ? new URL(address).hostname : 'unset.invalid')
const notificationHost = hostOf(settings.VITE_PLAIN_SOCKET_URL)

const forSandbox = Object.keys(settings).filter((name) => settings[name]!.includes('sandbox'))
if (forSandbox.length)
  console.warn(
    `This build cannot work on a phone, which has no sandbox. Set in .env.production.local: ${forSandbox.join(', ')}`,
  )

const unencrypted = Object.keys(settings).filter((name) => /^http:\/\//i.test(settings[name]!))
if (unencrypted.length)
  console.warn(`Both phone systems refuse http://. Give an https address to: ${unencrypted.join(', ')}`)

writeFileSync('android/version.properties', `name=${version}\ncode=${buildNumber}\n`)

writeFileSync(
  'android/app/src/main/res/xml/network_security_config.xml',
  `<?xml version="1.0" encoding="utf-8"?>
<network-security-config>
    <base-config cleartextTrafficPermitted="false" />
    <domain-config cleartextTrafficPermitted="true">
        <domain includeSubdomains="false">${notificationHost}</domain>
    </domain-config>
</network-security-config>
`,
)

writeFileSync(
  'ios/settings.xcconfig',
  `MARKETING_VERSION = ${version}
CURRENT_PROJECT_VERSION = ${buildNumber}
WECHAT_APP_ID = ${settings.VITE_WECHAT_APP_ID || 'wxunset'}
WECHAT_LINK_HOST = ${hostOf(settings.VITE_WECHAT_UNIVERSAL_LINK)}
INFOPLIST_PREPROCESSOR_DEFINITIONS = NOTIFICATION_HOST=${notificationHost}
`,
)

/** Mends the WeChat plugin 8.0.38, until a later one needs it no more. */
function mendWeChat(file: string, faulty: string, mended: string) {
  const path = `node_modules/@capgo/capacitor-wechat/${file}`
  writeFileSync(path, readFileSync(path, 'utf8').replace(faulty, mended))
}

// It is known to report a false cancel of the login on iOS. This makes it send the login the way it sends a payment; the
// call that is replaced only adds a form for phones without WeChat.
mendWeChat(
  'ios/Sources/CapacitorWechatPlugin/CapacitorWechat+Operations.swift',
  'WXApi.sendAuthReq(req, viewController: presenter, delegate: self)',
  'WXApi.send(req)',
)
// This store of libraries is closed, and Gradle 9 no longer knows it.
mendWeChat('android/build.gradle', '    jcenter()\n', '')
