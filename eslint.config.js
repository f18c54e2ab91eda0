import prettier from 'eslint-config-prettier'
import perfectionist from 'eslint-plugin-perfectionist'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Each folder imports only from those before it; the last ones stand side by side. */
const inOrder = ['shell', 'pay', 'order', 'goods', 'checkout', 'distribution', 'account', 'home']
const sideBySide = ['merchant', 'stores', 'campaigns', 'points', 'booking', 'live']
const folders = [...inOrder, ...sideBySide]
const direction = folders.map((folder) => {
  const later = folders
    .slice(Math.min(folders.indexOf(folder), inOrder.length))
    .filter((each) => each !== folder)
  const regex = `^@/(${later.join('|')})/`
  return {
    files: [`src/${folder}/**`],
    rules: {
      'no-restricted-imports': [
        'error',
        { patterns: [{ regex, message: 'Against the order of the folders.' }] },
      ],
    },
  }
})

export default ts.config(
  { ignores: ['dist', 'test-results', 'playwright-report'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/recommended'],
  { files: ['**/*.vue'], languageOptions: { parserOptions: { parser: ts.parser } } },
  prettier,
  {
    plugins: { perfectionist },
    rules: {
      // Packages, then what stands elsewhere in the app, then neighbours; `eslint --fix` does it.
      'perfectionist/sort-imports': [
        'error',
        {
          groups: ['side-effect', ['builtin', 'external'], 'internal', ['parent', 'sibling', 'index']],
          internalPattern: ['^@/'],
          newlinesBetween: 0,
        },
      ],
      // Values, then types.
      'perfectionist/sort-named-imports': ['error', { groups: ['value-import', 'type-import'] }],
      'vue/multi-word-component-names': 'off',
      // Names of server fields travel through props as they are.
      'vue/prop-name-casing': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
      'no-console': ['error', { allow: ['error'] }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
    },
  },
  ...direction,
  { files: ['scripts/**', 'build/**', 'demo/**'], rules: { 'no-console': 'off' } },
)
