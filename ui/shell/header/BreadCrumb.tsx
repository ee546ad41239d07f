import { useTranslation } from 'react-i18next';
import PanelLeftClose from 'lucide-react/icons/panel-left-close';
import { Link } from 'react-router';
import { useGlobalContext } from '@/core/state/GlobalContext';
import { appRoutes } from '@/core/tables/appRoutes';
import './BreadCrumb.css';

/** Crumbs carry whole hash addresses; "#" alone leads nowhere, which only the current page may do. */
const routeOf = (link: string) => link.replace(/^#/, '') || appRoutes.Home;

/** The switch between full menu and rail, and the way to the current page. */
export function BreadCrumb({ toggleSidebar }: { toggleSidebar: () => void }) {
  const { t } = useTranslation();
  const { breadCrumbs } = useGlobalContext();
  return (
    <div className="bread-crumb">
      <button
        type="button"
        className="icon-button bread-crumb-toggle"
        aria-label={t('buttons.menuWidth')}
        title={t('buttons.menuWidth')}
        onClick={toggleSidebar}
      >
        <PanelLeftClose size={19} strokeWidth={1.6} aria-hidden />
      </button>
      {breadCrumbs.length > 0 && (
        <nav aria-label={t('spoken.breadCrumb')} className="bread-crumb-trail">
          <ol>
            {breadCrumbs.map(({ key, text, link }, index) => {
              const isLast = index === breadCrumbs.length - 1;
              return (
                <li key={key} className={isLast ? 'bread-crumb-item bread-crumb-active' : 'bread-crumb-item'}>
                  {isLast && link === '#' ? (
                    <a title={text} aria-current="page">
                      {text}
                    </a>
                  ) : (
                    <Link to={routeOf(link)} title={text} aria-current={isLast ? 'page' : undefined}>
                      {text}
                    </Link>
                  )}
                  {!isLast && (
                    <span className="bread-crumb-separator" aria-hidden>
                      /
                    </span>
                  )}
                </li>
              );
            })}
          </ol>
        </nav>
      )}
    </div>
  );
}
