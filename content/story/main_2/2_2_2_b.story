open std_bg_09 Story_Evening
se Summon_3
shake All 縦 強 1 &
enter ハウゼル center
ハウゼル 2「……ふああ。/背中で、だれか踊ったかのう。」
ハウゼル「おや、わしの星がない。/あれがないと、どっちが前か/わからんのじゃが。」
leave ハウゼル &
enter リザ left_2 苦笑い &
enter シェリル right_2
リザ「ごめんなさい、鯨さん。/最後のひと口、止められなかったわ。」
シェリル 笑い「それなら、歌の出番なのね♪」
bgm Story_Memory
シェリル 目閉じ「おかえり、おかえり、雲の道♪/窓にひとつの、灯をおいて♪」
se ShineCrystal
veil 透明 通常 &
leave リザ &
leave シェリル
enter ハウゼル center &
からっぽ騎士「……見えない星も、そこにある……♪」
# The sky they sang of fades, and there he is.
veil 通常 透明 &
ハウゼル「おお、それじゃ。思い出した。/見えんでも、あっちじゃったわい。」
bgm Story_Evening
move ハウゼル right_3 &
enter リザ left_2 驚き
リザ「あっちって……星影の島？」
ハウゼル「図書館じゃよ。/星の名前は、みんなあそこにある。/歌の礼に、送ってやろう。」
item bell 鯨の呼び鈴をもらった
？？？「名前……。/わたしのも、あるかな。」
リザ ドヤ顔「調べものなら任せて。/市場ごと、出発しましょ！」
end
