import { startUi } from './shell/start/startUi';

void startUi();
