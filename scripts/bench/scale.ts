/** BENCH_SCALE=4 measures with 20,000 tasks in place of 5,000. */
export const SCALE = Number(process.env.BENCH_SCALE ?? 1);
