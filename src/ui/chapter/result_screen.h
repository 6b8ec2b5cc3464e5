#pragma once

#include <vector>

#include "components/sliding_number.h"
#include "engine/presses.h"
#include "framework/lerpers.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/older_grid.h"

// The result screen at the end of a game. It slides in, counts up the player's statistics, and offers New
// Game+.
namespace redev::quastel {

// Counts up from 0 to a number. This takes the same time for small and large numbers. If the player presses
// any key, the final number appears at once.
class RedevFxSlidingNumberAdder : public Component {
public:
    int TargetNumber = 0;

    void Fields(FieldList& fields) override { fields.Add("TargetNumber", TargetNumber); }
    void OnEnable() override { Clear(); }
    void Update(float dt) override;
    void Clear() { Show(0); }
    void Finish() { Show(1); }
    bool IsDone() const { return _share >= 1 || TargetNumber == 0; }

private:
    void Show(float share);

    float _share = 0;  // fraction of the number that was already counted
};

// Runs the counters among its object's children, one after the other, while it is enabled.
class RedevFxSlidingNumberAdderPipline : public Component {
public:
    Ref<FxManager> FxCountering, Completed;  // the sound while a number rises, and the effect at the end

    void Fields(FieldList& fields) override;
    void OnEnable() override { Clear(); }
    void Start() override;
    void Update(float dt) override;
    void Clear();
    void Finish();  // shows all final numbers at once
    bool IsDone() const { return !_counters.empty() && _index == _counters.size(); }

private:
    std::vector<RedevFxSlidingNumberAdder*> _counters;
    size_t _index = 0;  // index of the present counter
};

class ResultUI : public Component {
public:
    Ref<redev::MasterLerper> MasterLerper;
    Ref<RedevFxSlidingNumberAdder> PlayTimeHour, PlayTimeMinutes, PlayTimeSeconds;
    Ref<RedevFxSlidingNumberAdder> TotalDamageOutput, DPSHighScore, TotalHurt, DeathCount;
    Ref<Text> Difficulty;
    Ref<Object> KiloOuput, KiloHurt;  // visible if the counter beside it counts in thousands

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();

private:
    static void over9000(float number, Object& kilo, RedevFxSlidingNumberAdder& counter);

    std::vector<TextLocalizer> _labels;
};

// Opens and closes the result screen, which slides in and out.
class ResultUIOpener : public FlowStep {
public:
    Ref<quastel::ResultUI> ResultUI;
    Ref<RedevFxSlidingNumberAdderPipline> Pipeline;
    Ref<FxManager> FxConfirm;

    static ResultUIOpener* Instance();  // null outside of a battle

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    bool Showing() const override { return _showing; }
    void SetShowing(bool showing) override { _showing = showing; }
    void Open();
    void Close();    // lets the result screen slide out
    bool ShowAll();  // shows everything at once; returns false if everything was already visible

private:
    bool _showing = false;
};

// Handles the keys on the result screen. The first press shows everything at once, the next one closes the
// screen. Quick presses are ignored, because the player can't have read the screen yet.
class ResultUINavigation : public UINavigationGrid {
public:
    static constexpr std::string_view NewGameConfirmText =
        "是否以新的存檔開啟 New Game+ ? 以敵人強化、領悟點加倍的模式重新挑戰遊戲";

    void Refresh() override {}
    void Close() override { Use(); }
    void Use() override;
    void NextPage() override {}
    void PrePage() override {}

private:
    static void Confirm();

    pellorin::Press _press;  // the last press of a key or the pointer
};

}  // namespace redev::quastel
