/*
 * Builds the lint settings as a list of blocks, where a later block adds to or overrides the
 * earlier ones for the files it matches. The last two blocks narrow in on single folders: one
 * switches on a local import rule, the other keeps React out.
 */
import js from '@eslint/js';
import globals from 'globals';
import reactHooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';
import { importRooms } from './scripts/importRooms.mjs';

/**
 * An entry that holds nothing but ignores applies to the whole run; next to rules it would limit
 * that block alone.
 */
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
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true },
      ],
      // Areas hand their tables to the service's store by adding to an interface.
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'always' }],
      eqeqeq: ['error', 'smart'],
    },
  },
  {
    files: ['{ui,service,main}/**/*.{ts,tsx}'],
    plugins: { rooms: importRooms },
    rules: { 'rooms/one-way': 'error' },
  },
  // The service uses them too.
  {
    files: ['ui/core/rules/**'],
    rules: { 'no-restricted-imports': ['error', 'react', 'react-i18next'] },
  },
);
