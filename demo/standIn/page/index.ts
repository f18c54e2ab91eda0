/*
 * Starts WeChat's browser for phone=wechat, the app package otherwise.
 */
import { startApp } from './app'
import { condition } from './choices'
import { startWechat } from './wechat'

if (condition('phone') === 'wechat') startWechat()
else startApp()
