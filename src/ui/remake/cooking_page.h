#pragma once

#include "cuisine/cuisine_data.h"
#include "progress/stomach.h"
#include "ui/remake/craft_page.h"

namespace pellorin {

class CookingUiRemake;

// The input state while the upgrade button is highlighted. The page then shows what the next level changes.
class UpgradeNav : public UserInputState {
public:
    explicit UpgradeNav(CookingUiRemake& ui) : _ui(ui) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect&, pellorin::MainEngine& engine) override { Confirm(engine); }
    void Hover(Rect& rect, pellorin::MainEngine& engine) override { engine.IsOtherState(rect, *this); }

private:
    void Confirm(pellorin::MainEngine& engine);

    CookingUiRemake& _ui;
};

// The cooking page, with the dishes of a chapter and the hero's stomach. The confirm key cooks the chosen
// dish. If it is already cooked, the hero eats it, or the page offers its upgrade. The page shows the details
// of `CuisineData::Selected`, which all pages of dishes share.
class CookingUiRemake : public CraftPage {
public:
    CookingUiRemake();
    // Opens the page in a stage where the player can cook, and lets it receive the input. Does nothing while
    // another page is open.
    static void OpenInField(MainEngine& engine, int chapter);

    std::span<CuisineDataBase* const> GetData() const;
    void TurnTo(CuisineDataBase* dish);  // shows the dish's chapter and chooses the dish in the grid
    void RefreshDetail(CuisineDataBase* dish);
    void Cook(CuisineDataBase* dish);

    // --- Upgrades ---
    void PlayUpgradeFx();
    void ShowUpgradeDetail(bool on) const;
    void ShowNextLevel(CuisineDataBase& dish);
    pellorin::UpgradeNav UpgradeNav{*this};

    // --- CraftPage ---
    void Update(MainEngine& engine) override;
    void Refresh() override;
    int Count() const override { return static_cast<int>(GetData().size()); }
    int CellAfterReturn(int cell) const override { return cell < Count() ? cell : 0; }
    void LookAt(int index) override;
    void LookAtSlot(int index) override;
    void PlaceKey() const override;
    void HideKey() const override;
    CraftThing Selected() const override;
    void Choose() override { Cook(CuisineData::Selected); }
    void EmptySlot(int index) override;
    void Finish() override;
    bool& PerformanceSeen() override;
    void RememberMade() override;
    void Take() override { Equip(CuisineData::Selected); }

protected:
    void Bind() override;
    void AddNavs(std::vector<UiRemakeNav>& navs) override;
    void RefreshCell(int index, const MainCell& cell) override;
    std::shared_ptr<RemadePage>& Place(MainEngine& engine) const override { return engine.CookingUi; }

private:
    // One of the stars that show the level of a dish.
    struct StarGroup {
        Ref<Object> Off, On;  // the frame of the star, and its light
    };

    void BindStomach();
    void BindUpgrades();
    void RefreshUpgrade(CuisineDataBase* dish);
    void CookForTheFirstTime(CuisineDataBase& dish);
    // Lets the dish fly to the first empty slot, where the hero eats it. Does nothing if there is no empty
    // slot.
    void Equip(CuisineDataBase* dish);
    void FadeUpgradeFx();

    Ref<Object> _cannotCook, _upgradeSection, _upgradeButton;
    std::array<Ref<Image>, Stomach2::kSlots> _stomachSlots;  // from left to right
    std::array<StarGroup, 7> _stars;
    std::vector<Ref<Object>> _upgradeButtonGroup, _upgradeDetailGroup;
    TextLocalizer _nextLevelDescription;
    Ref<Text> _upgradePrice;

    // --- What moves ---
    CuisineDataBase* _toEquip = nullptr;  // the dish that is flying
    int _stomachIndex = 0;                // the slot to which the dish flies
    SeqAnimator _eatingAnimator, _vomitAnimator;
    std::array<Ref<Rect>, 2> _upgradeFxes;  // the effects of an upgrade for the first and the second chapter
    float _durationUpgradeFx = 0;           // seconds until the effect of the upgrade disappears
    Vec3 _velFx;
};

}  // namespace pellorin
