/*
 * Creates scene objects that carry sprites: jointed figures, single props, attack marks and bursts
 * of shards. The smaller helpers build on one another: Child places an object relative to its
 * parent, AddSheet puts a sprite on such a child, and AddAttackMark scales that sheet and hands
 * its parent to DrawAsSign.
 */
#include "content/paper/figure.h"

#include <algorithm>

#include "host/drawing/camera.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/sound/source.h"

namespace content {

void BuildFigure(host::Object& root, std::span<const FigurePart> parts, int order) {
    // An object that already has a sorting group keeps it, with its order overwritten.
    auto& group = root.GetOrAdd<host::SortingGroup>();
    group.Order = order;
    group.PaperShadow = true;
    for (const FigurePart& part : parts) {
        // The last slash splits the path: "Body/Head/Hat" is named "Hat" and looks for its parent
        // at "Body/Head", below the root.
        size_t slash = part.Path.rfind('/');
        bool nested = slash != std::string_view::npos;
        host::Object* parent = nested ? root.Find(part.Path.substr(0, slash)) : &root;
        host::Object& object = host::CreateObject(nested ? part.Path.substr(slash + 1) : part.Path, parent);
        object.SetLocalPosition(part.Place / host::kPointsPerUnit);
        object.SetLocalAngles({0, 0, part.Turn});
        auto& sprite = object.Add<host::Sprite>();
        sprite.Show(part.Picture);
        sprite.Order = part.Order;
        sprite.FlipX = part.Flip;
    }
}

host::Object& Child(host::Object& parent, std::string_view name, host::Vec2 place) {
    host::Object& child = host::CreateObject(name, &parent);
    child.SetLocalPosition(place);
    return child;
}

host::Object& PlaceProp(std::string_view picture, host::Vec2 place, int order, float turn,
                        host::Object* parent) {
    // Without a slash, rfind gives npos, and npos + 1 wraps to 0, so the whole picture name is
    // kept.
    host::Object& object = host::CreateObject(picture.substr(picture.rfind('/') + 1), parent);
    // Unlike in Child, this is not a local position: `place` stays a stage position even if there
    // is a parent.
    object.SetPosition(place);
    object.SetLocalAngles({0, 0, turn});
    auto& sprite = object.Add<host::Sprite>();
    sprite.Show(picture);
    sprite.Order = order;
    return object;
}

host::Object& AddSheet(host::Object& parent, std::string_view name, std::string_view picture,
                       host::Vec2 place, int order) {
    host::Object& sheet = Child(parent, name, place);
    auto& sprite = sheet.Add<host::Sprite>();
    sprite.Show(picture);
    sprite.Order = order;
    return sheet;
}

void DrawAsSign(host::Object& sign) {
    auto& group = sign.Add<host::SortingGroup>();
    group.Sorting = host::SortingLayer::Signs;
    group.Leaves = true;
}

host::Object& AddAttackMark(host::Object& parent, std::string_view picture, float width, float height) {
    constexpr float kMinWidth = 0.4f;  // players would overlook a smaller mark
    host::Object& mark = Child(parent, "Mark");
    host::Object& sheet = AddSheet(mark, "Sheet", picture);
    const host::Vec2 drawn = sheet.Get<host::Sprite>()->Image->WorldArea().Size();
    const float scale = std::max(width, kMinWidth) / drawn.x;
    // With an image 0.8 wide and no height given, a width of 0.2 is raised to 0.4 and scales both
    // axes by 0.5. A width of 1.6 doubles only the width, because the vertical scale stops at 1.
    sheet.SetLocalScale({scale, height > 0 ? height / drawn.y : std::min(scale, 1.0f), 1});
    DrawAsSign(mark);
    return mark;
}

host::Object& AddShards(host::Object& parent, std::string_view name, std::string_view picture,
                        host::Vec2 place, std::string_view sound) {
    host::Object& object = Child(parent, name, place);
    object.SetActive(false);
    object.Add<host::SoundEmitter>().Event = sound;
    auto& shards = object.Add<host::Particles>();
    shards.Image = host::FindPicture(picture);
    // Nothing is emitted continuously; the pieces come from the burst alone.
    shards.Rate = 0;
    shards.Burst = 7;
    shards.Duration = 0.1f;
    shards.Life = {0.35f, 0.6f};
    shards.Speed = {1.2f, 2.6f};
    shards.Direction = {35, 145};
    shards.Spin = {-500, 500};
    shards.Size = {0.5f, 1};
    shards.Pull = {0, -8};
    shards.EndTint = host::Color{};
    shards.Order = 30;
    return object;
}

}  // namespace content
