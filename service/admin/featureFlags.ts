import { sees, admins, may } from '../access/access';
import type { Call } from '../http/call';
import { done, refuse } from '../http/reply';
import { get, post, type Route } from '../http/router';
import { flag, text } from '../http/values';
import { FLAGS } from './flagCatalogue';
import { keepAdministrator } from './keepAdministrator';

const listed = (call: Call) =>
  FLAGS.map(([code, flagGroup, name, description], i) => ({
    id: i + 1,
    code,
    name,
    description,
    flagGroup,
    ...(call.isOn(code) && { config: { id: i + 1, isOn: true } }),
  }));

function switchFlag(call: Call) {
  const code = text(call.body.flagCode);
  if (!FLAGS.some(([known]) => known === code)) refuse('There is no such feature.');
  const others = call.company.featureFlags.filter((on) => on !== code);
  keepAdministrator(call, () =>
    call.tables.companies.update(call.companyId, {
      featureFlags: flag(call.body.isOn) ? [...others, code] : others,
    }),
  );
  // Windows know this from the sign-in: by rank they would offer for weeks what the role refuses.
  if (code === 'RoleBasedAccessControl')
    call.tables.users.of(call.companyId).forEach(({ id }) => call.services.sessions.endAllOf(id, call.token));
  return done();
}

export const featureFlagRoutes: Route[] = [
  get('FeatureFlags', sees('Features', admins), listed),
  post('FeatureFlags/config', may('Features', 'Edit', admins), switchFlag),
];
