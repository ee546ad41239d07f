import Check from 'lucide-react/icons/check';
import { useTranslation } from 'react-i18next';
import { languages } from '@/catalogue/languages';
import { asset } from '@/core/files/asset';
import { usePopupMenu } from '@/core/controls/menus/usePopupMenu';
import './LanguageSelector.css';

export function LanguageSelector() {
  const { i18n } = useTranslation();
  const { isOpen, setOpen, ref, onKeyDown } = usePopupMenu<HTMLDivElement>();
  const shown = i18n.language || 'en';
  const { label } = languages.find(({ code }) => code === shown) ?? languages[0];

  const choose = (code: string) => {
    void i18n.changeLanguage(code);
    setOpen(false);
    ref.current?.querySelector('button')?.focus();
  };

  return (
    <div ref={ref} className="language-selector" onKeyDown={onKeyDown}>
      <button
        type="button"
        className="header-tool language-selector-button"
        title={label}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        onClick={() => setOpen(true)}
      >
        <img src={asset('media/svg/flags/in.svg')} alt={shown} width={21} height={15} />
        <span className="language-selector-label">{label}</span>
      </button>
      {isOpen && (
        <div className="header-menu language-selector-menu" role="menu">
          {languages.map((language) => (
            <button
              key={language.code}
              type="button"
              role="menuitemradio"
              aria-checked={language.code === shown}
              className="header-menu-item"
              lang={language.code}
              onClick={() => choose(language.code)}
            >
              <span className="header-menu-text">{language.label}</span>
              {language.code === shown && <Check size={15} aria-hidden />}
            </button>
          ))}
        </div>
      )}
    </div>
  );
}
