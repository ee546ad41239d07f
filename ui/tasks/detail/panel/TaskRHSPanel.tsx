/*
 * Draws the vertical strip of tabs beside a task and reports clicks to the parent, which holds
 * both the chosen tab and whether the content is open. The tabs come from the context and are
 * narrowed to those that can be offered, then each entry is wrapped in a check of its feature's
 * view permission. When the list is taller than its space, useScrollSteps adds buttons above and
 * below it.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import ChevronDown from 'lucide-react/icons/chevron-down';
import ChevronUp from 'lucide-react/icons/chevron-up';
import { AccessTabItem } from '@/core/access/accessElements';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { permissions } from '@/core/tables/permissions';
import { TAB_CONTENT_ID } from './DataTabs';
import { useTaskTabs } from './TaskTabsContext';
import { useScrollSteps } from './useScrollSteps';
import './TaskRHSPanel.css';

const view = [permissions.view];

interface Props {
  activeTab: number;
  /**
   * Called at each click, even for the tab that is already chosen.
   */
  setActiveTab: (index: number) => void;
  /**
   * Takes the wanted state, not a request to flip the present one.
   */
  toggleTab: (isOpen: boolean) => void;
  isRHSPanelOpen: boolean;
}

/** The strip of tabs at the window's right edge. The chosen entry opens and closes the content beside it. */
export const TaskRHSPanel = memo(function TaskRHSPanel({
  activeTab,
  setActiveTab,
  toggleTab,
  isRHSPanelOpen,
}: Props) {
  const { t } = useTranslation();
  // The ref has to sit on the list element itself, as its scroll position decides which step
  // buttons appear.
  const { list, canScrollUp, canScrollDown, scrollUp, scrollDown } = useScrollSteps();

  const choose = (index: number) => {
    // Where the content stands under the form it may be out of sight.
    document.getElementById(TAB_CONTENT_ID)?.scrollIntoView({ behavior: 'smooth' });
    setActiveTab(index);
    // Another tab always opens the content; the chosen tab flips it. With tab 2 chosen and open, a
    // click on 2 passes false and a click on 5 passes true. activeTab is still the value of this
    // drawing here, so the call above doesn't disturb the comparison.
    toggleTab(index !== activeTab || !isRHSPanelOpen);
  };

  // A tab needs content, and if it names a feature flag, that flag must be on. A tab without a
  // flag passes the second test.
  const offered = useTaskTabs().filter(
    ({ content, featureFlag }) => content && (!featureFlag || isFeatureFlagOn(featureFlag)),
  );
  return (
    <nav className="task-rhs-panel" data-tour="task-rhs-panel" aria-label={t('spoken.taskDetails')}>
      {canScrollUp && (
        <button
          type="button"
          className="task-rhs-panel-step"
          aria-label={t('spoken.scrollUp')}
          onClick={scrollUp}
        >
          <ChevronUp size={16} />
        </button>
      )}
      <ul ref={list} className="task-rhs-panel-list">
        {offered.map(({ index, label, Icon, feature, anchor }) => (
          <AccessTabItem key={index} featureCode={feature} permission={view} data-tour={anchor}>
            <button
              type="button"
              className={`task-rhs-panel-tab${index === activeTab ? ' active' : ''}`}
              aria-pressed={index === activeTab && isRHSPanelOpen}
              onClick={() => choose(index)}
            >
              <span className="task-rhs-panel-icon">
                <Icon size={18} strokeWidth={1.75} />
              </span>
              {t(label)}
            </button>
          </AccessTabItem>
        ))}
      </ul>
      {canScrollDown && (
        <button
          type="button"
          className="task-rhs-panel-step"
          aria-label={t('spoken.scrollDown')}
          onClick={scrollDown}
        >
          <ChevronDown size={16} />
        </button>
      )}
    </nav>
  );
});
