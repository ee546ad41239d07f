import { useTranslation } from 'react-i18next';
import { ActionLegend } from '../widgets/ActionLegend';
import {
  CallIcon,
  ClockIcon,
  CommentIcon,
  CostIcon,
  RequestIcon,
  SettingsIcon,
  TeamVIewIcon,
} from '../widgets/icons';
import { InfoIconButton } from '../widgets/InfoIconButton';
import { legendIcons } from '../widgets/legendIcons';
import { startTour } from '../widgets/startTour';
import { TourButton } from '../widgets/TourButton';
import { GalleryGroup, GallerySample } from './GallerySample';

const icons = { CostIcon, ClockIcon, SettingsIcon, TeamVIewIcon, RequestIcon, CommentIcon, CallIcon };
const actions = Object.keys(legendIcons) as (keyof typeof legendIcons)[];

const tour = [
  { title: 'The gallery', description: 'Every shared widget in its states.' },
  { anchor: 'gallery-icons', title: 'Icons', description: 'They take the <b>colour of the text</b>.' },
  { anchor: 'gallery-nowhere', title: 'Left out', description: 'Its element is not on the page.' },
];

export function IconsSection() {
  const { t } = useTranslation();
  return (
    <GalleryGroup title="Icons, legend and tour">
      <GallerySample title="Icons">
        <span data-tour="gallery-icons">
          {Object.entries(icons).map(([name, Icon]) => (
            <span key={name} title={name} style={{ marginRight: 16 }}>
              <Icon />
            </span>
          ))}
        </span>
        <span style={{ color: 'var(--colour-danger)' }}>
          <CostIcon /> <CommentIcon />
        </span>
        <InfoIconButton title="The hint of a field" />
      </GallerySample>
      <GallerySample title="ActionLegend">
        <div className="gallery-wide">
          <ActionLegend
            icons={actions.map((name) => ({ ...legendIcons[name], label: t(`actionLegend.${name}`) }))}
          />
        </div>
      </GallerySample>
      <GallerySample title="TourButton">
        <TourButton onClick={() => void startTour(tour, { dropMissing: true })} />
      </GallerySample>
    </GalleryGroup>
  );
}
