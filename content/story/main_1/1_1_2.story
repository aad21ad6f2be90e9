open bac_003_01 Story_Evening
enter アレックス left_2 &
enter リザ right_2
リザ「この坂をのぼれば牧場よ。/予定より三分早いわ。」
se Story_Wind
shake Character 横 中 0.8 &
迷い風「<pyonpyon>ひゅるるるる〜</pyonpyon>」
shake リザ 縦 中 &
リザ 驚き「きゃっ、わたしの予定表！」
アレックス 怒り「迷い風だ。/こいつら、灯をねらってるな。」
？？？「ふーってされた。/わたし、お誕生日じゃないのに。」
リザ 苦笑い「帰る空をなくした風よ。/明るいものを見ると、/吹かずにいられないの。」
se Story_Steps
move アレックス left_3 &
move リザ center &
show テリー right_out
face テリー 目閉じ
move テリー right_3 0.4
テリー「この紙、きみのかな。/顔に飛んできたんだ。」
リザ 驚き「テリー！　どうしてここに？」
テリー 笑い「通りすがりだよ。」
アレックス 通常「そっちの道、行きどまりだぞ。」
テリー 照れ「……行きどまりを/通りすがることもあるよ。」
bgm Guerrilla
se Story_Wind
shake All 横 強 0.8 &
迷い風「ひゅごーっ！」
# He steps before them.
move リザ right_3 &
move テリー center &
テリー 怒り「風は僕の盾で止める。/きみたちは灯を寄せあうんだ。」
リザ ドヤ顔「同じ火の灯は、こたえあう。/灯守さん、タンデムでいきましょ！」
end
