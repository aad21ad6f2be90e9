# A hundred years ago. The first battle follows.
fade in &
whiteout
bg bac_028_01
filter セピア on &
bgm Story_Memory
「これは、{星灯|ほしあかり}がおぼえている/いちばん古い夕暮れ。」
「その日、太陽は沈もうとしていた。/いつもより深く、/二度とのぼらないほどに。」
bgm stop
filter セピア off &
enter 白い牡鹿 left_2 &
enter 暁のミリア right_2 目閉じ
暁のミリア「……風がやんだ。/ニド、角の灯をしまいなさい。」
se ShineCrystal
shake 白い牡鹿 横 弱 &
「白い{牡鹿|おじか}は首をふり、/灯をいっそう明るくした。」
暁のミリア 笑い「そう。あなたも頑固ね。/なら、離れずにいなさい。」
bgm BossBattle
se BossAppear
face 暁のミリア 驚き
shake All 縦横 強 1 &
黄昏の神 3「……今日を、終わりにしよう。」
filter グレースケール on &
黄昏の神「もう十分に長い一日だった。/灯を消して、みな眠るがいい。/明日は、いらない。」
# Her answer gives the world its colours back.
filter グレースケール off &
暁のミリア 怒り「下の島では、/まだパンを焼いている人がいる。」
暁のミリア 悲しい「帰り道の子どもがいる。/言いそびれた「ごめん」がある。」
shake Bg 縦 中 0.8 &
黄昏の神「それが、なんだというのだ。/人ひとりで、日暮れを止める気か。」
暁のミリア 通常「説明はしない。見ていなさい。」
se SkillInvocation
shake 白い牡鹿 縦 中 &
暁のミリア 怒り「行くわよ、ニド。/――太陽、そこで待ちなさい！」
end
