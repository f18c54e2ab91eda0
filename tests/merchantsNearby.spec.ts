/*
 * Checks how merchants are found: first the filter functions on their own, then the nearby screen
 * and the list of all merchants in the browser. Each filter function returns a part of a choice
 * that is merged over firstChoice, and filtersOf turns the result into the parameters that the
 * browser tests meet again in mall.sent. The browser tests go through several visits each, because
 * what matters is which place, filters, rows and words a screen keeps and which it drops.
 */
import type { Page } from '@playwright/test'
import {
  byCat,
  bySort,
  filtersOf,
  firstChoice,
  inCity,
  inDistrict,
  kindCount,
  nearMe,
  toggleKind,
  within,
  type RegionChoice,
} from '../src/merchant/region/filters'
import { ApiTable, button, dialog, expect, go, tap, test } from './app'

/**
 * The nearby screen asks mch_list, whose pages count from 0, and the list of all merchants asks
 * list, whose pages count from 1.
 */
const { mch_list, list, location } = ApiTable.mch
const rows = (page: Page) => page.locator('main li:has(a[href*="/mch/shop/shop"])')
const filters = (page: Page) => page.getByRole('toolbar', { name: '筛选商家' })
const panes = (page: Page) => page.getByRole('dialog', { name: '筛选' })

test('of city, district and distance only the last choice counts', () => {
  const express = toggleKind(firstChoice().peisong_type, 'express_delivery')
  // No city and no district are 0, but no distance is -1, because 0 is a distance that can be
  // chosen.
  const place = { city_id: 0, district_id: 0, distance: -1 }
  // Only the fields named in a case are compared. The last string joins the labels of the three
  // buttons. After 500m and then city 9, for example, the distance is back at -1 and the third
  // button says 全城.
  const cases: [name: string, changes: Partial<RegionChoice>[], sent: object, buttons: string][] = [
    ['nothing', [], { ...place, sort_type: 0, mch_common_cat_id: 0 }, '分类 智能排序 附近'],
    [
      'a category',
      [byCat({ mch_common_cat_id: 3, name: '生鲜' })],
      { mch_common_cat_id: 3 },
      '生鲜 智能排序 附近',
    ],
    [
      'all again',
      [byCat({ mch_common_cat_id: 3, name: '生鲜' }), byCat()],
      { mch_common_cat_id: 0 },
      '全部 智能排序 附近',
    ],
    ['an order', [bySort(2)], { sort_type: 2 }, '分类 销量最高 附近'],
    [
      'the city',
      [within({ value: 500, label: '500m' }), inCity({ id: 9 })],
      { ...place, city_id: 9 },
      '分类 智能排序 全城',
    ],
    [
      'a district',
      [inCity({ id: 9 }), inDistrict({ id: 4, name: '西工区' })],
      { ...place, district_id: 4 },
      '分类 智能排序 西工区',
    ],
    [
      'a distance',
      [inDistrict({ id: 4, name: '西工区' }), within({ value: 0, label: '附近' })],
      { ...place, distance: 0 },
      '分类 智能排序 附近',
    ],
    [
      'a distance and "near"',
      [within({ value: 500, label: '500m' }), nearMe({ ...firstChoice(), distance: 500 })],
      { ...place, distance: 500 },
      '分类 智能排序 500m',
    ],
    [
      'anywhere again',
      [inDistrict({ id: 4, name: '西工区' }), nearMe(firstChoice())],
      place,
      '分类 智能排序 附近',
    ],
  ]
  for (const [name, changes, sent, buttons] of cases) {
    // Later parts overwrite earlier ones, so a choice of place has to bring the reset values of
    // the other two along. If it left one out, the older choice would still be sent.
    const choice = Object.assign(firstChoice(), ...changes) as RegionChoice
    // The spaces around the word show that filtersOf trims it.
    expect(filtersOf(choice, ' 茶 '), name).toMatchObject({ ...sent, keyword: '茶' })
    expect(`${choice.storecats} ${choice.intellectsort} ${choice.nearbys}`, name).toBe(buttons)
  }
  expect(kindCount(express.peisong_type!)).toBe(1)
  // Toggling the same kind twice switches it off again, and the count returns to 0.
  expect(kindCount(toggleKind(express.peisong_type!, 'express_delivery').peisong_type!)).toBe(0)
})

