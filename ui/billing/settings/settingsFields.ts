import type { SettingsForm } from './settingsForm';
import type { PreviewPart } from './InvoicePreview';

/** What each section of the settings form is given. */
export interface SettingsFieldsProps {
  form: SettingsForm;
  change: (part: Partial<SettingsForm>) => void;
  focus: PreviewPart | undefined;
  onFocus: (part: PreviewPart) => void;
}
