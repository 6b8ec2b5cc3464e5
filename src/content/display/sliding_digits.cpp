/*
 * Builds a number as a row of columns under a mask one digit high, where each column holds a strip
 * with 0 to 9 below one another, and hands the strips' indexers to the component that rolls them.
 */
#include "content/display/sliding_digits.h"

#include "content/paper/slips.h"
#include "host/ui/canvas.h"

namespace content {

using host::Object;
using host::Vec2;

redev::RedevFxSlidingNumber& AddSlidingDigits(Object& parent, Vec2 place, Vec2 digit, int digits,
                                              float letters) {
    const Vec2 size{digit.x * static_cast<float>(digits), digit.y};
    Object& object = Add(parent, "Number", place, size);
    object.Add<host::Mask>();
    std::vector<host::Ref<redev::RedevFxIndexer>> strips;
    for (int i = 0; i < digits; ++i) {
        // Columns are made from right to left, so the first entry in `strips` is the last digit:
        // three digits 20 wide lie at x = 40, 20 and 0.
        Object& column = Add(object, "Digit", {size.x - digit.x * static_cast<float>(i + 1), 0}, digit);
        Object& strip = host::CreateRect("Strip", &column, digit).Owner();
        for (int value = 0; value < 10; ++value) {
            const Vec2 below{0, -digit.y * static_cast<float>(value)};
            Object& cell = host::CreateRect("Digit", &strip, digit, below).Owner();
            Write(cell, std::to_string(value), letters).TakesPointer = false;
        }
        auto& indexer = strip.Add<redev::RedevFxIndexerTranslate>();
        indexer.length = 10;
        indexer.margin = digit.y;
        strips.emplace_back(indexer);
    }
    auto& number = object.Add<redev::RedevFxSlidingNumber>();
    number.digits = strips;
    return number;
}

}  // namespace content
