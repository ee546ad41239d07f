/** Defines "portal-view" over the engine's own element for foreign sites. */
// eslint-disable-next-line @typescript-eslint/no-unused-vars -- called by the text that the host puts around it
function installPortalView({ ask, tell, listen }, siteScript) {
  // The engine accepts markup in this page only through a policy; its content policy already names the scripts.
  const asIs = (text) => text;
  trustedTypes.createPolicy('default', { createHTML: asIs, createScriptURL: asIs });

  const ANSWER_LIMIT_MS = 1500;

  class PortalView extends HTMLElement {
    #frame;
    #root = this.attachShadow({ mode: 'closed' });
    #place = { address: '', back: false, forward: false, isAnswer: false };
    /** What the view is to show first. */
    #launched = '';
    #stopListening = [];

    async connectedCallback() {
      this.#stopListening = [
        listen('view:load', (address) => this.#leave(() => (this.#frame.src = address))),
        listen('view:reload', () => this.reload()),
        listen('view:notice', (notice) => this.#take(notice)),
      ];
      const partition = await ask('view:attach');
      if (!this.isConnected) return;
      const frame = document.createElement('controlledframe');
      frame.style.cssText = 'display: block; overflow: hidden; width: 100%; height: 100%; border: 0';
      frame.partition = partition;
      frame.addEventListener('permissionrequest', ({ permission, request }) => {
        // The engine asks for a file to be saved as well, which is what many come to a portal for.
        if (permission === 'download') request.allow();
        else request.deny();
      });
      frame.addEventListener('newwindow', (event) => {
        event.preventDefault();
        event.window.discard();
        tell('view:popup', event.targetUrl);
      });
      frame.addEventListener('dialog', (event) => this.#ask(event));
      // The site comes once the host watches the view.
      const launch = async () => (frame.src = this.#launched = await ask('view:address'));
      frame.addEventListener('loadstop', launch, { once: true });
      frame.src = 'about:blank';
      this.#frame = frame;
      this.#root.append(frame);
      window.addEventListener('keydown', this.#onKey);
      void frame.addContentScripts([
        {
          name: 'kestrova',
          js: { code: siteScript },
          urlPatterns: ['https://*/*'],
          allFrames: true,
          runAt: 'document-start',
        },
      ]);
    }

    disconnectedCallback() {
      window.removeEventListener('keydown', this.#onKey);
      this.#stopListening.forEach((stop) => stop());
      this.#frame?.remove();
      this.#frame = undefined;
    }

    #take({ type, title, ...place }) {
      const frame = this.#frame;
      if (!frame) return;
      Object.assign(this.#place, place);
      // Typing goes to the site as soon as it is there.
      if (type === 'loading-stopped' && document.activeElement === document.body) frame.focus();
      this.dispatchEvent(new CustomEvent(type, { detail: title }));
    }

    /** What is printed is the site, not the frame around it. */
    #onKey = (event) => {
      if (!(event.ctrlKey || event.metaKey) || event.key.toLowerCase() !== 'p') return;
      event.preventDefault();
      this.#frame.print();
    };

    /** Without an answer the site would take every question of its own as refused. */
    #ask(event) {
      const { url, messageType: type, messageText: text, defaultPromptText: initial, dialog } = event;
      event.preventDefault();
      const answer = (reply) => (reply === undefined ? dialog.cancel() : dialog.ok(reply));
      const detail = { host: new URL(url).host, type, text, initial, answer };
      this.dispatchEvent(new CustomEvent('question', { detail }));
    }

    /** A site is left without a question of the engine: the window asks, before entries are lost or sent again. */
    async #leave(go, sendsAgain = false) {
      if (!this.#frame) return;
      if (sendsAgain || (await this.#hasEntries())) {
        const isAgreed = await new Promise((answer) =>
          this.dispatchEvent(new CustomEvent('leaving', { detail: { sendsAgain, answer } })),
        );
        if (!isAgreed) return;
      }
      if (this.#frame) go();
    }

    /** A site that hangs is left unasked. */
    #hasEntries() {
      const asked = this.#frame.executeScript({ code: 'kestrovaHasEntries()', allFrames: true });
      return Promise.race([
        asked.then(
          (found) => found.includes(true),
          () => false,
        ),
        new Promise((resolve) => setTimeout(resolve, ANSWER_LIMIT_MS, false)),
      ]);
    }

    /** For whoever gives the focus back after a dialog. */
    focus() {
      this.#frame?.focus();
    }
    goBack() {
      void this.#leave(() => this.#frame.back());
    }
    goForward() {
      void this.#leave(() => this.#frame.forward());
    }
    stop() {
      this.#frame?.stop();
    }
    reload() {
      if (!this.#frame) return;
      // A slow site that was stopped before it came has left the empty page.
      if (['', 'about:blank'].includes(this.#place.address)) this.#frame.src = this.#launched;
      else void this.#leave(() => this.#frame.reload(), this.#place.isAnswer);
    }
    canGoBack() {
      return this.#place.back;
    }
    canGoForward() {
      return this.#place.forward;
    }
    getURL() {
      return this.#place.address;
    }
  }
  customElements.define('portal-view', PortalView);
}
