import { articles } from './articles.ts'
import { paidReading } from './paidReading.ts'
import { posts } from './posts.ts'
import { publishing } from './publishing.ts'
import { quotations } from './quotations.ts'
import { rewards } from './rewards.ts'

/** What is read and talked about: articles, the forum and quotations. */
export const community = [articles, paidReading, rewards, posts, publishing, quotations]
