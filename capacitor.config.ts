import type { CapacitorConfig } from '@capacitor/cli'

export default {
  appId: 'com.cuiling.youfang',
  appName: '翠岭游方',
  webDir: 'dist',
  backgroundColor: '#ffffff',
  // The bridge's log would print the arguments of every plugin call, passwords and tokens among them.
  loggingBehavior: 'none',
  // For the plain ws:// notification socket. The system still refuses unencrypted traffic to every other host:
  // see scripts/preparePhones.ts.
  android: { allowMixedContent: true },
  // Only parts of a page scroll. Above a keyboard a finger would drag the whole page away.
  ios: { scrollEnabled: false },
  plugins: {
    SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
  },
} satisfies CapacitorConfig
