#pragma once

#include "cuisine/cuisine_data.h"
#include "progress/stomach.h"
#include "ui/remake/craft_page.h"

namespace pellorin {

class CookingUiRemake;

// The input state on the upgrade button, which shows what the next level does.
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

// The cooking page: the dishes of a chapter, and the stomach. The confirm key cooks a dish, lets the hero eat
// it, or leads on to its upgrade. The dish that it shows is CuisineData::Selected, which all pages of dishes
// share.
class CookingUiRemake : public CraftPage {
public:
    CookingUiRemake();
    // Opens the page for a player who can cook, and gives it the input. Does nothing while another page is
    // open.
    static void OpenInField(MainEngine& engine, int chapter);

    std::span<CuisineDataBase* const> GetData() const;
    void TurnTo(CuisineDataBase* dish);  // shows its chapter, and chooses it in the grid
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
    int ComesBackTo(int cell) const override { return cell < Count() ? cell : 0; }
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
    // One star of a dish's level.
    struct StarGroup {
        Ref<Object> Off, On;  // the star's frame, and its light
    };

    void BindStomach();
    void BindUpgrades();
    void RefreshUpgrade(CuisineDataBase* dish);
    void CookForTheFirstTime(CuisineDataBase& dish);
    // Lets the dish fly into the first empty slot, where it is eaten. Does nothing if no slot is empty.
    void Equip(CuisineDataBase* dish);
    void FadeUpgradeFx();

    Ref<Object> _cannotCook, _upgradeSection, _upgradeButton;
    std::array<Ref<Image>, Stomach2::kSlots> _stomachSlots;  // from left to right
    std::array<StarGroup, 7> _stars;
    std::vector<Ref<Object>> _upgradeButtonGroup, _upgradeDetailGroup;
    TextLocalizer _nextLevelDescription;
    Ref<Text> _upgradePrice;

    // --- What moves ---
    CuisineDataBase* _toEquip = nullptr;  // the dish that flies at the moment
    int _stomachIndex = 0;                // the slot to which it flies
    SeqAnimator _eatingAnimator, _vomitAnimator;
    std::array<Ref<Rect>, 2> _upgradeFxes;  // the upgrade effects of the first and the second chapter
    float _durationUpgradeFx = 0;           // seconds for which the upgrade effect still shows
    Vec3 _velFx;
};

}  // namespace pellorin
