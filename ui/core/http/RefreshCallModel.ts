/** Keeps the one refresh that runs, so that every request that meets the expiry shares it. */
export class RefreshCallModel<Outcome> {
  private _inFlight: Promise<Outcome> | undefined;

  run(refresh: () => Promise<Outcome>): Promise<Outcome> {
    this._inFlight ??= refresh().finally(() => {
      this._inFlight = undefined;
    });
    return this._inFlight;
  }
}
