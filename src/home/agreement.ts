import { useStore } from '@/shell/store'

/** The mall has articles to agree to, and the user has not been through that question yet. */
export function asksAgreement() {
  const { agreed, baseData } = useStore()
  const { client_service_id, client_privacy_id } = baseData.store.option
  return !agreed && Number(client_service_id) > 0 && Number(client_privacy_id) > 0
}
