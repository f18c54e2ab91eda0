import { getDone, keyed, postDone, type Numeric } from '../entry'

/** What somebody tells who wants to sell to the mall. */
export interface SupplierDetails {
  supplier_name: string
  name: string
  mobile: string
  address: string
  remarks: string
}
export interface SupplierApplication extends SupplierDetails {
  /** 0 waits for its review, 1 passed, 2 refused; without it nothing has been sent yet. */
  review_status?: Numeric | null
  /** 1: the mall has an address for the supplier, `url`. */
  type?: Numeric
  url?: string
}

/** Becoming a supplier. */
export const supplier = {
  apply_info: getDone<object, { apply?: SupplierApplication | null } | null>('/supplier/apply-info'),
  apply_submit: keyed(postDone<SupplierDetails>('/supplier/apply-submit', 'application')),
}
