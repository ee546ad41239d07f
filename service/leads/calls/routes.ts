/*
 * Joins the call list routes in one array: lists first, then outcomes, then managers.
 */
import type { Route } from '../../http/router';
import { callListRoutes } from './callLists';
import { callManagerRoutes } from './callManagers';
import { callOutcomeRoutes } from './callOutcomes';

export const callRoutes: Route[] = [...callListRoutes, ...callOutcomeRoutes, ...callManagerRoutes];
