/**
 * Supplies recipe drafts and the categories that group them. A draft points to its category by
 * number, which has to equal an id in `recipeCategories`. Steamed purees come from one builder,
 * while the other dishes are written out in full. A draft has no id of its own.
 */
export interface RecipeDraft {
  category: number
  title: string
  brief: string
  ingredients: string
  steps: string[]
  isVideo?: boolean
}

/**
 * The ids are what a draft's `category` refers to, so renumbering one means changing its drafts
 * and, for 1, the builder below.
 */
export const recipeCategories = [
  { id: 1, title: '宝宝辅食', goods: [1136607, 1136606], course: 2004 },
  { id: 2, title: '幼儿餐', goods: [1136604, 1136607], course: 2205 },
  { id: 3, title: '孕产营养', goods: [1136602, 1136609], course: 2103 },
]

/**
 * Only the name, ingredients, first step and steaming time vary. For the carrot, 胡萝卜 and 15 give
 * the title 胡萝卜泥 and a second step of 15 minutes. `name` goes in without 泥, or the title would end
 * in it twice. `isVideo` is left unset.
 */
const puree = (name: string, ingredients: string, prepare: string, minutes: number) => ({
  category: 1,
  title: `${name}泥`,
  brief: '6个月以上，细腻好吞咽',
  ingredients,
  steps: [
    prepare,
    `水开后上锅蒸${minutes}分钟，蒸到熟透。`,
    '加少许温水打成细泥，放温再喂。第一次吃，先尝一小勺并观察两三天。',
  ],
})

export const recipeDrafts: RecipeDraft[] = [
  {
    category: 1,
    title: '南瓜小米粥',
    brief: '8个月以上，软糯清甜，一次多做些可以分格冷冻',
    ingredients: '南瓜50克、小米20克、清水300毫升',
    steps: ['南瓜去皮切丁，小米淘净。', '一起下锅，小火煮30分钟。', '把南瓜压碎，放温再喂。'],
    isVideo: true,
  },
  puree('胡萝卜', '胡萝卜半根', '胡萝卜去皮切薄片。', 15),
  puree('西兰花土豆', '西兰花2朵、土豆半个', '西兰花洗净，土豆去皮切片。', 15),
  puree('牛肉山药', '牛里脊30克、山药40克', '牛肉去筋膜切丁，山药去皮切片。', 25),
  puree('苹果', '苹果半个', '苹果去皮去核，切成小块。', 10),
  puree('鳕鱼', '鳕鱼30克', '鳕鱼去皮，仔细挑净鱼刺。', 10),
  puree('猪肝菠菜', '猪肝15克、菠菜叶3片', '猪肝泡去血水，菠菜焯水。', 15),
  puree('鸡肉玉米', '鸡胸肉30克、玉米粒20克', '鸡肉切丁，玉米粒去皮。', 20),
  puree('红薯', '红薯半个', '红薯去皮切片。', 20),
  puree('番茄豆腐', '番茄半个、嫩豆腐30克', '番茄烫后去皮，和豆腐一起切块。', 8),
  puree('雪梨', '雪梨半个', '雪梨去皮去核，切成小块。', 10),
  puree('豌豆', '鲜豌豆40克', '豌豆洗净，剥去外皮。', 15),
  {
    category: 2,
    title: '香蕉鸡蛋小饼',
    brief: '1岁以上，不加糖，小手自己抓着吃',
    ingredients: '香蕉1根、鸡蛋1个、面粉40克',
    steps: ['香蕉压成泥，加鸡蛋和面粉拌匀。', '不粘锅小火，一勺摊一个小饼。', '两面煎熟。'],
    isVideo: true,
  },
  {
    category: 2,
    title: '番茄虾仁面',
    brief: '1岁以上，酸甜开胃',
    ingredients: '番茄1个、虾仁3只、细面30克',
    steps: ['番茄去皮切丁，炒出汁。', '加水烧开，下掰短的面条。', '放入切碎的虾仁，煮到熟透。'],
  },
  {
    category: 2,
    title: '胡萝卜牛肉软饭',
    brief: '1岁半以上，有菜有肉的一碗',
    ingredients: '大米40克、牛肉末30克、胡萝卜20克',
    steps: ['牛肉末炒散，胡萝卜切小丁。', '和大米一起入锅，比平时多放些水。', '焖熟后拌匀。'],
  },
  {
    category: 3,
    title: '菠菜鸡蛋面',
    brief: '十分钟做好的清淡早餐',
    ingredients: '菠菜100克、鸡蛋1个、面条80克',
    steps: ['菠菜焯水切段。', '面条煮软，打入鸡蛋煮到全熟。', '放入菠菜，加少许盐。'],
  },
  {
    category: 3,
    title: '玉米排骨汤',
    brief: '汤要喝，肉更要吃',
    ingredients: '排骨300克、玉米1根、姜2片',
    steps: ['排骨冷水下锅焯去浮沫。', '和玉米、姜片一起小火炖1小时。', '撇去浮油，加少许盐。'],
  },
]
