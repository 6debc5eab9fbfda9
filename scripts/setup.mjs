// Runs before anything is installed, so it uses nothing but Node.js.
import { execSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

const stamp = 'node_modules/.installed'
const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')

if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== wanted) {
  console.log('Installing packages…')
  execSync('npm install --no-save --include=dev --loglevel=error', { stdio: 'inherit' })
  writeFileSync(stamp, wanted)
}
