/*
 * Shows a button for each outcome of a call and reports the pick to the parent. The digits follow
 * the order of the outcomes list, so reordering it changes which digit a button shows; they are
 * only displayed and announced here, not listened for.
 */
import { useTranslation } from 'react-i18next';
import { callStatusKeys, callStatusText, LeadCallStatus } from '@/core/rules/leadCall';
import { outcomes, type OutcomeVariant } from './outcomes';

interface Props {
  disabled: boolean;
  /**
   * The variant comes from the last button alone, which records NotInterested too and is told
   * apart by it.
   */
  onPick: (status: LeadCallStatus, variant?: OutcomeVariant) => void;
}

export function CallingModeOutcomes({ disabled, onPick }: Props) {
  const { t } = useTranslation();
  return (
    <div className="calling-outcomes">
      {outcomes.map((status, place) => (
        <Outcome
          key={status}
          look={callStatusKeys[status]}
          digit={place + 1}
          label={t(callStatusText(status))}
          disabled={disabled}
          onClick={() => onPick(status)}
        />
      ))}
      <Outcome
        look="notInterested is-wide"
        digit={outcomes.length + 1}
        label={t('leadCalls.calling.usingAnotherProduct')}
        disabled={disabled}
        onClick={() => onPick(LeadCallStatus.NotInterested, 'usingAnotherProduct')}
      />
    </div>
  );
}

interface OutcomeProps {
  look: string;
  digit: number;
  label: string;
  disabled: boolean;
  onClick: () => void;
}

/**
 * What isn't named here, now disabled and onClick, goes to the button element as it is. The digit
 * 1 is announced as 1 Alt+1, two shortcuts parted by a space.
 */
const Outcome = ({ look, digit, label, ...button }: OutcomeProps) => (
  <button
    type="button"
    className={`calling-outcome is-${look}`}
    aria-keyshortcuts={`${digit} Alt+${digit}`}
    {...button}
  >
    {label}
    <kbd aria-hidden>{digit}</kbd>
  </button>
);
