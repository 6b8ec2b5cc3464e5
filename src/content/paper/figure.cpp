#include "content/paper/figure.h"

#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"

namespace content {

void BuildFigure(host::Object& root, std::span<const FigurePart> parts, int order) {
    auto& group = root.GetOrAdd<host::SortingGroup>();
    group.Order = order;
    group.PaperShadow = true;
    for (const FigurePart& part : parts) {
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

host::Object& PlaceProp(std::string_view picture, host::Vec2 place, int order, float turn,
                        host::Object* parent) {
    host::Object& object = host::CreateObject(picture.substr(picture.rfind('/') + 1), parent);
    object.SetPosition(place);
    object.SetLocalAngles({0, 0, turn});
    auto& sprite = object.Add<host::Sprite>();
    sprite.Show(picture);
    sprite.Order = order;
    return object;
}

host::Object& AddSheet(host::Object& parent, std::string_view name, std::string_view picture,
                       host::Vec2 place, int order) {
    host::Object& sheet = host::CreateObject(name, &parent);
    sheet.SetLocalPosition(place);
    auto& sprite = sheet.Add<host::Sprite>();
    sprite.Show(picture);
    sprite.Order = order;
    return sheet;
}

}  // namespace content
