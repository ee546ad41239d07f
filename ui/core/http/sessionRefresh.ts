import axios, { isAxiosError } from 'axios';
import { clearUserLoginData, getUserLoginData, onLoginChange, setUserLoginData } from '../session/loginStore';
import { apiURLs } from '../settings';
import { appRoutes } from '../tables/appRoutes';
import { RefreshCallModel } from './RefreshCallModel';

type RefreshOutcome = 'refreshed' | 'rejected' | 'unavailable';

const refreshClient = axios.create({ baseURL: apiURLs.BaseUrl });
const refreshCallModel = new RefreshCallModel<RefreshOutcome>();

export async function requestRefresh(): Promise<RefreshOutcome> {
  const refreshToken = getUserLoginData()?.refreshToken;
  if (!refreshToken) return 'rejected';
  try {
    const { data } = await refreshClient.post('user/refresh-token', { refreshToken });
    if (!data?.token) return 'unavailable';
    const record = getUserLoginData();
    // Who signed out meanwhile stays signed out, and a new sign-in keeps its own tokens.
    if (record?.refreshToken !== refreshToken) return record ? 'unavailable' : 'rejected';
    setUserLoginData({ ...record, token: data.token, refreshToken: data.refreshToken });
    return 'refreshed';
  } catch (error) {
    const replacedMeanwhile =
      getUserLoginData() !== undefined && getUserLoginData()?.refreshToken !== refreshToken;
    return isAxiosError(error) && error.response?.status === 401 && !replacedMeanwhile
      ? 'rejected'
      : 'unavailable';
  }
}

export const refreshSession = (): Promise<RefreshOutcome> => refreshCallModel.run(requestRefresh);

function showSignIn(): void {
  window.location.hash = `#${appRoutes.Login}`;
}

let hasEnded = false;
onLoginChange((record) => {
  if (record) hasEnded = false;
});

/** Whether the last user was signed out by the server, without asking for it. */
export const hasSessionEnded = (): boolean => hasEnded;

/** Ends the session on this computer only: nothing is revoked or uploaded. */
export function endSession(): void {
  hasEnded ||= getUserLoginData() !== undefined;
  clearUserLoginData();
  showSignIn();
}