async function pickPlace(page: Page, name: string) {
  // The map is a document of its own, so its buttons can't be found through the page. The tap on a
  // place only marks it; 确定 hands it over.
  const map = page.frameLocator('iframe')
  await map.getByRole('button', { name }).first().click()
  await map.getByRole('button', { name: '确定' }).click()
}

test('merchants around a place: picked on the map, kept for the next visit, by district, kind and word', async ({
  page,
  open,
  mall,
}) => {
  await open('/merchant/nearby?mch_common_cat_id=3')
  await expect(dialog(page)).toContainText('请先选择当前位置')
  await tap(page, '我知道了')
  await button(page, '关闭地图').click()
  // Without a place nothing is asked for, even after the map has been closed.
  expect(mall.sent(mch_list)).toHaveLength(0)
  await button(page, '选择位置').last().click()
  await pickPlace(page, '牡丹花园小区')

  await expect(rows(page)).toHaveCount(10)
  await expect(button(page, '洛阳市')).toBeVisible()
  // The address named category 3, yet the first request after picking a place carries 0. Only the
  // later visit below, with the place already known, starts from the category.
  expect(mall.sent(mch_list)[0]).toMatchObject({
    ...{ page: '0', distance: '-1', city_id: '0', district_id: '0', sort_type: '0', mch_common_cat_id: '0' },
    peisong_type: '{"express_delivery":0,"self_delivery":0,"waimai_delivery":0}',
  })

  await button(filters(page), '附近').click()
  await button(panes(page), '涧西区').click()
  await expect(panes(page)).toBeHidden()
  await expect(rows(page)).toHaveCount(8)
  await expect(button(filters(page), '涧西区')).toBeVisible()

  // What is tapped without a new list changes neither the rows nor what their button says.
  await button(filters(page), '筛选').click()
  await button(panes(page), '同城配送').click()
  await expect(button(panes(page), '确定(1)')).toBeVisible()
  await page.goBack()
  await expect(rows(page)).toHaveCount(8)
  // The count so far is also the index of the next request, so the check below finds the right one
  // even if further pages follow it.
  const asked = mall.sent(mch_list).length
  await button(filters(page), '筛选').click()
  await button(panes(page), '确定(1)').click()
  await expect.poll(() => mall.sent(mch_list).length).toBeGreaterThan(asked)
  // The chosen kind is sent as true, while the untouched ones remain 0.
  expect(mall.sent(mch_list)[asked]).toMatchObject({
    page: '0',
    peisong_type: '{"express_delivery":0,"self_delivery":0,"waimai_delivery":true}',
  })

  await rows(page).first().click()
  await page.waitForURL(/mch\/shop/)
  await page.goBack()
  await expect(button(filters(page), '涧西区')).toBeVisible()

  // Another place has other districts.
  await button(page, '洛阳市').click()
  await pickPlace(page, '科技大厦')
  // The district chosen before belonged to the old place, so the button returns to 附近 and both ids
  // to 0.
  await expect(button(filters(page), '附近')).toBeVisible()
  expect(mall.sent(mch_list).at(-1)).toMatchObject({ city_id: '0', district_id: '0' })

  // The place outlives the screen; now the category of the address counts.
  await go(page, '/merchant/list')
  await expect(page.getByPlaceholder('搜索', { exact: true })).toBeVisible()
  await go(page, '/merchant/nearby?mch_common_cat_id=3')
  await expect(button(filters(page), '生鲜')).toBeVisible()
  await expect(dialog(page)).toBeHidden()
  await page.getByPlaceholder('搜索商家').fill(' 蓝湾 ')
  await page.getByPlaceholder('搜索商家').press('Enter')
  // The word was typed with spaces around it and still finds the shop.
  await expect(rows(page)).toHaveText([/蓝湾水产/])
})

