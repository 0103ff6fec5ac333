/** The sample parents who have reviewed goods and booked services. */
export const customers = [
  '小满妈妈',
  '豆豆爸',
  '安安妈妈',
  '糯米妈',
  '果果奶奶',
  '乐乐爸爸',
  '米粒妈妈',
]

/** Those who fill the sample groups, and are the first to help with a bargain. */
export const neighbours = ['糯米妈妈', '豆豆爸爸', '小满妈妈', '安安妈妈', '乐乐爸爸', '桃桃妈妈']
