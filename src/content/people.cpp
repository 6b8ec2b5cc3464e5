/*
 * Turns the portrait names in the dialogue tables into pictures and figures. LookOf is the one
 * lookup for this: conversation scenes, the figures of a talker and the emotions in speech bubbles
 * all go through it, so a changed row in kLooks reaches all three. A conversation scene is built
 * from the key in its own name, a talker gets one prop for each different figure in his
 * conversation, and the people of the bubbles are gathered once from the whole table and then
 * kept.
 */
#include "content/people.h"

#include <algorithm>
#include <vector>

#include "content/figure.h"
#include "dialogue/dialogues2.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "tables/dialogues/dialogues_list.h"

namespace content {
namespace {

constexpr std::string_view kScenes = "dialogues_";

// How people look, by the names of portraits in the story's table. The row that tells most of a name counts:
// later ones are exceptions to earlier ones.
struct Look {
    // Compared with the start of the name, case included. An empty text fits every name.
    std::string_view PortraitBegins;
    const char* Portrait;  // none shows nobody
    // Null for somebody who has a portrait but for whom FiguresOf lists nobody.
    const char* Figure;
};
// The first row must stay first and keep its empty beginning: LookOf falls back on it, and
// FiguresOf takes its figure when a conversation yields none. The order of the other rows doesn't
// decide, length does: Grill_Mask stands before the shorter Grill_ and still wins.
constexpr Look kLooks[] = {
    {"", nullptr, "prop/notice"},
    {"Simmer", "npc/talk/simmer_smile", "npc/simmer"},
    {"SimmerDialogue_Laugh", "npc/talk/simmer_laugh", "npc/simmer"},
    {"SimmerDialogue_HappyShout", "npc/talk/simmer_laugh", "npc/simmer"},
    {"SimmerDialogue_Excited", "npc/talk/simmer_laugh", "npc/simmer"},
    {"SimmerDialogue_Panic", "npc/talk/simmer_panic", "npc/simmer"},
    {"SimmerDia_Suprise", "npc/talk/simmer_panic", "npc/simmer"},
    {"SimmerDia_SupriseHappy", "npc/talk/simmer_laugh", "npc/simmer"},
    {"SimmerDia_NervousFunny", "npc/talk/simmer_panic", "npc/simmer"},
    {"SimmerDialogue_Serious", "npc/talk/simmer_serious", "npc/simmer"},
    {"SimmerDia_LongFace", "npc/talk/simmer_serious", "npc/simmer"},
    {"SimmerDialogue_despise", "npc/talk/simmer_doubt", "npc/simmer"},
    {"SimmerDialogue_doubt", "npc/talk/simmer_doubt", "npc/simmer"},
    {"SimmerDia_Cringe", "npc/talk/simmer_doubt", "npc/simmer"},
    {"SimmerDia_Sad", "npc/talk/simmer_sad", "npc/simmer"},
    {"SimmerDialogue_SharePast", "npc/talk/simmer_sad", "npc/simmer"},
    {"SimmerDia_confidence", "npc/talk/simmer_proud", "npc/simmer"},
    {"SimmerDia_IamCook", "npc/talk/simmer_proud", "npc/simmer"},
    {"SimmerDialogue_Dead", "npc/talk/simmer_dead", "npc/simmer"},
    {"SkeletonDia", "npc/talk/khamur", "npc/khamur"},
    {"ZhiWeiDia", "npc/talk/wei", "npc/wei"},
    {"YaTing", "npc/talk/yating", "npc/yating"},
    {"VineBoss", "npc/talk/big_vine", "npc/big_vine"},
    {"VineBoss_Wound", "npc/talk/big_vine_awake", nullptr},
    {"VineDia", "npc/talk/briar", "npc/briar"},
    {"VineDia_S", "npc/talk/briar_shock", "npc/briar"},
    {"Grill_Mask", "npc/talk/forest_king", nullptr},
    {"Grill_", "npc/talk/grill_smile", "npc/grill"},
    {"Grill_Serious", "npc/talk/grill_serious", "npc/grill"},
    {"Grill_LongFace", "npc/talk/grill_serious", "npc/grill"},
    {"Grill_Sad", "npc/talk/grill_sad", "npc/grill"},
    {"Grill_Cry", "npc/talk/grill_sad", "npc/grill"},
    {"Grill_Nervous", "npc/talk/grill_panic", "npc/grill"},
    {"Grill_PanicWhat", "npc/talk/grill_panic", "npc/grill"},
    {"Grill_Vomit", "npc/talk/grill_panic", "npc/grill"},
    {"CookieConeDia", "npc/talk/cone", "npc/cone"},
    {"PoskaDia", "npc/talk/zhang", "npc/zhang"},
    {"WangCaiDai", "npc/talk/wangcai", "npc/wangcai"},
    {"ProfessorFungus", "npc/talk/professor", "npc/professor"},
    {"Dia_iBot", "npc/talk/idump", "npc/idump"},
    {"Dia_Picture", "npc/talk/photo", "prop/notice"},
    {"BananaDia", "npc/talk/banana", "npc/banana"},
    {"BananaDia_old", "npc/talk/banana_old", "npc/banana_old"},
    {"MeatTurretBoss", "npc/talk/meat_core", nullptr},
    {"CarrotDia", "npc/talk/carrot", "npc/carrot"},
    {"PotatoDia", "npc/talk/potato", "npc/potato"},
    {"JujubeDia", "npc/talk/melon", "npc/melon"},
    {"FarmerTree", "npc/talk/farmer_tree", "npc/farmer_tree"},
    {"Grill_Fuck", "npc/talk/grill_sad", "npc/grill"},
    {"Grill_Revive", "npc/talk/grill_sad", "npc/grill"},
    {"Orange_", "npc/talk/grill_serious", "npc/orange"},
    {"Nickle", "npc/talk/nickle", "npc/nickle"},
    {"Rob_", "npc/talk/rob", "npc/rob"},
    {"Zombie_", "npc/talk/zombie", nullptr},
    {"Strawbarry", "npc/talk/strawberry", "npc/strawberry"},
    {"Pumpkin", "npc/talk/pumpkin", "npc/pumpkin"},
    {"Corn", "npc/talk/corn", "npc/corn"},
    {"Cactus", "npc/talk/cactus", "npc/cactus"},
    {"Tomato", "npc/talk/tomato", "npc/tomato"},
    {"PineApple", "npc/talk/pineapple", "npc/pineapple"},
    {"SweetPotato", "npc/talk/potato", "npc/sweet_potato"},
    {"SmallMushroom", "npc/talk/professor", "npc/professor"},
    {"PlantBossDia", "npc/talk/carrot", nullptr},
    {"PutridTree", "npc/talk/farmer_tree", "npc/farmer_tree"},
    {"BrokenSoul", "npc/talk/soul", "npc/soul_loose"},
    {"Putrid_", "npc/talk/soul", "npc/putrid_tree"},
    {"Dia_Angel", "npc/talk/baby", "npc/baby"},
    {"RuinPast", "npc/talk/consul", "npc/consul"},
    {"OthrtowrldPaper", "npc/talk/photo", nullptr},
};

// The longest fitting beginning wins. SimmerDia_SupriseHappy fits rows of 6, 17 and 22 characters,
// so it gets the laugh and not the panic. The result refers into kLooks and stays valid.
const Look& LookOf(std::string_view portrait) {
    const Look* best = &kLooks[0];
    for (const Look& look : kLooks) {
        // Strictly longer: of two rows with the same beginning, the earlier one would count.
        if (portrait.starts_with(look.PortraitBegins) &&
            look.PortraitBegins.size() > best->PortraitBegins.size()) {
            best = &look;
        }
    }
    return *best;
}

void BuildConversation(std::string_view scene) {
    // substr throws if the name is shorter than the prefix, so this relies on the pattern in
    // RegisterConversations.
    const auto* dialogue = pellorin::Dialogues2::FindByKey(scene.substr(kScenes.size()));
    // If there is no such conversation, the scene stays empty.
    for (int i = 0; dialogue && i < dialogue->Count(); ++i) {
        const char* portrait = LookOf((*dialogue)[i].Portrait).Portrait;
        // Lines without a portrait get an object too, so that the number in the name stays the
        // index of the line.
        auto& sprite = host::CreateObject("sentence_" + std::to_string(i)).Add<host::Sprite>();
        sprite.Image = portrait ? host::FindPicture(portrait) : nullptr;
        sprite.SetEnabled(false);  // it is the window that shows it
    }
}

}  // namespace

// Lists each figure once, in the order in which they first speak. Moods share a figure: a line
// where Simmer laughs and one where he is sad give a single npc/simmer. The views point to
// literals in kLooks, so they outlive the dialogue.
std::vector<std::string_view> FiguresOf(const pellorin::Dialogues2& dialogue) {
    std::vector<std::string_view> figures;
    for (const pellorin::Sentence& sentence : dialogue.Sentences) {
        const Look& look = LookOf(sentence.Portrait);
        // Without the test for a portrait, a line that nobody speaks would put the first row's
        // notice among the speakers.
        if (look.Portrait && look.Figure && std::ranges::find(figures, look.Figure) == figures.end()) {
            figures.emplace_back(look.Figure);
        }
    }
    if (figures.empty()) {
        figures.emplace_back(kLooks[0].Figure);
    }
    return figures;
}

void RegisterConversations() {
    // BuildConversation cuts the same prefix off again, so both must use kScenes.
    host::RegisterScene(std::string(kScenes) + "*", BuildConversation);
}

std::vector<std::shared_ptr<redev::Character>> PeopleOfBubbles() {
    // Built at the first call, so conversations added to the table later would be missing. Each
    // caller gets his own vector, but the characters in it are shared.
    static const auto people = [] {
        std::vector<std::shared_ptr<redev::Character>> all;
        for (const char* name : {"西米", "iDump", "橘兒"}) {
            // Refers to the character itself and not to the vector's element, so it stays valid
            // when the vector grows.
            auto& somebody = *all.emplace_back(std::make_shared<redev::Character>());
            somebody.Names = {name};
            for (const pellorin::Dialogues2* dialogue : pellorin::DialoguesList::Table()) {
                for (const pellorin::Sentence& sentence : dialogue->Sentences) {
                    const char* portrait = LookOf(sentence.Portrait).Portrait;
                    if (sentence.Name == name && portrait) {
                        // The key is the full portrait name, so two names with the same picture
                        // both get an entry. A repeated name leaves the first entry as it is.
                        somebody.EmotionPair.try_emplace(sentence.Portrait, host::FindPicture(portrait));
                    }
                }
            }
        }
        return all;
    }();
    return people;
}

host::Object& PlaceTalker(std::string_view name, std::string_view conversation, host::Vec2 place) {
    constexpr int kBehindHero = -3;
    constexpr float kApart = 0.62f;
    constexpr host::Vec2 kReach{0.9f, 0.7f}, kAbovePrompt{0, 1.72f};
    host::Object& talker = host::CreateObject(name);
    // Raised by half the height of the reach, 0.35, so that a box centred on the talker starts at
    // the height of the place.
    talker.SetPosition(place + host::Vec2{0, kReach.y / 2});
    const auto figures = FiguresOf(pellorin::Dialogues2::Named(conversation));
    // Centres the row on the place: three figures stand at -0.62, 0 and 0.62, a single one at 0.
    // The unsigned subtraction would wrap around for an empty list, but FiguresOf returns at least
    // one figure.
    float x = kApart * static_cast<float>(figures.size() - 1) / -2;
    for (std::string_view figure : figures) {
        PlaceProp(figure, place + host::Vec2{x, 0}, kBehindHero, 0, &talker);
        x += kApart;
    }
    // Measured from the place, not from the raised talker.
    host::CreateObject("InteracteeHint", &talker).SetPosition(place + kAbovePrompt);
    auto& reach = talker.Add<host::BoxCollider>();
    reach.Size = kReach;
    reach.IsTrigger = true;
    return talker;
}

}  // namespace content
