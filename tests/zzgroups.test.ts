/*
 * Feeds pages damaged or failed replies and notes what reaches the screen and the console. Every
 * operation of a route is spoiled in six ways, one per test, while `out` gathers the findings that
 * the last test prints. A bad page is written down rather than failed; a test does fail when its
 * operation is never requested.
 */
import { expect, test, vi } from 'vitest'
import { mother, openApp, errorPage, refused, granted } from './app'
import { createServices } from '../services/index.ts'
const T: [string,string[]][] = [
['/subpages/groupDetail/groupDetail?id=801',['applet_mall_group_detail','applet_knowpay_goods_knowledge','applet_knowpay_comment_list']],
['/subpages/joinGroup/joinGroup?tid=100000000000003',['applet_mall_group_join']],
['/subpages/groupResult/groupResult?tid=100000000000003',['applet_mall_group_join']],
['/subpages/myGroup/myGroup',['applet_mall_my_group']],
['/subpages0/groupGoodDetail/groupGoodDetail?goodid=811',['applet_mall_group_detail','applet_goods_comment_list']],
['/subpages0/groupIndexPage/groupIndexPage',['applet_mall_group_index','applet_mall_group_list']],
['/subpages0/groupGoodsList/groupGoodsList?menuid=1',['applet_mall_group_list']],
['/subpages/seckillDetail/seckillDetail?id=2204',['applet_knowpay_goods_detail']],
['/subpages0/seckillPageShow/seckillPageShow',['applet_mall_limit_index']],
['/subpages0/searchSeckill/searchSeckill',['applet_mall_limit_goods']],
['/subpages/mySeckill/mySeckill',['applet_knowpay_had_buy']],
['/subpages/couponList/couponList',['applet_coupon_list']],
['/subpages/myCoupon/myCoupon',['applet_my_coupon']],
['/subpages0/receiveCouponCenter/receiveCouponCenter',['applet_coupon_center','applet_coupon_center_list']],
['/pagesA/activityProduct/activityProduct',['applet_knowpay_activity']],
['/subpages0/collectGift/collectGift',['applet_collection_prize_setting']],
['/subpages0/yearGreeting/myGreeting/myGreeting',['applet_blessing_cfg']],
['/subpages0/yearGreeting/editGreeting/editGreeting',['applet_blessing_cfg']]]
/**
 * Rebuilds a reply, putting null in front of every array and passing each plain value, null
 * included, through `leaf`. With `gaps`, {a:[1]} becomes {a:[null,1]}; with `nulls`,
 * {a:[null,null]}.
 */
const walk=(v:any,leaf:any):any=>Array.isArray(v)?[null,...v.map(x=>walk(x,leaf))]:v&&typeof v=='object'?Object.fromEntries(Object.entries(v).map(([k,x])=>[k,walk(x,leaf)])):leaf(v)
/**
 * Keeps only the first level of keys, all null, except that an object under detail or group
 * becomes {}. An array becomes one empty object.
 */
const top=(d:any)=>Array.isArray(d)?[{}]:Object.fromEntries(Object.keys(d).map(k=>[k,['detail','group'].includes(k)&&typeof d[k]=='object'?{}:null]))
/**
 * p502 and refused are 0 because only their names are used; the reply function returns before it
 * would call them.
 */
const M:any={gaps:(d:any)=>walk(d,(x:any)=>x),missing:(d:any)=>walk(d,()=>undefined),nulls:(d:any)=>walk(d,()=>null),top,p502:0,refused:0}
const out:string[]=[]
// One case per route, operation and kind of damage: the first route has three operations, so it
// gives 18.
test.for(T.flatMap(([r,ms])=>ms.flatMap(m=>Object.keys(M).map(k=>[r,m,k]))))('%s %s %s',async([r,m,k])=>{
 const services=createServices(); const warn=[vi.spyOn(console,'error'),vi.spyOn(console,'warn')]
 let asked=false
 // The true answer is fetched from the same services the app runs on, then damaged and wrapped as
 // granted.
 openApp(r!,{stored:mother,services,replies:{[m!]:async(f:any)=>{asked=true; if(k=='p502')return errorPage(); if(k=='refused')return refused('系统繁忙'); const {data}=await(await services.fetch(new Request(location.origin+'/local/shop/applet.php?'+new URLSearchParams(f)))).json(); return granted(M[k!](data))}}})
 // `asked` turns true before the reply is even built, so the pause gives the page time to draw it.
 await expect.poll(()=>asked).toBe(true); await new Promise(r=>setTimeout(r,300))
 const t=document.body.innerText.replace(/\s+/g,' ')
 const w=warn.flatMap(x=>x.mock.calls).map(c=>String(c[0]).slice(0,100))
 // Leaked values in the text or any console message make a BAD line. Failed replies get an ok line
 // with the end of the text, to be judged by eye; damaged data that shows nothing odd leaves no
 // line.
 if(/undefined|NaN|null|\[object/.test(t)||w.length) out.push('BAD '+[r,m,k,t.slice(0,160),w[0]].join(' | '))
 else if(k=='p502'||k=='refused') out.push('ok '+[r!.split('/')[2],m,k,t.slice(-40)].join(' | '))
})
// Has to stay last, since tests of a file run in order and `out` fills up as they go.
test('out',()=>console.log(out.join('\n')))
