import { spawnSync } from 'node:child_process'

const STEPS = ['types', 'lint', 'unit', 'build', 'floors', 'sync', 'journeys']
/** These list every file and plugin, and warn that the settings are the sandbox's, though all is well. */
const HEARD_IF_THEY_FAIL = ['build', 'sync']

const failed = STEPS.filter((step) => {
  console.log(`\n── ${step} ──`)
  const stdio = HEARD_IF_THEY_FAIL.includes(step) ? 'pipe' : 'inherit'
  const { status, output } = spawnSync(`npm run -s ${step}`, { shell: true, stdio, maxBuffer: Infinity })
  if (status !== 0 && stdio === 'pipe') console.log(output.join(''))
  return status !== 0
})

console.log(failed.length ? `\nFAILED: ${failed.join(', ')}` : `\nAll passed: ${STEPS.join(', ')}`)
process.exit(failed.length ? 1 : 0)
