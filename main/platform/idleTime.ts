import { createRequire } from 'node:module';
import type Koffi from 'koffi';

const require = createRequire(import.meta.url);

/** Reads the seconds since the last input anywhere on the computer; nothing where the system doesn't tell. */
export function systemIdleTime(): (() => number) | undefined {
  try {
    const koffi = require('koffi') as typeof Koffi;
    return readers[process.platform]?.(koffi);
  } catch {
    return undefined;
  }
}

const readers: Partial<Record<NodeJS.Platform, (koffi: typeof Koffi) => (() => number) | undefined>> = {
  win32: (koffi) => {
    koffi.struct('LASTINPUTINFO', { cbSize: 'uint32', dwTime: 'uint32' });
    const lastInput = koffi
      .load('user32.dll')
      .func('bool __stdcall GetLastInputInfo(_Inout_ LASTINPUTINFO *info)');
    const now = koffi.load('kernel32.dll').func('uint32 __stdcall GetTickCount()');
    return () => {
      const info = { cbSize: 8, dwTime: 0 };
      lastInput(info);
      // Both count milliseconds in 32 bits and begin anew after 49 days.
      return (((now() as number) - info.dwTime) >>> 0) / 1000;
    };
  },

  darwin: (koffi) => {
    const sinceInput = koffi
      .load('/System/Library/Frameworks/ApplicationServices.framework/ApplicationServices')
      .func('double CGEventSourceSecondsSinceLastEventType(int32 state, uint32 type)');
    const [ANY_SOURCE, ANY_INPUT] = [0, 0xffffffff];
    return () => sinceInput(ANY_SOURCE, ANY_INPUT) as number;
  },

  linux: (koffi) => {
    // There the old display sees only the input of some windows.
    if (process.env.WAYLAND_DISPLAY) return undefined;
    const x11 = koffi.load('libX11.so.6');
    const display = x11.func('void *XOpenDisplay(const char *name)')(null) as unknown;
    if (!display) return undefined;
    const root = x11.func('unsigned long XDefaultRootWindow(void *display)')(display) as number;
    koffi.struct('XScreenSaverInfo', {
      window: 'unsigned long',
      state: 'int',
      kind: 'int',
      sinceSaver: 'unsigned long',
      idle: 'unsigned long',
      eventMask: 'unsigned long',
    });
    const saver = koffi.load('libXss.so.1');
    const isOffered = saver.func(
      'bool XScreenSaverQueryExtension(void *display, _Out_ int *event, _Out_ int *error)',
    );
    // Remote desktops may lack it, and would count everybody as always at work.
    if (!isOffered(display, [0], [0])) return undefined;
    const query = saver.func(
      'int XScreenSaverQueryInfo(void *display, unsigned long root, _Out_ XScreenSaverInfo *info)',
    );
    return () => {
      const info = { idle: 0 };
      query(display, root, info);
      return Number(info.idle) / 1000;
    };
  },
};
