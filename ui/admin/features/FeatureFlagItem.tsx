/*
 * Shows one feature flag as a labelled switch and saves every press at once. A press goes through
 * the one-at-a-time runner to the save call. On success a toast appears, the session's own record
 * of the flag is changed, and the flags are read again, so the new position reaches the switch
 * through the `flag` prop. A reply that does not count as success ends in error messages, and the
 * switch stays where it was.
 */
import { useTranslation } from 'react-i18next';
import { useMay } from '@/core/access/useMay';
import { Switch } from '@/core/controls/fields/Switch';
import { showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { changeFeatureFlag } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { saveConfig, type FeatureFlagSetting } from './featureFlagService';
import { isOn } from './flagGroups';

interface Props {
  flag: FeatureFlagSetting;
  readAgain: () => Promise<unknown>;
}

const edit = [permissions.edit];

/** One switch, saved by itself. It shows what was read last, never what was only asked for. */
export function FeatureFlagItem({ flag, readAgain }: Props) {
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();
  const mayEdit = useMay()({ feature: features.Features, permissions: edit });
  const { id, code, name, description, config } = flag;

  const change = async (next: boolean) => {
    // `config?.id` is undefined for a flag that was never set, so the first save goes without an
    // id and later ones carry the id from the last read.
    const payload = { flagCode: code, id: config?.id, isOn: next, featureFlagId: id, name, description };
    const body = (await saveConfig(payload))?.data;
    if (!succeeded(body)) return showErrorMessages(body?.errorMessage, t('featureFlags.changeErrorToast'));
    if (next) showSuccessToast(`${name} ${t('featureFlags.successToast')}`);
    else showWarningToast(`${name} ${t('featureFlags.warningToast')}`);
    // Comes after the success check, so that a refused change leaves the session's flags as they
    // were.
    changeFeatureFlag(code, next);
    // Busy until then: a second press would send the setting without the id it has by now.
    await readAgain();
  };
  return (
    <div className="flag-item">
      <div>
        <label htmlFor={code}>{name}</label>
        {description && <p>{description}</p>}
      </div>
      <Switch
        id={code}
        name={code}
        checked={isOn(flag)}
        disabled={busy || !mayEdit}
        onChange={({ target }) => void run(() => change(target.checked))}
      />
    </div>
  );
}
