import { redirectTarget } from './target'

// The value of the app's `host`, without the app.
const target = redirectTarget(location.href, import.meta.env.VITE_HOST || location.origin)
if (target) location.href = target
