#pragma once

#include <memory>
#include <string>
#include <vector>

#include "dialogue/sure_talk.h"
#include "host/scene/object.h"
#include "monsters/monster.h"

namespace pellorin {
class LinnerShoot2;
}

// The sections of the escort: the car drives, or people talk. The stage owns all sections and updates the
// present one.
namespace pellorin::Stage_Chpt02_mountain_C04 {

class _Chpt02_mountain_C04;

class Section {
public:
    _Chpt02_mountain_C04* Scene = nullptr;
    std::string StateName;  // state of the car's animator; empty while people talk
    float CameraClampRightOffset = 0, ChasingCooldownOffset = 0;

    virtual ~Section() = default;
    virtual bool IsFinished() = 0;
    virtual void Exit() = 0;
    virtual void Enter() = 0;
    virtual void Update(float /*dt*/) {}
    virtual void Destroy() {}   // called when the stage ends
    virtual void Rollbacked();  // called when the section starts again after a defeat
};

// A section in which the car drives until its clip ends.
class PlayAnimation : public Section {
public:
    explicit PlayAnimation(std::string state) { StateName = std::move(state); }
    bool IsFinished() override;
    void Exit() override {}
    void Enter() override;
    void Update(float dt) override;

private:
    float _carX = 0;  // the car's position in the last frame
    bool _rides = false;
};

// A section in which the car drives, with other music. The gun on the car's roof is active.
class PlayAnimationDash : public PlayAnimation {
public:
    std::string ReplaceBGM;
    PlayAnimationDash(std::string state, std::string music)
        : PlayAnimation(std::move(state)), ReplaceBGM(std::move(music)) {}
    void Enter() override;
    void Rollbacked() override;
};

// Monsters that appear behind the hero again each time they were beaten.
class CameraFollowerMonsterPool {
public:
    std::vector<std::shared_ptr<Monster>> chasingMonsters;
    Vec2 SpawningPoint;

    void SpawnAll();
    void AddChasingMonster();

private:
    size_t chsingMonsterIndex = 0;
};

// The last drive. Nothing can stop the car any more, but the hero dies if he falls behind.
class PlayAnimationHighSpeed : public PlayAnimation {
public:
    std::string Bgm;
    std::unique_ptr<pellorin::Stage_Chpt02_mountain_C04::CameraFollowerMonsterPool> CameraFollowerMonsterPool;
    // The attack of the monsters behind the car. Its bullets move together with the car.
    std::shared_ptr<pellorin::LinnerShoot2> LinnerShoot2;

    PlayAnimationHighSpeed(std::string state, std::string music);
    void Enter() override;
    void Update(float dt) override;
    void Destroy() override;
    void Rollbacked() override;

private:
    void HurtAtEdges(float dt);
    void CarryHero();
    void MoveBullets(float dt);

    float spawningCounter = 0, time = 0;  // seconds until the next monster, and since the section's start
    Vec2 lastPos;
    bool _hasLastPos = false;
    Ref<Object> stickTo;   // the roof of the car; null until the hero has stood on it
    float _lastRoofX = 0;  // the position of the roof in the last frame
};

// The car waits, and people talk after some time.
class SectionTalk : public Section, public quastel::ITalkingCallback {
public:
    const Dialogues2* Dialogue;
    float Counter = 0;  // seconds until the talk begins

    explicit SectionTalk(std::string_view dialogue);
    bool IsFinished() override { return endOfDialogue; }
    void Exit() override;
    void Enter() override;
    void Update(float dt) override;
    void EndOfDialogue() override;

private:
    quastel::RetryingTalk _talk;
    bool endOfDialogue = false;
};

// The talk after the car has arrived.
class TalkEnd : public SectionTalk {
public:
    using SectionTalk::SectionTalk;
    void Enter() override;
    void EndOfDialogue() override;

private:
    Ref<Object> _lower;  // the camera's target during the talk, because the speaker stands below the roof
};

// Returns all nine sections in their order.
std::vector<std::unique_ptr<Section>> MakeSections();

}  // namespace pellorin::Stage_Chpt02_mountain_C04
