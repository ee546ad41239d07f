/** Keeps the one refresh that runs, so that every request that meets the expiry shares it. */
export class RefreshCallModel {
  private _inFlight: Promise<void> | undefined;

  run(refresh: () => Promise<void>): Promise<void> {
    this._inFlight ??= refresh().finally(() => {
      this._inFlight = undefined;
    });
    return this._inFlight;
  }
}
