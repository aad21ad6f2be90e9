open bac_004_01 Story_Evening
enter トーヤ left_2 苦笑い
トーヤ「灯守さん、見ててほしいッス。/今日こそ一人で橋を渡るッス。」
se Story_Steps
show テリー right_out
face テリー 目閉じ
move テリー right_2 0.4
テリー「やあ、通りすがりだよ。/三枚目の板は、ゆるいよ。」
move テリー right_out &
トーヤ ドヤ顔「かっこいいッス……！」
se Story_Steps
move テリー right_2 &
テリー 通常「通りすがりだよ。/水筒は持ったかい。」
move テリー right_out &
トーヤ 通常「今ので四回目ッス。」
「岩のかげから、/マントのすそが見えている。」
トーヤ 悲しい「……おいら、そんなに頼りないッスか。」
move テリー right_2 &
テリー 照れ「ちがうんだ。/心配だって言うのが、下手なだけだよ。」
テリー 笑い「行っておいで。/五回目は、向こう岸で通りすがるよ。」
トーヤ ドヤ顔「<pyonpyon>はいッス！</pyonpyon>」
bgm Guerrilla
se Hit
shake All 縦 強 0.8 &
ゴロン岩「何度も何度も、うるさーい！」
テリー 怒り「……じゃまは、させないよ。」
end
