/*
 * Shows the consent page for a sign-in under way and takes the user's answer. The state in the
 * request leads to the account row, and through it to the firm and the product. The form carries
 * the same state back; the answer clears it, sets connectedDate if the user accepted, and then
 * either redirects to the remembered page or shows a closing one. A state therefore works for one
 * answer, and after that both routes give the 410 page.
 */
import { anyone } from '../../access/access';
import type { Call } from '../../http/call';
import { Reply } from '../../http/reply';
import { get, post, type Route } from '../../http/router';
import { organizationsOf, productNames } from './accounts';

/**
 * A double quote becomes &#34;, for example. The single quote is left as it is, so attributes
 * filled this way must stand in double quotes, as those of the form do.
 */
const escape = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/**
 * The title is escaped here but the body goes in as it stands, so callers must escape the values
 * they put into it. The content policy lets through inline styles only: a script or picture added
 * to the page would not load.
 */
const page = (title: string, body: string, status = 200) =>
  new Reply(
    status,
    Buffer.from(`<!doctype html>
<html lang="en"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escape(title)}</title>
<style>
  body { display: grid; min-height: 100vh; margin: 0; place-items: center; background: #f2f2f5; color: #1c2330;
    font: 15px/1.5 system-ui, sans-serif }
  main { box-sizing: border-box; width: min(440px, 92vw); padding: 32px; border-radius: 10px; background: #fff }
  h1 { margin: 0 0 12px; font-size: 20px }
  ul { padding-left: 20px }
  small { color: #646d78 }
  button { height: 36px; margin: 16px 8px 16px 0; padding: 0 18px; border: 1px solid #cbd0d8; border-radius: 6px;
    background: #fff; font: inherit; cursor: pointer }
  .main { border-color: #1358d6; background: #1358d6; color: #fff }
</style></head><body><main><h1>${escape(title)}</h1>${body}</main></body></html>`),
    {
      'content-type': 'text/html; charset=utf-8',
      'content-security-policy': "default-src 'none'; style-src 'unsafe-inline'; frame-ancestors 'none'",
      // Without its origin the form's own answer would be taken for another site's.
      'referrer-policy': 'same-origin',
    },
  );

/**
 * Searches the rows of all firms, as the state is all there is to go by. Without the check for an
 * empty state, a missing one would equal the undefined consent of a row with no sign-in under way
 * and pick that row.
 */
const findAsked = (call: Call, state: string | undefined) =>
  state ? call.tables.zohoAccounts.all().find(({ consent }) => consent?.state === state) : undefined;

const expired = () =>
  page('This request has ended', '<p>Go back to Kestrova and connect once more.</p>', 410);

function ask(call: Call) {
  const state = call.query('state');
  const account = findAsked(call, state);
  if (!account) return expired();
  const firm = call.tables.companies.get(account.companyId)?.name ?? '';
  const names = organizationsOf(firm, account.product).map(({ name }) => `<li>${escape(name)}</li>`);
  return page(
    `Connect ${productNames[account.product]}`,
    `<p>Kestrova asks to read and raise invoices in these organizations:</p><ul>${names.join('')}</ul>
    <form method="post" enctype="multipart/form-data">
      <input type="hidden" name="state" value="${escape(state ?? '')}">
      <button class="main" name="answer" value="accept">Accept</button><button name="answer" value="reject">Reject</button>
    </form><small>A sample account on this computer. Nothing is sent elsewhere.</small>`,
  );
}

function answer(call: Call) {
  const account = findAsked(call, call.content.fields.state);
  if (!account) return expired();
  const isAccepted = call.content.fields.answer === 'accept';
  // Taken before the update, which removes the consent and this page with it.
  const returnTo = account.consent?.page;
  // Either answer ends the request. A rejection leaves connectedDate as it was, so an account that
  // was connected before stays connected.
  call.tables.zohoAccounts.update(account.id, {
    consent: undefined,
    ...(isAccepted && { connectedDate: new Date().toISOString() }),
  });
  if (!returnTo)
    return page(
      isAccepted ? `${productNames[account.product]} is connected` : 'Nothing was connected',
      '<p>You can close this page and go back to Kestrova.</p>',
    );
  const key = account.product === 'books' ? 'zohobooks' : 'zoho';
  const result = new URLSearchParams(
    isAccepted ? { [key]: 'success' } : { [key]: 'error', reason: 'Access was not granted.' },
  );
  // 303 makes the browser fetch the target with GET after the post. Accepting for books leads to
  // #/settings?zohobooks=success; what stands behind the hash is read in the browser and not sent
  // to the server.
  return new Reply(303, undefined, { location: `${returnTo}/#/settings?${result}` });
}

/** The page on which the user lets Kestrova in; it stands in for Zoho's own. */
export const consentRoutes: Route[] = [
  get('zoho-consent', anyone, ask),
  post('zoho-consent', anyone, answer),
];
