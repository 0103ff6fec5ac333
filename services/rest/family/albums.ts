/*
 * Answers the calls for photo albums, both those of a family and those that a kindergarten class
 * shares with parents. Three builders make the reading calls, and each takes a function that finds
 * out whose albums are meant, so one piece of code serves both kinds. The calls that change
 * something work with the family alone. New photos go to the front of the shared list, and both
 * the covers and the order within a day rely on that.
 */
import type { PhotoItem } from '../../../src/api/albums.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { today } from '../../dates.ts'
import { newId } from '../../ids.ts'
import { readTexts } from '../../json.ts'
import type { World } from '../../world.ts'
import { childrenOf } from '../campus/campusChildren.ts'
import { classOwner, type Photo } from '../content/albums.ts'
import { Refusal, type Operation, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'

/** Whose albums a call may see. */
type Owner = (fields: Fields, world: World) => string

const family: Owner = (fields, world) => signedIn(fields, world).family

/**
 * Admits a parent whose own child, named by order_id, has joined a kindergarten. An unknown child
 * and one without a kindergarten are refused alike, and the result is the same constant for each
 * child that passes.
 */
const childsClass: Owner = (fields, world) => {
  const child = childrenOf(fields, world).find(({ id }) => id === fields.order_id)
  if (!child?.kindergarten) throw new Refusal('还未加入园区')
  return classOwner
}

export const albums: Operations = {
  '/v2/Photo/photoTypeList': albumList(family),
  '/v2/Photo/allPhotoList': timeline(family),
  '/v2/Photo/photoList': albumDays(family),
  '/v2/Photo/gardenPhotoTypeList': albumList(childsClass),
  '/v2/Photo/gardenAllPhotoList': timeline(childsClass),
  '/v2/Photo/gardenPhotoList': albumDays(childsClass),

  '/v2/Photo/addPhotoType'(fields, world) {
    // The name is read before anything is pushed, so a blank one leaves the list as it was.
    world.albums.push({ id: newId(), owner: family(fields, world), name: readName(fields) })
    return { code: 205, msg: '创建成功' }
  },
  '/v2/Photo/editPhotoType'(fields, world) {
    ownAlbum(fields.id, fields, world).name = readName(fields)
    return { code: 200, msg: '修改成功' }
  },
  '/v2/Photo/delPhotoType'(fields, world) {
    // Finding the album first makes sure that it belongs to the family before anything is removed.
    const { id } = ownAlbum(fields.id, fields, world)
    world.albums = world.albums.filter((album) => album.id !== id)
    // Photos left behind would still turn up in the timeline, under the name for photos without an
    // album.
    world.photos = world.photos.filter(({ album }) => album !== id)
    return { code: 200, msg: '删除成功' }
  },
  '/v2/Photo/addPhoto'(fields, world) {
    const owner = family(fields, world)
    // Without a type the photos belong to no album. A type that is given has to be an album of the
    // family.
    const album = fields.type ? ownAlbum(fields.type, fields, world).id : ''
    const addresses = readTexts(fields.img)
    if (!addresses.length) throw new Refusal('请上传照片')
    const shared = { owner, album, date: today(), text: fields.name ?? '' }
    // The batch keeps its order at the front: after "a.png" and "b.png" are added, "a.png" is the
    // first photo and becomes the cover of the album.
    world.photos.unshift(...addresses.map((address) => ({ id: newId(), address, ...shared })))
    return { code: 200, msg: '上传成功' }
  },
  '/v2/Photo/delPhoto'(fields, world) {
    const owner = family(fields, world)
    const ids = fields.id?.split(',') ?? []
    // A photo of somebody else is kept even where its id is in the list.
    const kept = world.photos.filter((photo) => photo.owner !== owner || !ids.includes(photo.id))
    // An equal length means that nothing was removed. One own photo among the ids is enough to go
    // on, and the others are passed over in silence.
    if (kept.length === world.photos.length) throw new Refusal('请选择要删除的照片')
    world.photos = kept
    return { code: 200 }
  },
}

/**
 * The owner is worked out on each call, not when the table of operations is built.
 */
function albumList(ownerOf: Owner): Operation {
  return (fields, world, call) => {
    const owner = ownerOf(fields, world)
    const data = world.albums
      .filter((album) => album.owner === owner)
      .map(({ id, name }) => {
        // The first match is the photo added last, since uploads go to the front.
        const cover = world.photos.find(({ album }) => album === id)
        return { id, name, img: cover ? toItem(cover, call).img : '' }
      })
    return { data }
  }
}

function timeline(ownerOf: Owner): Operation {
  return (fields, world, call) => {
    // Groups twice, by day and then by album within the day. An album that can't be found gets the
    // general name.
    const data = byDay(ownerOf(fields, world), world.photos).map(([date, photos]) => ({
      date,
      members: grouped(photos, 'album').map(([album, members]) => ({
        name: world.albums.find(({ id }) => id === album)?.name ?? '全部相册',
        members: members.map((photo) => toItem(photo, call)),
      })),
    }))
    return { data }
  }
}

function albumDays(ownerOf: Owner): Operation {
  return (fields, world, call) => {
    // This looks at the album alone; byDay then drops what the owner doesn't have, so the id of a
    // foreign album gives an empty list and no refusal.
    const inAlbum = world.photos.filter(({ album }) => album === fields.type)
    const data = byDay(ownerOf(fields, world), inAlbum).map(([date, photos]) => ({
      date,
      status: 1,
      members: photos.map((photo) => toItem(photo, call)),
    }))
    return { code: 200, data }
  }
}

/** The latest day first. */
function byDay(owner: string, photos: Photo[]) {
  const own = photos.filter((photo) => photo.owner === owner)
  // Comparing the dates as text works because they are written with the year first and with
  // leading zeros.
  return grouped(own, 'date').sort(([one], [other]) => other.localeCompare(one))
}

/**
 * A set keeps the order in which values first appear, so groups come in the order of their first
 * photo, and photos keep their order within a group.
 */
function grouped(photos: Photo[], key: 'date' | 'album') {
  const values = new Set(photos.map((photo) => photo[key]))
  return [...values].map((value) => [value, photos.filter((one) => one[key] === value)] as const)
}

function toItem({ id, address, text }: Photo, call: Call): PhotoItem {
  // A photo without an address gets a picture made from its text.
  return { id, img: address || picture(call, 'audio', text) }
}

/**
 * A foreign album and a missing one end in the same refusal, so the answer doesn't tell them
 * apart.
 */
function ownAlbum(id: string | undefined, fields: Fields, world: World) {
  const owner = family(fields, world)
  const album = world.albums.find((album) => album.id === id && album.owner === owner)
  if (!album) throw new Refusal('相册不存在')
  return album
}

/**
 * A missing name counts as empty, and one made of spaces is refused as well. The trimmed name is
 * what gets stored.
 */
function readName({ name = '' }: Fields) {
  if (!name.trim()) throw new Refusal('相册名称不能为空')
  return name.trim()
}
