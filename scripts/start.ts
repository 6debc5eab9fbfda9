import { createServer } from 'vite'
import { standInDevices } from '../sandbox/devices'
import { playByItself } from '../sandbox/kit/otherSide'
import { sandbox } from '../sandbox/kit/plugin'
import { inbox } from '../sandbox/kit/sms'
import { FRIEND, PAY_PASSWORD, READY } from '../sandbox/kit/users'

playByItself()
const server = await createServer({
  plugins: [await sandbox(), standInDevices],
  // `npm run sync` copies a built app to the phone projects, which is no change to the open one.
  server: { open: !process.env.CI, watch: { ignored: [`${process.cwd()}/{android,ios}/**`] } },
})
await server.listen()
server.printUrls()
console.log(`\n  Ready account: ${READY.phone}, password ${READY.password}, pay password ${PAY_PASSWORD}`)
console.log(`  Wallet codes to scan: ${server.resolvedUrls?.local[0]}sandbox/wallet/codes`)
console.log(`  A friend to chat with, in a private window: ${FRIEND.phone}, password ${FRIEND.password}\n`)
inbox.on('code', (phone, code) => console.log(`  SMS code for ${phone}: ${code}`))
