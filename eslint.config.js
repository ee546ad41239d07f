import js from '@eslint/js';
import globals from 'globals';
import reactHooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';

/** Imports run one way: core, then the areas, then the shell that puts them together. */
const oneWay = (files, patterns) => ({
  files: files.map((f) => `${f}/**/*.{ts,tsx}`),
  rules: { 'no-restricted-imports': ['error', { patterns }] },
});
const shell = { group: ['@/shell/**', '**/shell/**'], message: 'Only the shell puts areas together.' };
const areas = {
  group: ['@/{tasks,billing,leads,admin,dashboards,reports,portal}/**'],
  message: 'The core knows no area of the work.',
};
const host = { group: ['**/main/**', '**/service/**'], message: 'The UI reaches the host by `desktop` and the service by HTTP.' };

export default tseslint.config(
  { ignores: ['dist', 'node_modules', '.cache', 'shots'] },
  js.configs.recommended,
  ...tseslint.configs.recommended,
  {
    languageOptions: { globals: { ...globals.browser, ...globals.node } },
    plugins: { 'react-hooks': reactHooks },
    rules: {
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true }],
      eqeqeq: ['error', 'smart'],
    },
  },
  oneWay(['ui/core', 'ui/catalogue'], [shell, areas, host]),
  oneWay(['ui/tasks', 'ui/billing', 'ui/leads', 'ui/admin', 'ui/dashboards', 'ui/reports', 'ui/portal'], [shell, host]),
  oneWay(['ui/shell'], [host]),
);
