// Built as a small file that runs while the rest of the app is on its way: it must not import Vue.
import { askAhead } from './askAhead'

export const askedAhead = askAhead(location.hash.slice(1))
