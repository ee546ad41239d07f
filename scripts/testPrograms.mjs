import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

/** What the tests of the desktop window need besides a browser, by the name of its Debian package. */
const PROGRAMS = {
  xvfb: 'Xvfb',
  openbox: 'openbox',
  wmctrl: 'wmctrl',
  xdotool: 'xdotool',
  openssl: 'openssl',
  dbus: 'dbus-daemon',
  'gnome-keyring': 'gnome-keyring-daemon',
};

function isInstalled(program) {
  return (process.env.PATH ?? '').split(delimiter).some((folder) => {
    try {
      accessSync(join(folder, program), constants.X_OK);
      return true;
    } catch {
      return false;
    }
  });
}

/** The packages that are not installed. */
export const missingPackages = () => Object.keys(PROGRAMS).filter((name) => !isInstalled(PROGRAMS[name]));
