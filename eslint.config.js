import prettier from 'eslint-config-prettier'
import perfectionist from 'eslint-plugin-perfectionist'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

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
  { files: ['scripts/**', 'build/**', 'demo/**'], rules: { 'no-console': 'off' } },
)
