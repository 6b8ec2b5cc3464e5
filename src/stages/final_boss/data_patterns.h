#pragma once

#include <memory>
#include <vector>

#include "framework/names.h"
#include "stages/final_boss/actions.h"

// Actions and spell cards that consist only of the patterns in the boss's settings, and have no code of their
// own.
namespace pellorin::final_boss {

class PutridActionFromData : public PutridAction {
public:
    explicit PutridActionFromData(const Data::Action& record) : _data(record) {}
    ~PutridActionFromData() override;

    BulletList Bullets() override;
    void Init(int listNumber, SceneDataFinalStage& stage) override;
    void Enter(SceneDataFinalStage& stage) override;
    bool IsDone(float dt, SceneDataFinalStage& stage) override;
    void Update(float dt, SceneDataFinalStage& stage) override;
    void Destroy() override;
    void AddNeeds(StageNeeds& needs) const override;

private:
    class Hit;

    void ShowHand(SceneDataFinalStage& stage);

    const Data::Action& _data;
    std::vector<std::unique_ptr<Pattern>> _parts;
    Ref<Object> _callback;  // active when the boss's hand has reached the hero's bag; then the bag opens
    std::shared_ptr<Hit> _hit;
    float _duration = 0;  // how many more seconds the action lasts
};

class PutridSpellCardFromData : public PutridSpellCard {
public:
    explicit PutridSpellCardFromData(const Data::Spell& record) : _data(record) {}

    void Update(float dt, SceneDataFinalStage& stage) override;
    void Clear() override;
    void AddNeeds(StageNeeds& needs) const override;

private:
    const Data::Spell& _data;
    std::vector<std::unique_ptr<Pattern>> _parts;  // created in the first update
    bool _made = false;
};

}  // namespace pellorin::final_boss
