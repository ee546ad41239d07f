/*
 * Shows a direction as a pill with a translated label: success for in, danger for out.
 */
import { useTranslation } from 'react-i18next';
import { StatusPill } from '@/core/controls/display/StatusPills';

export function InOutPill({ isIn }: { isIn: boolean }) {
  const { t } = useTranslation();
  return (
    <StatusPill
      type={isIn ? 'success' : 'danger'}
      label={t(isIn ? 'assetRegister.in' : 'assetRegister.out')}
    />
  );
}
