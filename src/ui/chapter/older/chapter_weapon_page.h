#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/input_state.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "ui/framework/scene_loader.h"
#include "ui/status_book/older/book_cells.h"

namespace pellorin {

// Returns the node that shows the details of the chosen weapon, on pages with all weapons. `kind` returns a
// text about the weapon's hand or kind, in the player's language.
UINode<void, WeaponData2Base> WholeWeaponDetail(std::string (*kind)(const WeaponData2Base& weapon));

// All weapons of the third chapter on one page, above the hero's two hands. The page is created from a
// template each time that it opens. WeaponData2Base::Selected is the chosen weapon.
class Chapter3WeaponUI {
public:
    static constexpr int kColumns = 7;

    explicit Chapter3WeaponUI(MainEngine& engine);

    void TryOpen() { _opens = true; }  // opens the page when its scenes are loaded
    void Update();                     // called in each frame, even while the page is closed
    void Hide();
    bool TryClose();  // closes the page if the player has pressed a key that does this

    void Refresh();  // shows the chosen weapon
    void RefreshAll();
    static std::span<WeaponData2Base* const> List();
    std::span<const Ref<Rect>> GridRects() const { return _gridRects; }
    std::span<const Ref<Rect>> LabelRects() const { return _labelRects; }
    std::span<const Ref<Rect>, 2> HandRects() const { return _handRects; }

    void Choose(WeaponData2Base* weapon);
    void ChooseHand(int hand);  // chooses the weapon in a hand; 0: main hand, 1: other hand
    void Craft();               // makes the chosen weapon if necessary, and puts it into the hand
    void Unequip();
    void ToChapter(int label);  // opens the page of another tab; the first two tabs open the older books

private:
    void Build(const Object& original);
    void InitializeKeys();
    Object* Part(std::string_view path) const { return _root->Find(path); }

    MainEngine& _engine;
    std::array<SceneLoader, 2> _scenes{SceneLoader("WeaponIcons"), SceneLoader("uiScene")};
    bool _opens = false;

    UINode<void, WeaponData2Base> _detailNode;
    Ref<Object> _root;  // the page, copied from the template; null while it is closed
    std::unique_ptr<UICell> _detail;
    std::unique_ptr<NodeCellGenerator> _grid;
    std::vector<TextLocalizer> _captions;
    std::vector<Ref<Rect>> _gridRects, _labelRects;
    std::array<Ref<Rect>, 2> _handRects;
    std::array<Ref<Image>, 2> _handIcons;
};

// Lets keys and controllers control Chapter3WeaponUI: the weapons, the tabs on the left, and the hands at the
// bottom.
class ChapterWeaponState : public UserInputState {
public:
    explicit ChapterWeaponState(Chapter3WeaponUI& page) : _display(page) {}
    // the keys Deny and Interact close the page
    void Update(float deltaTime, pellorin::MainEngine& engine) final;

protected:
    virtual void Navigate(pellorin::MainEngine& engine) = 0;

    Chapter3WeaponUI& _display;
};

class WeaponC3Navi : public ChapterWeaponState, public std::enable_shared_from_this<WeaponC3Navi> {
public:
    explicit WeaponC3Navi(Chapter3WeaponUI& page, int index = 0) : ChapterWeaponState(page), _index(index) {}
    void Enter(pellorin::MainEngine& engine) override;

protected:
    void Navigate(pellorin::MainEngine& engine) override;

private:
    int _index;
};

class WeaponLabelNavi : public ChapterWeaponState {
public:
    WeaponLabelNavi(Chapter3WeaponUI& page, std::shared_ptr<UserInputState> from)
        : ChapterWeaponState(page), _from(std::move(from)) {}
    void Enter(pellorin::MainEngine& engine) override;

protected:
    void Navigate(pellorin::MainEngine& engine) override;

private:
    const std::shared_ptr<UserInputState> _from;
    int _index = 0;
};

class WeaponOnHand : public ChapterWeaponState {
public:
    WeaponOnHand(Chapter3WeaponUI& page, std::shared_ptr<UserInputState> from)
        : ChapterWeaponState(page), _from(std::move(from)) {}

protected:
    void Navigate(pellorin::MainEngine& engine) override;

private:
    void Choose(int hand, pellorin::MainEngine& engine);

    const std::shared_ptr<UserInputState> _from;
};

}  // namespace pellorin
