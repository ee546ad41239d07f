import { alertDialog, confirmDialog, promptDialog } from '@/core/feedback/dialogs';
import type { SiteQuestion } from '@/core/desktop/portalView';

/** Headed by the site's host: nobody shall take its question for one of ours and answer with our password. */
export async function answerSite({ host, type, text, initial, answer }: SiteQuestion): Promise<void> {
  const question = { title: host, text };
  if (type === 'prompt') answer(await promptDialog({ ...question, initial }));
  else if (type === 'confirm') answer((await confirmDialog(question)) ? '' : undefined);
  else {
    await alertDialog(question);
    answer('');
  }
}
