#pragma once

#include <array>
#include <functional>
#include <memory>
#include <vector>

#include "ui/remake/navigation.h"
#include "ui/remake/status_hub.h"

namespace pellorin {

class DiaBox;
class PlayerMetaPage;

// The input state for the buttons below the player's statistics. Each button resets a part of the game.
class ButtonNavi : public UiNavigator {
public:
    ButtonNavi(StatusUiRemake& ui, PlayerMetaPage& page) : _ui(ui), _page(page) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Exit() override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;

protected:
    int Width() const override { return 3; }
    Ref<Rect> HoverFrame() const override;
    std::shared_ptr<UserInputState> Back() const override;
    bool IsExitingUpdate(pellorin::MainEngine& engine) override;
    void Confirm(pellorin::MainEngine& engine, int index) override;

private:
    // Returns the question that the chosen button asks before it does anything, as untranslated text.
    std::string_view Question() const;
    void Ask(pellorin::MainEngine& engine, std::function<void(DiaBox&)> confirm);
    void DeletingDiaRecords(pellorin::MainEngine& engine);

    StatusUiRemake& _ui;
    PlayerMetaPage& _page;
};

// The page with the player's statistics and the difficulty.
class PlayerMetaPage : public StatusUiSubPage {
public:
    static constexpr size_t kFigures = 9;
    static constexpr std::string_view ResetStoryWords = "想要回去重新觀看先前的故事橋段嗎？點此重製對話存檔";

    PlayerMetaPage(StatusUiRemake& ui, Object& root);

    void Show() override;
    // Shows the question above the buttons. `isPale` is true while the player isn't choosing a button.
    void ShowQuestion(std::string_view question, bool isPale = false);
    void Hide() override;
    void Confirm(MainEngine& engine) override;
    void Refresh();

    void AddNavs(std::vector<UiRemakeNav>& navs);
    Ref<Rect> ButtonHover() const { return _buttonHover; }
    ButtonNavi Entrance;

private:
    struct Button {
        TextLocalizer Words;
        Ref<Text> Label;
    };
    void RefreshFigures();
    void RefreshDifficulty();

    StatusUiRemake& _ui;
    Ref<Rect> _buttonHover;
    std::array<Ref<Object>, 3> _difficulties;  // the images for the difficulty, from easy to hard
    TextLocalizer _difficultiText, _resetDiaSaveText;
    std::vector<TextLocalizer> _metasLocalized;  // the labels of the statistics, from top to bottom
    Button _resetDiaSave, _decreaseDifficulty, _resetBossFight;
    std::vector<Ref<Object>> _toggles;
};

}  // namespace pellorin
