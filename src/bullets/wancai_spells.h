#pragma once

#include "monsters/event_delegate.h"
#include "monsters/monster_actions.h"

// Attacks of the newer WanCai that fill the air with bullets. His clips call some of them by name. The others
// are components on parts of him that the clips switch on.
namespace pellorin {

// An action of WanCai that only plays a clip.
class WanCaiMove : public CustomeAction {
public:
    std::shared_ptr<CustomeAction> Copy() const override { return std::make_shared<WanCaiMove>(*this); }
};

class WanCaiParts : public MonsterEventDelegate {
public:
    std::shared_ptr<MonsterEventDelegate> Copy() const override {
        return std::make_shared<WanCaiParts>(*this);
    }
    void Initialize(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

}  // namespace pellorin
