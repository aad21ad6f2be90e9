/*
 * Writes a number into the given images from the units upwards and hides those that it doesn't
 * need.
 */
#include "game/ui/widgets/NumberImages.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace game {

REGISTER(NumberImages)

void NumberImages::Set(int val)
{
    std::string digits = std::to_string(std::max(val, 0));
    // A row of three shows 1234 as 999.
    if (digits.size() > imageNums.size())
        digits.assign(imageNums.size(), '9');
    // Now index 0 is the units, as in `imageNums`: 120 becomes "021".
    std::ranges::reverse(digits);

    for (size_t place = 0; place < imageNums.size(); ++place) {
        Image& image = *imageNums[place];
        SetActive(&image, place < digits.size());
        if (place < digits.size()) {
            image.sprite = sprNumbers.at(digits[place] - '0');
            image.SetNativeSize();
        }
    }
}

} // namespace game
