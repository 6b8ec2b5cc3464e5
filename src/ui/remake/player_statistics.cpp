/*
 * Shows the player's statistics and difficulty as a part of the status page, and runs three
 * buttons that restart the story, lower the difficulty or reset the boss fights. PlayerMetaPage
 * fills the labels and, in Refresh, rebuilds Entrance.Rects, the list of buttons that can be
 * pressed. ButtonNavi takes the input, and turns its index in that list into a question and an
 * action. The list is shorter at difficulty 0, so Refresh, Question and Confirm must agree on what
 * an index means. A press opens a dialogue first, and the records change only after a yes.
 */
#include "ui/remake/player_statistics.h"

#include <fmt/format.h>

#include <algorithm>

#include "components/game/fx_pool.h"
#include "engine/dialogue_boxes.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "hero/hero_manager.h"
#include "progress/boss_records.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "scene/exits.h"
#include "ui/framework/navigation_cursor.h"
#include "weapons/energy.h"

namespace pellorin {
namespace {

constexpr std::string_view kWords = "CanvasPrefab/TextSans_12";
// The tint of a button that can't be pressed. It is also the test for it: `Refresh` leaves out a
// button whose label has exactly this colour.
constexpr Color kGrey{0.5f, 0.5f, 0.5f};

// The layers that show the player's statistics. Their order here doesn't matter: the constructor sorts them
// by height, and `RefreshFigures` fills them from top to bottom.
constexpr std::array<std::string_view, PlayerMetaPage::kFigures> kFigureLayers = {
    "092_DamageDealtText", "095_MaxDamage",     "096_MaxDps",  "097_GamePercentText", "093_DeathTime",
    "098_GamingTimeText",  "094_MaxDamageText", "091_MaxMana", "090_MaxHealthText",
};
// Painted layers that are shown as they are. They appear and disappear together with the labels,
// through `_toggles`.
constexpr std::string_view kParts[] = {
    "111_DifficultyIcon_Hard", "113_DifficultyIcon_Easy", "110_BossResetButton",  "112_DifficultyIcon_Normal",
    "107_StoryResetButton",    "089_HeroStatus",          "117_DifficultyButton", "058_ItemUIBG",
};

// Stops at 0, the easiest level: 2 becomes 1, but 0 stays 0.
void LowerDifficulty() {
    UserData::Current().difficulty2 = std::max(0, UserData::Current().difficulty2 - 1);
}

std::string RoundedText(float value) {
    return std::to_string(TruncateToInt(value));
}

}  // namespace

PlayerMetaPage::PlayerMetaPage(StatusUiRemake& ui, Object& root) : Entrance(ui, *this), _ui(ui) {
    auto layer = [&root](std::string_view name) -> Object& { return IgnoingNumberFind(&root, name); };
    const ColorMap colors = GetColorMap(StatusUiRemake::SceneLoaders[0]);
    // Each label made here also goes into `_toggles`, so that Show and Hide reach it without a
    // list of their own.
    auto label = [&](std::string_view name) -> Text& {
        Text& words = CreateTextLabel(colors, root, name, kWords);
        _toggles.emplace_back(words.Owner());
        return words;
    };
    // Both members refer to the same text: `Words` changes what it says, `Label` gives access to
    // its tint and rectangle.
    auto button = [&label](std::string_view name) {
        Text& words = label(name);
        return Button{TextLocalizer(words), words};
    };
    // The order matters: the index is the value of `difficulty2`, from 0 for easy to 2 for hard.
    _difficulties = {layer("113_DifficultyIcon_Easy"), layer("112_DifficultyIcon_Normal"),
                     layer("111_DifficultyIcon_Hard")};
    _difficultiText = TextLocalizer(label("114_DifficultyText"));
    _resetDiaSaveText = TextLocalizer(label("106_StoryResetSelectText"));
    _resetDiaSave = button("107_StoryResetText");
    _resetBossFight = button("109_BossResetButtonText");
    _decreaseDifficulty = button("116_DifficultyButtonText");
    _buttonHover = layer("105_StoryResetSelect").Get<Rect>();
    // The frame lies over the chosen button, and would otherwise catch the pointer's events in its
    // place.
    FxExtenstion::IgnoreMouse(_buttonHover->Owner());
    _buttonHover->Owner().SetActive(false);

    std::vector<Text*> figures;
    std::ranges::transform(kFigureLayers, std::back_inserter(figures),
                           [&label](std::string_view name) { return &label(name); });
    // A larger y is higher on the screen, so the descending order puts the top label first.
    std::ranges::sort(figures, std::greater(), [](const Text* text) { return text->Owner().Position().y; });
    for (Text* figure : figures) {
        _metasLocalized.emplace_back(*figure);
    }
    for (std::string_view part : kParts) {
        _toggles.emplace_back(layer(part));
    }
}

// Registers all three buttons, even one that is grey now, because the difficulty can change later.
// Whether a button can be pressed is decided by `Entrance.Rects` instead.
void PlayerMetaPage::AddNavs(std::vector<UiRemakeNav>& navs) {
    std::vector<Ref<Rect>> all;
    for (const Button* button : {&_resetDiaSave, &_decreaseDifficulty, &_resetBossFight}) {
        all.emplace_back(button->Label->Owner().Get<Rect>());
    }
    navs.push_back({all, _ui.Share(Entrance)});
}

void PlayerMetaPage::Show() {
    // Must come before Refresh: this turns on the icons of all three difficulties, and
    // RefreshDifficulty then leaves only the current one visible.
    Toggle(_toggles, true);
    Refresh();
}

void PlayerMetaPage::Hide() {
    Toggle(_toggles, false);
}

// Hands the input from the status page to the three buttons. ButtonNavi::Back leads the other way.
void PlayerMetaPage::Confirm(MainEngine& engine) {
    engine.SetNextInputState(_ui.Share(Entrance));
}

// Brings the whole page up to date. It runs whenever the page is shown and whenever the buttons
// receive the input, so it must be repeatable.
void PlayerMetaPage::Refresh() {
    RefreshFigures();
    // Sets the tint that the loop below checks, so it can't move behind that loop.
    RefreshDifficulty();
    ShowQuestion(ResetStoryWords, true);
    _resetDiaSave.Words.SetOriginText("重置對話存檔");
    _decreaseDifficulty.Words.SetOriginText("降低難度");
    _resetBossFight.Words.SetOriginText("重置 Boss 戰");
    // Without this, each refresh would append the same rectangles again. At difficulty 0 the list
    // is story, boss; above 0 it is story, difficulty, boss.
    Entrance.Rects.clear();
    for (Button* button : {&_resetDiaSave, &_decreaseDifficulty, &_resetBossFight}) {
        button->Words.SetAutoSize(true);
        if (button->Label->Tint != kGrey) {
            Entrance.Rects.emplace_back(button->Label->Owner().Get<Rect>());
        }
    }
}

// The question is pale while the buttons don't have the input. Only the opacity changes, the
// colour of the label is kept.
void PlayerMetaPage::ShowQuestion(std::string_view question, bool isPale) {
    constexpr float kPaleOpacity = 0.65f;
    _resetDiaSaveText.SetOriginText(question);
    _resetDiaSaveText.SetAutoSize(true);
    _resetDiaSaveText.SetColor(_resetDiaSaveText.GetColor().WithAlpha(isPale ? kPaleOpacity : 1));
}

// Writes the figures in a fixed order into the labels, which are sorted from top to bottom. Eight
// calls of `show` and the last line use up nine labels, as many as `kFigureLayers` names. A new
// figure needs both a layer and a call at the matching height, or the figures below it move to the
// wrong labels.
void PlayerMetaPage::RefreshFigures() {
    const UserData& record = UserData::Current();
    const auto seconds = TruncateToInt(record.PlayTimeInSeconds);
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    auto figure = _metasLocalized.begin();
    auto show = [&figure](std::string_view format, std::initializer_list<std::string> values) {
        figure->SetTextFormated(format, values);
        figure->SetAutoSize(true);
        ++figure;
    };
    // Hours aren't limited to a day, and no zeros are added: 3725 seconds give 1:2:5.
    show("遊戲時間： {0}:{1}:{2}",
         {std::to_string(seconds / 3600), std::to_string(seconds / 60 % 60), std::to_string(seconds % 60)});
    // There may be no hero at the moment; the maximum health is then shown as 0.
    show("最大生命： {0}", {RoundedText(hero ? hero->Health().max : 0)});
    show("最大魔力： {0}", {std::to_string(Mana::Instance().Max())});
    show("承受傷害： {0}", {RoundedText(record.TotoalHurt)});
    show("死亡次數： {0}", {std::to_string(record.DeathCount)});
    show("總輸出傷害： {0}", {RoundedText(record.TotoalDamageOuput)});
    show("最大瞬間傷害： {0}", {RoundedText(record.MaxDamageRecord)});
    show("最大每秒輸出： {0}", {RoundedText(record.DPSRecord)});
    figure->SetRawText(UserStatus::Current().NewGamePlus ? "NEW GAME+" : "");
}

void PlayerMetaPage::RefreshDifficulty() {
    const int difficulty = UserData::Current().difficulty2;
    // Exactly one icon stays visible for a difficulty from 0 to 2.
    for (int i = 0; i < CountOf(_difficulties); ++i) {
        _difficulties[i]->SetActive(i == difficulty);
    }
    // The name is translated separately, because it is inserted into a sentence that is itself
    // looked up with its placeholder.
    _difficultiText.SetTextFormated("難度：{0}", {Translate(UserData::Current().DifficultyName())});
    _difficultiText.SetAutoSize(true);
    // The button for the boss fights is never made grey here, so its tint serves as the normal
    // colour when the difficulty is above 0.
    _decreaseDifficulty.Label->Tint = difficulty == 0 ? kGrey : _resetBossFight.Label->Tint;
}

// --- ButtonNavi ---

Ref<Rect> ButtonNavi::HoverFrame() const {
    return _page.ButtonHover();
}

std::shared_ptr<UserInputState> ButtonNavi::Back() const {
    return _ui.Share(_ui.Entrance);
}

void ButtonNavi::Enter(pellorin::MainEngine& engine) {
    _page.Refresh();  // some buttons may have appeared or disappeared
    UiNavigator::Enter(engine);
}

void ButtonNavi::Exit() {
    UiNavigator::Exit();
    if (HoverFrame()) {  // null if the page was unloaded together with its stage
        _page.ShowQuestion(Question(), true);
    }
}

// The up key leaves the buttons and returns the input to the entrances of the status page.
bool ButtonNavi::IsExitingUpdate(pellorin::MainEngine& engine) {
    const bool leaves = engine.Input->Up.IsDown();
    if (leaves) {
        engine.SetNextInputState(Back());
    }
    return leaves;
}

void ButtonNavi::Update(float deltaTime, pellorin::MainEngine& engine) {
    // Repeated in each frame, so that the question follows the chosen button.
    _page.ShowQuestion(Question());
    UiNavigator::Update(deltaTime, engine);
}

// Returns the question of the chosen button. At the lowest difficulty there is no button to lower it, so
// index 1 is the button that resets the boss fights.
std::string_view ButtonNavi::Question() const {
    if (_index < 0) {
        return "";  // the pointer is on a button that can't be pressed
    }
    return _index == 0                                          ? PlayerMetaPage::ResetStoryWords
           : _index == 1 && UserData::Current().difficulty2 > 0 ? "確定下降難易度？此操作無法反悔"
                                                                : "重置頭目戰，以重複挑戰？";
}

void ButtonNavi::Confirm(pellorin::MainEngine& engine, int index) {
    // Ask takes its text from Question, which reads `_index`. Without this line the dialogue could
    // ask about another button than the one pressed.
    _index = index;  // a finger presses a button without pointing at it first
    if (index == 0) {
        Ask(engine, [this](DiaBox& box) { DeletingDiaRecords(*box.Engine); });
    } else if (index == 1 && UserData::Current().difficulty2 > 0) {
        // The buttons' Enter refreshes the page afterwards, which shows the new level and drops
        // this button once 0 is reached.
        Ask(engine, [](DiaBox&) { LowerDifficulty(); });
    } else if (index == 1 || index == 2) {
        // Index 2 above difficulty 0, or index 1 at difficulty 0, where the list has only two
        // buttons.
        Ask(engine, [](DiaBox& box) {
            DeleteBossRecords();
            box.Engine->Ui->PopMessage("設定成功");
        });
    }
}

// Asks the player to confirm the chosen button. After a yes, `confirm` is called. In both cases the buttons
// get the input back, unless `confirm` opens another page.
void ButtonNavi::Ask(pellorin::MainEngine& engine, std::function<void(DiaBox&)> confirm) {
    auto back = _ui.Share(*this);
    engine.Ui->Dialogue(Translate(Question()),
                        {.Confirm =
                             [back, confirm = std::move(confirm)](DiaBox& box) {
                                 // Comes before `confirm`, so that a state chosen by `confirm`
                                 // replaces this one and not the reverse.
                                 box.Engine->SetNextInputState(back);
                                 confirm(box);
                             },
                         .Deny = [back](DiaBox& box) { box.Engine->SetNextInputState(back); }});
}

// Deletes the records of what the player has already seen, so that the story starts again. The player's
// belongings and the position in the game stay.
void ButtonNavi::DeletingDiaRecords(pellorin::MainEngine& engine) {
    UserData& record = UserData::Current();
    // Starts from default values and copies back what should survive. A field of UserData that
    // isn't copied below is reset, so a new one that must be kept has to be added here.
    UserData fresh;
    for (float UserData::* figure :
         {&UserData::PlayTimeInSeconds, &UserData::TotoalDamageOuput, &UserData::TotoalHurt,
          &UserData::DPSRecord, &UserData::MaxDamageRecord}) {
        fresh.*figure = record.*figure;
    }
    for (int UserData::* number : {&UserData::Exp, &UserData::DeathCount, &UserData::difficulty2}) {
        fresh.*number = record.*number;
    }
    fresh.SceneName = record.SceneName;
    fresh.SavePointName = record.SavePointName;
    fresh.SetTrigger(UserData::StoryAgain);
    record = fresh;
    UserStatus::Current().Talked.Clear();
    UserStatus::Current().SaveToFile();
    _ui.Close(engine);  // must come before PopMessage, because closing the page hides all messages
    engine.Ui->PopMessage("設定完成，重新啟動…");
    // Static, so that the exit still exists after this function has returned. The next restart
    // replaces it.
    static std::unique_ptr<ExitTo> again;
    // The target is the scene that is already active, so the player stays in the same stage.
    again = std::make_unique<ExitTo>(ActiveScene().Name(), "");
    again->Execute();
}

}  // namespace pellorin
