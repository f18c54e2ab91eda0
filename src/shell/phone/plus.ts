/*
 * Describes, as types alone, the runtime object that an app package puts on `window`, so nothing
 * here runs. Most services take a callback for success and one for failure, in that order, and
 * `runtime` turns such pairs into promises. Login, user and share types are borrowed from the
 * phone interface, so what the runtime gives can be handed on without conversion. `window.plus` is
 * optional, which makes callers check for it first.
 */
import type { LoginService, ShareMessage, WechatUser } from '.'

/** The part of the app package's runtime that this app uses. */

export interface Failure {
  code: number
  message: string
}
type Done<Value = void> = (value: Value) => void
type Failed = (failure: Failure) => void

export interface PlusChannel {
  id: string
}
export interface PlusShareService {
  id: string
  authenticated: boolean
  authorize(done: Done, failed: Failed): void
  send(message: ShareMessage, done: Done, failed: Failed): void
}
export interface PlusLogin {
  /**
   * Derived from what `LoginService.login` promises, because `runtime` returns this value as it
   * is; a change there shows up here at compile time.
   */
  target: Awaited<ReturnType<LoginService['login']>>
}
export interface PlusLoginService {
  id: string
  authResult?: object
  /**
   * Filled in on the service itself: `getUserInfo` calls `done` without a value, so this is read
   * only after that call has succeeded.
   */
  userInfo?: WechatUser
  login(done: Done<PlusLogin>, failed: Failed, options?: { scope: string }): void
  getUserInfo(done: Done, failed: Failed): void
  logout(done: Done, failed: Failed): void
}
export interface PlusPosition {
  coords: { latitude: number; longitude: number }
}
interface PlusBarcode {
  /**
   * `kind` is one of the numbers that `plus.barcode` holds under its code names; compare it with
   * those, as `scan` does with `QR`.
   */
  onmarked?: (kind: number, code: string) => void
  onerror?: Failed
  start(): void
  close(): void
}
export interface PlusDownload {
  filename?: string
  start(): void
}

export interface PlusPlayer {
  addEventListener(name: 'ended', heard: () => void): void
  setOptions(options: { src: string }): void
  close(): void
}
export interface PlusView {
  addEventListener(name: 'close' | 'hide', heard: () => void): void
  append(view: PlusBarcode | PlusPlayer | PlusView): void
  close(): void
}

type CodeKind = 'QR' | 'EAN13' | 'EAN8' | 'UPCA' | 'CODE39' | 'CODE128'

export interface Plus {
  os: { name: string }
  navigator: { isImmersedStatusbar(): boolean; getStatusbarHeight(): number }
  push: { getClientInfo(): { clientid?: string | null } }
  /** Missing in a package that was made without it. */
  payment?: {
    getChannels(done: Done<PlusChannel[]>, failed: Failed): void
    request(channel: PlusChannel, payData: unknown, done: Done, failed: Failed): void
  }
  share: { getServices(done: Done<PlusShareService[]>, failed: Failed): void }
  oauth: { getServices(done: Done<PlusLoginService[]>, failed: Failed): void }
  nativeUI: {
    actionSheet(
      sheet: { cancel: string; buttons: { title: string }[] },
      tapped: Done<{ index: number }>,
    ): void
  }
  geolocation: {
    getCurrentPosition(done: Done<PlusPosition>, failed: Failed, options: { timeout: number }): void
  }
  maps: {
    /**
     * Longitude comes first here, while positions elsewhere name latitude first. Both are numbers,
     * so the compiler wouldn't notice a swap.
     */
    Point: new (longitude: number, latitude: number) => object
    openSysMap(to: object, label: string, from: object): void
  }
  barcode: Record<CodeKind, number> & {
    create(id: string, kinds: number[], place: Record<string, string>): PlusBarcode
  }
  webview: {
    currentWebview(): PlusView
    create(address: string, id: string, styles: Record<string, number | string>): PlusView
    /** Of any view of the app, by its id. */
    close(id: string): void
    /**
     * Raises "hide" on the view, which `secondView` tells apart from "close" to report how the
     * user left.
     */
    hide(id: string): void
  }
  video: { createVideoPlayer(id: string, options: Record<string, boolean | number | string>): PlusPlayer }
  downloader: {
    createDownload(
      address: string,
      options: object,
      done: (file: PlusDownload, status: number) => void,
    ): PlusDownload
  }
  gallery: { save(path: string, done: Done, failed: Failed): void }
  key: { addEventListener(name: 'backbutton', pressed: () => void): void }
  runtime: { quit(): void }
  ios: { importClass(name: string): unknown; invoke(target: unknown, method: string): unknown }
}

declare global {
  interface Window {
    /** There once the document has heard "plusready". */
    plus?: Plus
  }
}
