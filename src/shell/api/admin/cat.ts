import { get, getLists, keyed, postDone, type Listed, type Numeric } from '../entry'

/** A category in the tree of all. */
export interface CategoryRow {
  id: Numeric
  /** 0 at the top. */
  parent_id: Numeric
  name: string
  pic_url: string
  sort: Numeric
  /** 1 shown, 2 hidden. */
  is_show: Numeric
  /** Set where it has sub-categories. */
  is_parent?: Numeric | boolean | unknown[] | null
}
/** A category as it is edited. */
export interface CategoryRecord {
  parent_id: Numeric
  name: string
  sort: Numeric
  pic_url: string
  big_pic_url: string
  advert_pic: string
  advert_url: string
  /** 1 shown, 2 hidden. */
  is_show: Numeric
}

/** The categories of the mall's goods. */
export const cat = {
  /** Those of every level, in their order. */
  cat: getLists<object, { list: Listed<CategoryRow> }>('/admin/cat/cat'),
  set_status: postDone<{ id: Numeric; status: number }>('/admin/cat/set-status', 'category'),
  delete: postDone<{ id: Numeric }>('/admin/cat/delete', 'category'),

  detail: get<{ id: Numeric }, CategoryRecord>('/admin/cat/detail'),
  /** What a category may stand in. Names on lower levels may begin with "--". */
  parents: getLists<object, { list: Listed<{ id: Numeric; name: string }> }>('/admin/cat/parents'),
  /** Where an advert may lead: JSON text of `{ name, url }`. */
  links: get<object, { list: string }>('/admin/cat/links'),
  /** Without `id` it is a new one. */
  edit: keyed(postDone<{ form: CategoryRecord; id: Numeric }>('/admin/cat/edit', 'category')),
}
