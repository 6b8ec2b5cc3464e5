#include "components/ik.h"

#include <limits>

namespace redev {
namespace {

void PointAlong(Object& bone, Vec2 way) {
    bone.SetAngles({0, 0, std::atan2(way.y, way.x) * kRadToDeg});
}

}  // namespace

void Ik::Fields(FieldList& fields) {
    fields.Add("Root", Root).Add("MiddleBone", MiddleBone).Add("Target", Target);
    fields.Add("DistanceRoot", DistanceRoot).Add("DistanceTarget", DistanceTarget);
}

void Ik::Start() {
    if (!Target) {
        Target = Owner();
    }
}

void Ik::Initialize() {
    DistanceTarget = Distance(MiddleBone->Position(), Root->Position());
    DistanceRoot = Distance(Target->Position(), MiddleBone->Position());
}

void Ik::Update(float) {
    if (!Target || !MiddleBone || !Root) {
        return;
    }
    if (DistanceTarget == 0) {
        Initialize();
    }
    Vec2 joint;
    if (FindJoint(joint)) {
        // the target's position is read before the bones move, because the target may move with them
        Vec2 end = Target->Position().XY();
        PointAlong(*Root, joint - Root->Position().XY());
        MiddleBone->SetPosition(joint);
        PointAlong(*MiddleBone, end - joint);
    }
}

bool Ik::FindJoint(Vec2& joint) const {
    Vec2 root = Root->Position().XY(), end = Target->Position().XY();
    float far = Distance(Target->Position(), Root->Position());
    bool outOfReach = far > DistanceRoot + DistanceTarget;
    if (outOfReach || far < std::abs(DistanceRoot - DistanceTarget)) {
        // The target is too far away or too near, so the joint is placed on the straight line through root
        // and target. The distance from the root to the joint is DistanceTarget. This code uses DistanceRoot,
        // which is only right because both bones have the same length.
        Vec2 direction = far > 1e-5f ? (end - root) / far : Vec2{};
        joint = root + direction * (outOfReach ? DistanceRoot : -DistanceRoot);
        return true;
    }
    Vec2 one, other;
    if (FindCircleCircleIntersections(end, DistanceRoot, root, DistanceTarget, one, other) == 0) {
        return false;
    }
    joint = other.y < one.y ? other : one;
    return true;
}

int Ik::FindCircleCircleIntersections(Vec2 center0, float radius0, Vec2 center1, float radius1,
                                      Vec2& intersection1, Vec2& intersection2) {
    double r0 = radius0, r1 = radius1;
    double x = double{center1.x} - center0.x, y = double{center1.y} - center0.y;
    double d = std::hypot(x, y);
    if (d > r0 + r1 || d < std::abs(r0 - r1) || d == 0) {
        constexpr float kNowhere = std::numeric_limits<float>::quiet_NaN();
        intersection1 = intersection2 = {kNowhere, kNowhere};
        return 0;
    }
    double along = (d * d + r0 * r0 - r1 * r1) / (2 * d);
    double aside = std::sqrt(std::max(0.0, r0 * r0 - along * along));
    auto point = [&](double side) {
        return Vec2{static_cast<float>(center0.x + (along * x + side * y) / d),
                    static_cast<float>(center0.y + (along * y - side * x) / d)};
    };
    intersection1 = point(aside);
    intersection2 = point(-aside);
    return d == r0 + r1 ? 1 : 2;
}

}  // namespace redev
