import { ApiTable } from '@/shell/api'
import { request } from '@/shell/asking/request'
import { useScreen } from '@/shell/screens/screens'

/** The mall may call its lotteries what it likes; until it has said so, or where it doesn't, `title` stands. */
export function useLotteryTitle(title: string) {
  const { setPageTitle } = useScreen()
  setPageTitle(title)
  void request(ApiTable.lottery.setting, {}, { loading: false, refused: 'silent', aside: true }).then(
    (answer) => answer?.data.title && setPageTitle(answer.data.title),
  )
}
