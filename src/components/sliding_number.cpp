/*
 * Shows a number on strips of digits. `apply` turns the number into one index for each strip, and
 * `update` calls it only after the number has changed. The generator builds the strips and hands
 * them to the counter with the last digit first, an order on which `apply` and the hiding of
 * leading zeros both depend.
 */
#include "components/sliding_number.h"

#include "framework/hierarchy.h"

namespace redev {

void RedevFxSlidingNumber::Fields(FieldList& fields) {
    RedevFx::Fields(fields);
    fields.Add("number", number).Add("digits", digits);
}

// Strip i gets `number / 10^i % 10`: for 407 the strips get 7, 0 and 4, and further strips get 0.
void RedevFxSlidingNumber::apply() {
    uint64_t power = 1;
    for (Ref<RedevFxIndexer>& digit : digits) {
        digit->index = static_cast<int>(number / power % 10);
        power *= 10;
    }
}

void RedevFxSlidingNumber::apply_editor() {
    apply();
    for (Ref<RedevFxIndexer>& digit : digits) {
        digit->execute();
    }
}

void RedevFxSlidingNumber::update() {
    if (number != _number) {
        apply();
        _number = number;
    }
}

void RedevFxSlidingNumberGenerator::Fields(FieldList& fields) {
    fields.Add("marginDigit", marginDigit).Add("marginNumber", marginNumber).Add("digits", digits);
    fields.Add("color", color).Add("prefab", prefab);
}

void RedevFxSlidingNumberGenerator::generate() {
    cleanChildren(&Owner(), true);
    std::vector<Ref<RedevFxIndexer>> strips;
    for (int d = 0; d < digits; ++d) {
        Object& group = CreateObject("digitGroup" + std::to_string(d), &Owner());
        // Group 0 holds the last digit, so each later group goes further left.
        group.SetLocalPosition({-marginDigit * static_cast<float>(d), 0, 0});
        for (int n = 0; n < 10; ++n) {
            Label& label = Instantiate(*prefab, &group);
            Freeze(label.Owner());
            label.Text = std::to_string(n);
            label.Owner().SetName(label.Text);
            label.Owner().SetLocalPosition({0, -marginNumber * static_cast<float>(n), 0});
        }
        auto& strip = group.Add<RedevFxIndexerTranslate>();
        strip.length = 10;
        // Must equal the distance between the labels above, or the strip would stop between two
        // digits.
        strip.margin = marginNumber;
        strips.emplace_back(strip);
    }
    Owner().Get<RedevFxSlidingNumber>()->digits = strips;
}

void RedevFxSlidingNumberGenerator::applyColor() {
    std::vector<Label*> labels;
    Owner().CollectBelow(labels, true);
    for (Label* label : labels) {
        label->Tint = color;
    }
}

// Strip i is visible from 10^i on: 405 shows strips 1 and 2 and hides strip 3. Strip 0 is left
// out, so that 0 still shows a digit.
void RedevFxSlidingNumberHideEmptyDigits::Update(float) {
    uint64_t power = 10;
    for (size_t i = 1; i < _slidingNumber->digits.size(); ++i, power *= 10) {
        _slidingNumber->digits[i]->Owner().SetActive(power <= _slidingNumber->number);
    }
}

void SlidingNumberExampleCounter::Fields(FieldList& fields) {
    fields.Add("slidingNumber", slidingNumber);
}

void SlidingNumberExampleCounter::Update(float dt) {
    constexpr float kCountInterval = 0.1f;  // seconds
    Counter -= dt;
    if (Counter <= 0) {
        ++slidingNumber->number;
        // Adding, instead of setting, keeps the time by which the frame overshot: -0.03 becomes
        // 0.07.
        Counter += kCountInterval;
    }
}

void RedevBoucingNumber::setup(int number, Object*) {
    for (Ref<Label>& mesh : textMeshes) {
        mesh->Text = std::to_string(number);
    }
}

void RedevBoucingNumber::miss(Object* owner) {
    _owner = owner;
    for (Ref<Label>& mesh : textMeshes) {
        mesh->Text = "MISS";
    }
}

}  // namespace redev
