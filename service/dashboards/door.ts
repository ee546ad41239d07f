// What the other areas may use of the dashboards.
export { readScopes } from './readScopes';
