import { hasAgreements } from '@/account/login/useAgreements'
import { useStore } from '@/shell/store'

/** The mall has articles to agree to, and the user has not been through that question yet. */
export const asksAgreement = () => !useStore().agreed && hasAgreements()
