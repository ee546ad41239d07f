/*
 * Shows the access-gated buttons and tabs under a made-up access context, so that the gallery
 * needs no real user or permissions. Everything gated inside AccessSection asks this context,
 * which refuses one feature, Teams, to show the hidden case beside the allowed ones.
 */
import { useState } from 'react';
import {
  AccessAddButton,
  AccessDeleteIconButton,
  AccessEditIconButton,
  AccessExportButton,
} from '../access/accessButtons';
import { AccessControlledTabs } from '../access/AccessControlledTabs';
import { AccessContext } from '../access/useAccess';
import { features } from '../tables/features';
import { TourButton } from '@/core/tour/TourButton';
import { GalleryGroup, GallerySample } from './GallerySample';

const access = {
  user: [],
  settled: true,
  fetchFeaturesAndPermissions: async () => undefined,
  // Looks at the feature alone: the permission asked for plays no part, and a call without a
  // feature is allowed.
  can: ({ feature }: { feature?: string }) => feature !== features.Teams,
};

/**
 * Holds its text in its own state, so the text lasts only while the component stays mounted.
 */
function Notes() {
  const [text, setText] = useState('');
  return <input className="form-control" value={text} onChange={(event) => setText(event.target.value)} />;
}

/**
 * Kept outside the component so that the inline Clients component stays the same one between
 * renders; a new function each time would make React mount it afresh.
 */
const tabs = [
  { key: 'company', title: 'Company', component: Notes, feature: features.Company },
  { key: 'teams', title: 'Hidden', component: Notes, feature: features.Teams },
  { key: 'clients', title: 'Clients', component: () => <p>Clients</p>, feature: features.Client },
];

/**
 * The button for Teams sets `featureCode` after spreading `gate`, and that order is what overrides
 * Task.
 */
export function AccessSection() {
  const gate = { featureCode: features.Task, permission: ['Edit'] };
  return (
    <AccessContext value={access}>
      <GalleryGroup title="Access">
        <GallerySample title="Gated buttons">
          <AccessAddButton {...gate} />
          <AccessExportButton {...gate} />
          <AccessEditIconButton {...gate} title="Edit" />
          <AccessDeleteIconButton {...gate} title="Delete" />
          <AccessAddButton {...gate} featureCode={features.Teams} label="Never drawn" />
        </GallerySample>
        <GallerySample title="AccessControlledTabs">
          <AccessControlledTabs
            tabs={tabs}
            headerActions={<TourButton onClick={() => undefined} />}
            wrapperClassName="gallery-wide"
          />
        </GallerySample>
      </GalleryGroup>
    </AccessContext>
  );
}
