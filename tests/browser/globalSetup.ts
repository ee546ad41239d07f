import { buildUi } from '../../scripts/ready.mjs';

/** The browser tests run against the built UI. */
export default function setup(): void {
  buildUi();
}
