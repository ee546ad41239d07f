/** The named channels between the host and the pages of its windows. */
export const IPC = {
  sessionGet: 'session:get',
  sessionSet: 'session:set',
  sessionClear: 'session:clear',
  appVersion: 'app:version',
  portalOpen: 'portal:open',
  portalInfo: 'portal:info',
  portalFill: 'portal:fill',
  portalStatus: 'portal:status',
  portalAutoSubmit: 'portal:auto-submit',
  activityConfigure: 'activity:configure',
  activitySignal: 'activity:signal',
  activityClosing: 'activity:closing',
  activityClosingDone: 'activity:closing-done',
} as const;

export type Channel = (typeof IPC)[keyof typeof IPC];
