// Scenes that open a menu or ask a question, as the battle does.

#include "content/pages/menus.h"
#include "engine/dialogue_boxes.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/joystick_detection.h"
#include "engine/main_engine.h"
#include "engine/navigation_states.h"
#include "engine/options_menu.h"
#include "engine/ui.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "localization/translation_files.h"
#include "progress/title/new_game_plus.h"
#include "state.h"

namespace {

using pellorin::MainEngine;

// Gives the input to an open grid if otherwise the hero would get it.
class GridWatch : public host::Component {
public:
    // Three conditions must hold: a grid is current, no change of state has been requested yet,
    // and the hero has the input. A change that something else has already requested is therefore
    // never overwritten, and a question that holds the input keeps it.
    void Update(float) override {
        MainEngine& engine = *MainEngine::Instance();
        if (redev::quastel::UINavigatorInput::Instance().Current() && !engine.NextInputState() &&
            engine.CurrentState() == engine.HeroControlState) {
            engine.SetNextInputState(std::make_shared<pellorin::UINavi>());
        }
    }
};

// Each answer appends a word and a space, so the text also shows the order: confirming both
// questions of Asker gives "yes end ".
std::string answers;  // the player's answers since the scene began

std::string Words(const char* source) {
    return pellorin::Translate(source);
}

// Asks a question whose answer "yes" asks a second one.
class Asker : public host::Component {
public:
    // The second question is opened from inside the first one's Confirm, and the input isn't
    // handed back in between. Denying the first question goes straight to End and leaves just "end
    // ".
    void Start() override {
        MainEngine::Instance()->Ui->Dialogue(Words("準備開始製作傳奇料理了嗎？"),
                                             {.Confirm =
                                                  [](pellorin::DiaBox& box) {
                                                      answers += "yes ";
                                                      box.Engine->Ui->Dialogue(Words("屈服於普粹的意志？"),
                                                                               {.Confirm = End, .Deny = End});
                                                  },
                                              .Deny = End});
    }
    // Both answers to the second question lead here, so the text can't tell them apart. This is
    // the step that requests the hero's state again.
    static void End(pellorin::DiaBox& box) {
        answers += "end ";
        box.Engine->SetNextInputState(box.Engine->HeroControlState);
    }
};

class GridAsker : public host::Component {
public:
    // The shared box gets its widgets before the first Ask, since Show is static and is told
    // nothing about them.
    void Start() override {
        pellorin::ConfirmingDiaBox::Instance().Init(
            content::AddQuestion(host::CreateCanvas("Battle", 10).Owner()));
        // The second question hangs on the first one's confirmation, so "both " needs two
        // confirmations. A first one alone leaves no trace, and a cancel at either question adds
        // "no ".
        Ask("準備開始製作傳奇料理了嗎？", [] { Ask("屈服於普粹的意志？", [] { answers += "both "; }); });
    }
    // Static, so that the callbacks can call it without capturing the component.
    static void Ask(const char* question, std::function<void()> confirm) {
        pellorin::ConfirmingDiaBox::Show(Words(question),
                                         {.Confirm = std::move(confirm), .Cancel = [] { answers += "no "; }});
    }
};

class Teller : public host::Component {
public:
    // Only Confirm is given a callback, so the text can only gain "so be it ".
    void Start() override {
        pellorin::ConfirmingDiaBox::Instance().Init(
            content::AddQuestion(host::CreateCanvas("Battle", 10).Owner()));
        pellorin::ConfirmingDiaBox::ShowConfirmOnly(Words("屈服於普粹的意志？"),
                                                    {.Confirm = [] { answers += "so be it "; }});
    }
};

class PauseAsker : public host::Component {
public:
    // Fills the shared box but asks nothing itself: it only requests the pause state. Nothing in
    // this scene writes to the answers, so they stay empty.
    void Start() override {
        pellorin::ConfirmingDiaBox::Instance().Init(
            content::AddQuestion(host::CreateCanvas("Battle", 10).Owner()));
        pellorin::MainEngine::Instance()->SetNextInputState(std::make_shared<pellorin::PauseGame>());
    }
};

// T is made without arguments, so it must be a component that can be built that way.
template <class T>
void AddScene(std::string_view name) {
    host::RegisterScene(name, [](std::string_view) {
        // Cleared when the scene is built, not when it is registered, so that answers from an
        // earlier scene don't show up in this one.
        answers.clear();
        host::CreateObject("Main Camera").Add<host::Camera>();
        host::CreateObject("Watch").Add<GridWatch>();
        host::CreateObject("Opener").Add<T>();
    });
}

class MenuOpener : public host::Component {
public:
    // Instance is dereferenced here, so the options menu must exist by the time this object
    // starts.
    void Start() override { pellorin::NavQueue::Push(*pellorin::SystemOptionsUiMainNav::Instance); }
};

// Asks for the controller's make, as the title does when one is plugged in.
class PadAsker : public host::Component {
public:
    void Start() override {
        MainEngine::Instance()->SetNextInputState(MainEngine::Instance()->Ui->JoystickDetective);
    }
};

// Offers to begin anew, as the result screen does.
class Finisher : public host::Component {
public:
    void Start() override {
        // The answers go to the callbacks of ConfirmToNewGamePlus, so they don't appear in the
        // text of answers.
        MainEngine::Instance()->Ui->Dialogue(
            Words("是否以新的存檔開啟 New Game+ ? 以敵人強化、領悟點加倍的模式重新挑戰遊戲"),
            pellorin::ConfirmToNewGamePlus::Callback());
    }
};

const player::BeforeGame kScenes([] {
    AddScene<Finisher>("Finished");
    AddScene<MenuOpener>("Options");
    AddScene<Asker>("Question");
    AddScene<GridAsker>("GridQuestion");
    AddScene<Teller>("OneAnswer");
    AddScene<PauseAsker>("PauseQuestion");
    AddScene<redev::TranslationWindow>("TranslationFiles");
    AddScene<PadAsker>("Controller");
});

// The number of texts that have changed since a script first asked for this.
const player::StateSection kTerms("terms_changed", [] {
    const auto& texts = redev::LocalizationManager::Instance->TheDictionary();
    // A copy, not a reference, made once per process at the first call. That call compares the
    // texts with themselves and gives 0, so a script has to ask once before it changes anything.
    static const auto first = texts;
    return host::Json(static_cast<int>(std::ranges::count_if(texts, [](const auto& term) {
        const auto before = first.find(term.first);
        // A term that wasn't there at first counts as changed, and testing for it first keeps the
        // end iterator from being dereferenced. Terms that have vanished aren't counted: two
        // altered, one added and one removed give 3.
        return before == first.end() || before->second.Texts != term.second.Texts;
    })));
});
const player::StateSection kAnswers("answers", [] { return host::Json(answers); });

}  // namespace
