import { startApp } from './app'
import { addButton, condition } from './choices'
import { startWechat } from './wechat'

if (condition('phone') === 'wechat') {
  startWechat()
  addButton(['position'])
} else {
  startApp()
  addButton(['pay', 'share', 'position'])
}
