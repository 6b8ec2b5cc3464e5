// Small scenes that only scripts visit, to see reusable components at work.

#include "components/ropes.h"
#include "components/script_actions.h"
#include "content/paper/figure.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "state.h"

namespace {

using host::CreateObject;
using host::Json;
using host::KeyCode;
using host::Object;
using host::Ref;
using host::Vec2;

// Both scenes below start from nothing, so each builder calls this for a camera of its own.
void AddCamera() {
    auto& camera = CreateObject("Main Camera").Add<host::Camera>();
    camera.Background = host::Color::Hex(0xf3e0a8);
}

// --- "Chain": a crab on a chain. Held D carries it to the right, X puts the chain away. ---

class ChainOwner : public host::Component {
public:
    // Shared with BuildChain, which puts the lantern at the hook and the crab at its start, so the
    // chain's ends match what is seen.
    static constexpr Vec2 kHook{-1.5f, 1.8f}, kCrab{1.5f, 1};
    static constexpr float kSpeed = 4;  // units a second

    redev::RopeSimple Chain;
    // Set by BuildChain after the component is added; Update relies on it.
    Ref<Object> Crab;

    // The chain needs its link prefab before Initialize. The nodes are then gathered at the hook,
    // and Update sets both ends from there on.
    void Start() override {
        Object& link = host::CreateTemplate("Link");
        link.Add<host::Sprite>().Show("weapon/chain_link");
        Chain.NodeBridgePrefab = link;
        Chain.Initialize();
        Chain.SetAllPosition(kHook);
        Chain.NodesCount = 14;
    }
    void Update(float dt) override {
        if (host::KeyHeld(KeyCode::D)) {
            // Scaled by the frame's time, so the speed doesn't depend on the frame rate: D held
            // for one second takes the crab from x = 1.5 to 5.5.
            Crab->SetPosition(Crab->Position() + host::Vec3{kSpeed * dt, 0, 0});
        }
        // Latches: one press of X is enough, and nothing sets it back. From then on the chain is
        // hidden and no longer updated, though the crab can still move.
        _away = _away || host::KeyDown(KeyCode::X);
        if (_away) {
            Chain.Hide();
            return;
        }
        Chain.Head = kHook;
        Chain.Tail = Crab->Position().XY();
        Chain.Update();
    }
    void OnDestroy() override { Chain.Destroy(); }

private:
    bool _away = false;
};

void BuildChain() {
    AddCamera();
    content::PlaceProp("prop/lantern", ChainOwner::kHook, 1);
    auto& owner = CreateObject("Owner").Add<ChainOwner>();
    owner.Crab = content::PlaceProp("monster/cooker_body", ChainOwner::kCrab, 1);
}

// Gives an empty value in scenes without a ChainOwner. Otherwise it reports the place of the
// middle node, which is index 7 of 14, and how many links have a visible sprite.
const player::StateSection kChain("chain", [] {
    const auto* owner = host::FindFirst<ChainOwner>();
    if (!owner) {
        return Json();
    }
    Vec2 middle = owner->Chain.GetNodePosition(owner->Chain.Nodes() / 2);
    int seen = 0;
    for (const Ref<Object>& link : owner->Chain.NodesTransform()) {
        seen += link->Get<host::Sprite>()->IsVisible();
    }
    Json chain;
    chain.Add("x", middle.x);
    chain.Add("y", middle.y);
    chain.Add("seen", seen);
    return chain;
});

// --- "Script": "when enabled: A, wait 2 s, B". O switches the scripted object off and on again. ---

void BuildScript() {
    AddCamera();
    Object& a = content::PlaceProp("dish/claw_rice", {-1, 0});
    Object& b = content::PlaceProp("dish/pudding", {1, 0});
    a.SetName("A");
    b.SetName("B");
    // Both dishes start switched off, so that one appearing proves that its action has run.
    a.SetActive(false);
    b.SetActive(false);

    Object& scripted = CreateObject("Scripted");
    // The components are added in the order of the script: the wait stands between the two
    // actions, which puts B 2 seconds after A.
    scripted.Add<redev::RedevHVSConditionEnable>();
    scripted.Add<redev::RedevHVSActionActivateOn>()._target = a;
    scripted.Add<redev::RedevHVSYieldSeconds>().seconds = 2;
    scripted.Add<redev::RedevHVSActionActivateOn>()._target = b;

    // The switch is an object of its own, because it has to go on listening for O while the
    // scripted object is off.
    Object& toggle = CreateObject("Switch");
    toggle.Add<redev::RedevHVSConditionInputDown>().keyCode = KeyCode::O;
    toggle.Add<redev::RedevHVSActionActivateToggle>().target = scripted;
}

const player::StateSection kShown("shown", [] {
    Json shown = Json::List();
    for (const char* name : {"A", "B"}) {
        if (host::Find(name)) {
            shown.Append(name);
        }
    }
    return shown;
});

// The builders take no argument, so small lambdas drop the one that a scene is given.
const player::BeforeGame kScenes([] {
    host::RegisterScene("Chain", [](std::string_view) { BuildChain(); });
    host::RegisterScene("Script", [](std::string_view) { BuildScript(); });
});

}  // namespace