test('later pages keep the filters of the first; lost answers leave rows and places alone', async ({
  page,
  open,
  mall,
}) => {
  // A screen that was left without a place still asks for one when a later visit has picked it.
  await open('/merchant/nearby')
  await tap(page, '我知道了')
  await button(page, '关闭地图').click()
  await go(page, '/stores/shops')
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  await go(page, '/merchant/nearby')
  await tap(page, '我知道了')
  // Only the lookup of the place's name is lost. The button says so, but the merchants around the
  // place are still listed.
  mall.force(location, 'lost')
  await pickPlace(page, '科技大厦')
  await expect(button(page, '定位失败')).toBeVisible()
  await expect(rows(page)).toHaveCount(10)

  // The word is typed but not sent, so it must not slip into the next page: page 1 below still
  // goes out with an empty keyword, like the rows above it.
  await page.getByPlaceholder('搜索商家').fill('不会有的店')
  mall.force(mch_list, 'lost')
  await page.mouse.wheel(0, 5000)
  // The lost page leaves the ten rows in place, and the retry asks for the same page, which makes
  // twenty.
  await page.getByRole('button', { name: /轻触重试/ }).click()
  await expect(rows(page)).toHaveCount(20)
  expect(mall.sent(mch_list).at(-1)).toMatchObject({ page: '1', keyword: '' })

  await page.goBack()
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  await page.goBack()
  // Two steps back is the first visit, which never got a place. It still asks for one, although
  // the later visit has picked it.
  await expect(page.getByText('选一个位置，看看附近有什么好店')).toBeVisible()
})

test('all merchants: a later visit goes on where the last one ended, with its word', async ({
  page,
  open,
  mall,
}) => {
  await open('/merchant/list')
  await page.getByPlaceholder('搜索').fill('店')
  await page.getByPlaceholder('搜索').press('Enter')
  await expect(rows(page).first()).toContainText('一盏清欢')
  await page.mouse.wheel(0, 9000)
  await expect(rows(page)).toHaveCount(20)
  const top = await page.evaluate(() => scrollY)
  expect(top).toBeGreaterThan(500)

  await go(page, '/stores/shops')
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  // Counted before the return, to prove that the twenty rows come back without a new request.
  const asked = mall.sent(list).length
  await go(page, '/merchant/list')
  await expect(rows(page)).toHaveCount(20)
  // A precision of -2 accepts a difference of less than 50 pixels, as the position may shift a
  // little when the rows are drawn again.
  await expect.poll(() => page.evaluate(() => scrollY)).toBeCloseTo(top, -2)
  await expect(page.getByPlaceholder('搜索')).toHaveValue('店')
  expect(mall.sent(list)).toHaveLength(asked)
  await page.mouse.wheel(0, 9000)
  await expect(rows(page)).toHaveCount(30)
  // Two pages of ten were held, so the list goes on with page 3 and the old word, not from the
  // beginning.
  expect(mall.sent(list).at(-1)).toMatchObject({ page: '3', keyword: '店' })

  await page.getByPlaceholder('搜索').fill('西')
  await button(page, '商家分类').click()
  // The word was typed without Enter, but choosing a category sends it along. That is why two
  // flower shops with 西 in their names remain.
  await button(page, '鲜花').click()
  await expect(rows(page)).toHaveText([/七月花房·西工店/, /七月花房·涧西店/])
  await button(page, '商家分类').click()
  await expect(button(page, '鲜花')).toHaveAttribute('aria-pressed', 'true')
  await button(page, '全部').click()
  // 全部 drops the category and keeps the word, so other shops lead the list again.
  await expect(rows(page).first()).not.toContainText('七月花房')
  expect(mall.sent(list).at(-1)).toMatchObject({ keyword: '西' })
  await page.getByPlaceholder('搜索').fill('没有这家')
  await page.getByPlaceholder('搜索').press('Enter')
  await expect(page.getByText('没有找到商家')).toBeVisible()
})
