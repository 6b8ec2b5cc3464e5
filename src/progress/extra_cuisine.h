#pragma once

#include <string>
#include <string_view>

#include "host/drawing/picture.h"

namespace pellorin {

// A bonus that the player can buy with experience points in the buff shop. UserStatus has the bought bonuses
// until the next boss is beaten. Only `AddHealthMaxPermanent` is permanent: UserStatus counts how often it
// was bought, and saves that.
class ExtraCuisine {
public:
    int Price = 0;
    int Value = 20;

    virtual ~ExtraCuisine() = default;
    virtual const host::Picture* Icon() const = 0;
    virtual std::string_view DescriptionTemplate() const = 0;  // untranslated
    virtual void Purchased() {}
    virtual bool CanShowInList() const { return true; }

    bool IsPuchased() const;
    bool IsAvailable() const;         // whether the player hasn't bought it yet and has enough points
    std::string Description() const;  // returns the text in the player's language
};

class ExtraHealth : public ExtraCuisine {
public:
    const host::Picture* Icon() const override;
    std::string_view DescriptionTemplate() const override { return "暫時增加最大生命{0}點"; }
};

class ExtraDamage : public ExtraCuisine {
public:
    const host::Picture* Icon() const override;
    std::string_view DescriptionTemplate() const override { return "暫時增加{0}%傷害"; }
};

class AddHealthMaxPermanent : public ExtraCuisine {
public:
    static constexpr int kMaxHealthBonus = 40;  // limits how much health all purchases together can add

    const host::Picture* Icon() const override;
    std::string_view DescriptionTemplate() const override { return "永久增加{0}點最大生命"; }
    void Purchased() override;
    bool CanShowInList() const override;
};

}  // namespace pellorin
