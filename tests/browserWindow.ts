import { builtinEnvironments } from 'vitest/runtime';

/**
 * The browser's stand-in, kept until the process of a test file ends. Taken away before, it would turn an answer
 * that is still on its way when the last test is over into a failure of the whole run.
 */
const { jsdom } = builtinEnvironments;
export default {
  ...jsdom,
  setup: async (...given: Parameters<typeof jsdom.setup>) => {
    await jsdom.setup(...given);
    return { teardown: () => undefined };
  },
};
