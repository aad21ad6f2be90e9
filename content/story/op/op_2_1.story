# She stands behind a second sky until it fades.
show ？？？ center
veil 通常 通常 0
open bac_999_02 Story_Memory
「太陽は、いまも地平線で/待ちぼうけをしている。」
？？？ 2「……ねえ。」
se ShineCrystal
veil 通常 透明 0.4
？？？「きこえる？/よかった。やっと、とどいた。」
？？？「夢を見ていたでしょう。/{槍|やり}の人と、白い鹿の夢。」
？？？「あれはね、わたしの思い出。/落としたら、あなたが拾ってくれた。」
？？？「このごろ、となりの星が/ひとつずつ静かになるの。」
？？？「だから、ちょっとだけ……/そっちに行っても、いい？」
leave ？？？
bgm stop
se Story_Bell
shake Bg 横 中 0.6 &
リザ「……さん。{灯守|ひもり}さん！」
fade out
show リザ right_2
show アレックス left_2
face リザ 怒り
face アレックス 目閉じ
open bac_001_01 Story_Evening
リザ「もう朝の鐘よ。/初仕事の日に、そろって寝坊なんて/予定表にないわ！」
アレックス「俺は起きてるぞ。/目を閉じて立ってるだけだな。」
リザ 苦笑い「それを寝てるっていうの。/アレク、靴が左右ちがうわ。」
アレックス 驚き「{宵|よい}だから見えないだろ。/……見えるのか？」
リザ ドヤ顔「ようこそ、灯守の里へ。/わたしはリザ。案内するわ。/さあ、<pyonpyon>出発しましょ！</pyonpyon>」
end

# Other stories come here when the voice is heard again.
*echo
se ShineCrystal
veil 透明 通常 &
？？？ 3「……そこ、あたたかい？」
veil 通常 透明 &
return
