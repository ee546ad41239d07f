import { LMSSettingsContainer } from './LMSSettingsContainer';

export const LMSSettingsPage = () => (
  <div className="app-content">
    <LMSSettingsContainer />
  </div>
);
