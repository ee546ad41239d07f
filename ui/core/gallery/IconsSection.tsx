import { ActionLegend } from '@/core/controls/display/ActionLegend';
import {
  CallIcon,
  ClockIcon,
  CommentIcon,
  CostIcon,
  RequestIcon,
  SettingsIcon,
  TeamVIewIcon,
} from '@/core/controls/icons/icons';
import { InfoIconButton } from '@/core/controls/buttons/InfoIconButton';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { startTour } from '@/core/tour/startTour';
import { TourButton } from '@/core/tour/TourButton';
import { GalleryGroup, GallerySample } from './GallerySample';

const icons = { CostIcon, ClockIcon, SettingsIcon, TeamVIewIcon, RequestIcon, CommentIcon, CallIcon };
const actions = Object.keys(legendIcons) as (keyof typeof legendIcons)[];

const tour = [
  { title: 'The gallery', description: 'Every shared widget in its states.' },
  { anchor: 'gallery-icons', title: 'Icons', description: 'They take the <b>colour of the text</b>.' },
  { anchor: 'gallery-nowhere', title: 'Left out', description: 'Its element is not on the page.' },
];

export function IconsSection() {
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
          <ActionLegend icons={actions.map((name) => ({ ...legendIcons[name], label: name }))} />
        </div>
      </GallerySample>
      <GallerySample title="TourButton">
        <TourButton onClick={() => void startTour(tour, { dropMissing: true })} />
      </GallerySample>
    </GalleryGroup>
  );
}
