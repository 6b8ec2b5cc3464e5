#pragma once

#include "monsters/monster_actions.h"

// Attacks with a fixed duration: several clips play one after the other, while a list of steps runs at the
// same time. Each step lasts a fixed time.
namespace pellorin {

class BulletEmitter2;

// A step of an attack with a fixed duration. Each monster has its own copy.
class TimelineNode {
public:
    float Duration;                  // seconds
    Ref<pellorin::Monster> Monster;  // null in the tables; set in each monster's own copy of the step

    explicit TimelineNode(float duration) : Duration(duration) {}
    virtual ~TimelineNode() = default;
    virtual std::shared_ptr<TimelineNode> Copy() const = 0;
    virtual void Init() {}  // called once, before the first attack
    virtual void Enter() = 0;
    virtual void UpdateWith(float dt) = 0;  // also called in the frame in which the step begins
    virtual void Exit() {}
    virtual void CutOff() {}  // called for all steps of the attack when it is interrupted
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// The data of an attack with a fixed duration.
class TimelineAction : public ActionData2 {
public:
    std::vector<std::string> AnimationClipNames;
    std::vector<std::shared_ptr<TimelineNode>> Timeline;
    std::string EnterSfx;

    TimelineAction(std::vector<std::string> clips, std::vector<std::shared_ptr<TimelineNode>> timeline)
        : AnimationClipNames(std::move(clips)), Timeline(std::move(timeline)) {
        AnimationClipName = AnimationClipNames.front();
    }
    std::shared_ptr<CustomeAction2> GetRuntimeActions(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

// Carries out a `TimelineAction` for one monster. The attack ends after the last step of the timeline. If the
// clips are shorter, the last one continues until then.
class CustomeAction2Timeline : public CustomeAction2 {
public:
    CustomeAction2Timeline(Monster& monster, TimelineAction& data);

    bool IsDone() override { return _time >= _timelineEnd; }
    void Execute() override;
    void ActiveUpdateWith(float dt) override;
    void Removed() override;
    void Abort() override;

private:
    void PlayNextClip();
    void EnterNode();

    const std::string& _enterSfx;
    std::vector<const Clip*> _clips;
    std::vector<std::shared_ptr<TimelineNode>> _timeline;
    size_t _index = 0, _timelineNodeIndex = 0;  // indices of the next clip and of the present step
    float _time = 0, _timelineEnd = 0;          // seconds since the attack began, and its duration
    float _threshold = 0;                       // time in seconds at which the present step ends
    bool _inited = false;
};

// A step in which all emitters shoot from the same part of the monster. Without emitters the step is a pause.
class TimelineNode3 : public TimelineNode {
public:
    std::string GunPoint;  // path of the part where the bullets start, relative to the animated object
    std::vector<std::shared_ptr<BulletEmitter2>> BulletEmitters;

    TimelineNode3(float duration, std::string gunPoint = "",
                  std::vector<std::shared_ptr<BulletEmitter2>> emitters = {})
        : TimelineNode(duration), GunPoint(std::move(gunPoint)), BulletEmitters(std::move(emitters)) {}
    std::shared_ptr<TimelineNode> Copy() const override { return std::make_shared<TimelineNode3>(*this); }
    void Init() override;
    void Enter() override;
    void UpdateWith(float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    Ref<Object> _gunPointTransform;
};

}  // namespace pellorin
