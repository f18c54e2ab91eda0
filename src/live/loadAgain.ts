/** What broke off goes on from there. */
export async function loadAgain(video: HTMLVideoElement) {
  const from = video.currentTime
  video.load()
  video.currentTime = from
  // Some browsers want a tap first.
  await video.play().catch(() => undefined)
}
