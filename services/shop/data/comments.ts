/** What other parents have written. Every course shows a few of these, the best known all. */
export const sampleComments: { nickname: string; text: string; answer?: string }[] = [
  {
    nickname: '糯米妈妈',
    text: '每节都不长，喂奶的时候正好学完一节。',
    answer: '就是想让大家腾不出手的时候也能用上。',
  },
  { nickname: '豆豆爸爸', text: '讲得很清楚，已经转给孩子奶奶了。' },
  { nickname: '小满妈妈', text: '语气很温柔，学完心里踏实多了。' },
  {
    nickname: '安安妈妈',
    text: '订阅以后可以反复学吗？',
    answer: '可以的，一直有效，之后更新的内容也包含在内。',
  },
  { nickname: '橙子妈妈', text: '二胎了才发现，以前好多事都白着急。' },
  { nickname: '乐乐爸爸', text: '我们家现在由我负责这件事，已经坚持两周。' },
  { nickname: '桃桃妈妈', text: '朋友推荐来的，没有让人焦虑的话，喜欢。' },
  { nickname: '年糕妈妈', text: '希望更新得再快一点。', answer: '已经在准备了，谢谢你等我们。' },
  { nickname: '小雨妈妈', text: '第二节特别有用，记了满满一页。' },
  { nickname: '果果爸爸', text: '上下班路上学的，回家就能用。' },
  { nickname: '米粒妈妈', text: '和队友一起学，终于不用我一个人操心了。' },
  { nickname: '星星妈妈', text: '已经是我们家每天的固定节目。' },
]

/** What the seeded mother has written, by the course. */
export const ownComments: Record<number, string> = {
  2101: '小柚子每晚都要听，第二个故事还没完就睡着了。',
  2103: '半夜喂奶的时候听完的，像有人陪着。',
  2201: '照着做了一遍，第一次洗澡没有哭。',
  2001: '怀二宝又翻出来看，还是很安心。',
  2004: '按这个顺序加的辅食，一直很顺利。',
  1136605: '原来绘本可以这样讲。',
  1136612: '剪指甲那一段帮了大忙。',
  2002: '清单已经打印出来贴在门口了。',
  2007: '打针前看一遍，就不慌了。',
  2102: '午睡前听，很放松。',
  2107: '雨声最管用。',
  2202: '排队的时候全靠小蜗牛。',
}
