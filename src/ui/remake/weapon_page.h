#pragma once

#include "ui/remake/craft_page.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

// The weapon page, with the weapons of a chapter and the hero's two hands. Confirm makes a weapon, or puts it
// into the hand.
class WeaponUIRemake : public CraftPage {
public:
    static constexpr std::string_view RequiringCrafter = "需要鍛造台";

    WeaponUIRemake();
    // Opens the page in a stage where the player can make weapons, and lets it receive the input. Does
    // nothing while another page is open.
    static void OpenInField(MainEngine& engine, int chapter);

    std::span<WeaponData2Base* const> GetData() const;
    void RefreshDetail(WeaponData2Base* weapon);

    // --- CraftPage ---
    void Refresh() override;
    int Count() const override { return static_cast<int>(GetData().size()); }
    void LookAt(int index) override;
    void LookAtSlot(int index) override;
    CraftThing Selected() const override;
    void Choose() override;
    void EmptySlot(int index) override;
    void Finish() override;
    bool& PerformanceSeen() override;
    void RememberMade() override;
    void Take() override;

protected:
    void Bind() override;
    void RefreshCell(int index, const MainCell& cell) override;
    std::shared_ptr<RemadePage>& Place(MainEngine& engine) const override { return engine.WeaponUi; }

private:
    WeaponData2Base* _selected = nullptr;
    WeaponData2Base* _toEquip = nullptr;  // the weapon whose icon flies to the hand
    // First the main hand, then the other one.
    std::array<Ref<Image>, 2> _hands, _handMarks;
    TextLocalizer _handName;
};

}  // namespace pellorin
