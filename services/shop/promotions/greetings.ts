/*
 * Lets members write one greeting card and share it. The configuration operation settles whose
 * name and portrait to show and which card, if there is one, then sends it beside the default
 * wording. Saving replaces the member's card but keeps its id, which is how a shared card is found
 * again.
 */
import type { BlessingCard } from '../../../src/components/ksvcom/greetings/blessingCard.ts'
import { picture } from '../../call.ts'
import { newId } from '../../ids.ts'
import { mediaAddress } from '../../media.ts'
import { portrait, userById } from '../../rest/users.ts'
import type { World } from '../../world.ts'
import { shopSettings } from '../data/settings.ts'
import { findMember, memberOf } from '../identity.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'

interface Card {
  id: string
  uid: string
  name: string
  content: string
}

const defaults = {
  title: '新年贺卡',
  defaultName: '给您拜年啦',
  defaultContent:
    '新的一年，愿宝宝吃得香、睡得甜，一天天健康长大；愿照顾宝宝的你，也被温柔照顾。\n祝全家平安喜乐，新年快乐！',
}

/** A member has one card at most. */
export const createGreetings = () => ({ greetingCards: [] as Card[] })

export const greetings: ShopTable = {
  /** The card that is named, else the defaults for the sharer `mid`, else the asker's own. */
  applet_blessing_cfg(fields, world, call) {
    const { blessingId, mid } = fields
    const cards = world.shop.greetingCards
    const named = cards.find(({ id }) => id === blessingId)
    // Refused only when a card was named; a request without `blessingId` goes on to the sharer or
    // the asker.
    if (blessingId && !named) return refusal('这张贺卡找不到啦')
    const owner =
      userById(named?.uid, world) ?? sharer(mid, world) ?? findMember(fields, world)?.account
    // Only the shop's own card, which is asked for with a `mid` field, needs no owner.
    if (!owner && mid === undefined) return refusal('请先登录')
    // With a sharer's `mid` and no named card, the card stays undefined even if the sharer has
    // written one, so the card fields go out blank beside the defaults. An asker without `mid`
    // gets their own card back.
    const card = named ?? (mid ? undefined : cards.find(({ uid }) => uid === owner?.uid))
    return success({
      ...defaults,
      blessingId: card?.id ?? '',
      blessingName: card?.name ?? '',
      blessingContent: card?.content ?? '',
      blessNickname: owner?.nickname ?? '',
      blessAvatar: owner ? portrait(owner, call) : '',
      shopName: shopSettings.name,
      shopLogo: picture(call, 'logo', shopSettings.name),
      music: mediaAddress('lullaby.mp3', call),
      cover: picture(call, 'advert', '新年好|把祝福送给惦记的人'),
    } satisfies BlessingCard)
  },

  applet_blessing_save: membersOnly(
    ({ name = '', content = '' }, { account: { uid } }, { shop }) => {
      // Trimming is just for this check: blank text is refused, but the card keeps the spaces as
      // typed, and they count towards the limits of 50 and 800.
      if (!name.trim() || !content.trim()) return refusal('请写下您的祝福')
      if (name.length > 50 || content.length > 800) return refusal('祝福太长啦，请精简一下')
      // Reusing the id means that links already shared open the new wording.
      const id = shop.greetingCards.find((card) => card.uid === uid)?.id ?? newId()
      // Removes the earlier card by id before adding the new one, which keeps it to one card per
      // member. The array is replaced, not changed in place, so code must read it from the shop
      // again after a save.
      shop.greetingCards = [
        ...shop.greetingCards.filter((card) => card.id !== id),
        { id, uid, name, content },
      ]
      return success({ blessingId: id })
    },
  ),
}

/**
 * `mid` belongs to the member record, not the user, so users are searched through `memberOf`. The
 * result is undefined when nobody matches.
 */
const sharer = (mid: string | undefined, world: World) =>
  world.users.find((user) => memberOf(user, world).mid === mid)
