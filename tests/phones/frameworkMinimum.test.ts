// @vitest-environment node
import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { afterEach, expect, test } from 'vitest'
import { read } from './android/sources'

const project = read('ios/App/App.xcodeproj/project.pbxproj')
const minimum = /IPHONEOS_DEPLOYMENT_TARGET = ([\d.]+);/.exec(project)![1]!
/**
 * Takes the id of the last entry in the list: the part before it is greedy, and the pattern has to
 * end at the closing bracket.
 */
const lastPhase = /buildPhases = \([^)]*\s(\w+) \/\*[^*]*\*\/,\s*\);/.exec(project)![1]!
/**
 * The body is read up to the first closing brace, so a script with a brace in it, as in a
 * bracketed shell variable, would be cut short.
 */
const phase = new RegExp(`\\t${lastPhase} [^=]*= {([^}]*)}`).exec(project)![1]!

const folder = mkdtempSync(join(tmpdir(), 'framework-'))
// The folder is named once for the whole file but removed after each test; the recursive mkdir in
// build makes it anew.
afterEach(() => rmSync(folder, { recursive: true, force: true }))

/** As much of Apple's tools as the phase uses; the signature keeps what it was given for. */
const TOOLS = {
  plutil:
    '[ "$1 $2 $3" = "-replace MinimumOSVersion -string" ] && sed "s/12.0/$4/" "$5" > "$5.new" && mv "$5.new" "$5"',
  codesign: 'for bundle; do :; done; (echo "$@"; cat "$bundle/Info.plist") > "$bundle/signature"',
}

/** Runs the app's last build phase as Xcode does. */
function build(place: string, settings: object) {
  const framework = join(folder, place, 'WechatOpenSDK.framework')
  mkdirSync(framework, { recursive: true })
  writeFileSync(join(framework, 'Info.plist'), '<key>MinimumOSVersion</key><string>12.0</string>')
  for (const [name, script] of Object.entries(TOOLS))
    writeFileSync(join(folder, name), `#!/bin/sh\n${script}\n`, { mode: 0o755 })
  // This replaces the whole environment, so the script sees these variables and nothing of the
  // caller's but PATH. The fake tools come first in PATH and hide real ones of the same name;
  // settings come last and override the defaults.
  const env = {
    PATH: `${folder}:${process.env.PATH}`,
    PLATFORM_NAME: 'iphoneos',
    SRCROOT: resolve('ios/App'),
    TARGET_BUILD_DIR: folder,
    BUILT_PRODUCTS_DIR: join(folder, 'products'),
    FRAMEWORKS_FOLDER_PATH: 'App.app/Frameworks',
    IPHONEOS_DEPLOYMENT_TARGET: minimum,
    ...settings,
  }
  // The project file holds the script as one quoted string with escapes, which JSON.parse turns
  // back into shell lines. If the script exits with an error, execFileSync throws and the test
  // fails.
  execFileSync('/bin/sh', ['-c', JSON.parse(/shellScript = (".*");/.exec(phase)![1]!)], { env })
  return (file: string) => read(join(framework, file))
}

test("WeChat's framework claims the app's own minimum, and is signed for that", () => {
  const written = build('App.app/Frameworks', { EXPANDED_CODE_SIGN_IDENTITY: 'A1B2', OTHER_CODE_SIGN_FLAGS: '--a --b' })
  expect(written('signature')).toMatch(/--force --sign A1B2 --a --b --preserve-metadata=\S*entitlements/)
  // The fake codesign copies Info.plist as it stands when it is called, so the minimum in here
  // proves that the version was rewritten before signing, not after.
  expect(written('signature')).toContain(`<string>${minimum}</string>`)
})

test.each([
  ['no identity', 'App.app/Frameworks', { EXPANDED_CODE_SIGN_IDENTITY: '' }],
  ['signing switched off', 'App.app/Frameworks', { EXPANDED_CODE_SIGN_IDENTITY: 'A1B2', CODE_SIGNING_ALLOWED: 'NO' }],
  ['the framework still to be embedded', 'products', { EXPANDED_CODE_SIGN_IDENTITY: 'A1B2' }],
])('with %s it is not signed', (_, place, settings) => {
  const written = build(place, settings)
  expect(written('Info.plist')).toContain(`<string>${minimum}</string>`)
  // Nothing but the fake codesign writes this file, so a failed read means that it was not run.
  expect(() => written('signature')).toThrow('ENOENT')
})

test('a build for the simulator is left alone', () => {
  const written = build('App.app/Frameworks', { PLATFORM_NAME: 'iphonesimulator', EXPANDED_CODE_SIGN_IDENTITY: '-' })
  expect(written('Info.plist')).toContain('<string>12.0</string>')
  expect(() => written('signature')).toThrow('ENOENT')
})

test('Xcode lets the phase run in every build, and outside its sandbox', () => {
  expect(phase).toContain('alwaysOutOfDate = 1;')
  expect(phase).toContain('runOnlyForDeploymentPostprocessing = 0;')
  expect(read('ios/app.xcconfig')).toContain('ENABLE_USER_SCRIPT_SANDBOXING = NO')
})
