/*
 * Sets up linting, with a rule of its own that keeps the folders of src importing in one
 * direction. The rule turns the path of a file and the path it imports into places in the folder
 * order, and compares the two. The configs apply in sequence, so a later entry overrides an
 * earlier one for the files it matches.
 */
import prettier from 'eslint-config-prettier'
import perfectionist from 'eslint-plugin-perfectionist'
import vue from 'eslint-plugin-vue'
import { join, relative, sep } from 'node:path'
import ts from 'typescript-eslint'

/** Each folder imports only from those before it; the last ones stand side by side. */
const inOrder = ['shell', 'pay', 'order', 'goods', 'checkout', 'distribution', 'account', 'home']
/**
 * These share one place, and the check wants a lower one, so none of them may import from another.
 */
const sideBySide = [
  ...['merchant', 'stores', 'campaigns', 'points', 'booking', 'live'],
  ...['merchant-office', 'admin', 'community', 'redirect', 'work'],
]
/**
 * pay has place 1 and goods 3; the folders side by side get 8, and an unknown one gets -1.
 */
const placeOf = (folder) => (sideBySide.includes(folder) ? inOrder.length : inOrder.indexOf(folder))

const src = join(import.meta.dirname, 'src')
/**
 * For a file directly in src this is the file's own name, which has no place, so the rule leaves
 * such files alone.
 */
const folderOf = (path) => relative(src, path).split(sep)[0]
const direction = {
  create({ filename, report }) {
    const own = folderOf(filename)
    if (placeOf(own) < 0) return {}
    function check({ source }) {
      // Packages are skipped, and so are exports without a source and import() of a computed path,
      // which have no value to look at.
      if (!/^(@\/|\.)/.test(source?.value ?? '')) return
      const path = source.value.startsWith('@/')
        ? join(src, source.value.slice(2))
        : join(filename, '..', source.value)
      const folder = folderOf(path)
      // goods (3) may use order (2) but not checkout (4), and a folder without a place is refused
      // as well.
      if (folder !== own && (placeOf(folder) < 0 || placeOf(folder) >= placeOf(own)))
        report({ node: source, message: 'Against the order of the folders.' })
      else if (folder !== own && !source.value.startsWith('@/'))
        report({ node: source, message: 'What stands in another folder begins with "@/".' })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    }
  },
}

/**
 * prettier stands after the presets to switch off rules of theirs that would clash with its
 * formatting.
 */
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
  {
    files: ['src/*/**'],
    plugins: { mall: { rules: { direction } } },
    rules: { 'mall/direction': 'error' },
  },
  { files: ['scripts/**', 'build/**', 'demo/**'], rules: { 'no-console': 'off' } },
)
