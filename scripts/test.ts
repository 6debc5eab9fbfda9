import { spawnSync } from 'node:child_process'

const STEPS = ['types', 'lint', 'unit', 'build', 'floors', 'sync', 'journeys']

const failed = STEPS.filter((step) => {
  console.log(`\n── ${step} ──`)
  return spawnSync(`npm run -s ${step}`, { shell: true, stdio: 'inherit' }).status !== 0
})

console.log(failed.length ? `\nFAILED: ${failed.join(', ')}` : `\nAll passed: ${STEPS.join(', ')}`)
process.exit(failed.length ? 1 : 0)
