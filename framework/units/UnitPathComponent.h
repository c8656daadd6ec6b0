// Walks along a way, point by point, and turns to each before it goes there. A new way takes the place of the old one.
#pragma once

#include <vector>

#include "framework/units/MoveComponent.h"

namespace EModel {

class UnitPathComponent : public engine::Component {
public:
    std::vector<engine::Vec3> Path;
    engine::Vec3 ServerPos;  // where the server says that the unit is
    float Speed = 5;

    // Along Path as it is now; TaskCanceled when it is called off.
    ETask<> StartMove(std::stop_token token);

    // The way out of a message: X, Y, Z and the lists Xs, Ys, Zs, equally long.
    template <class PathResult>
    void StartMove(const PathResult& message) {
        if (message.Ys.size() != message.Xs.size() || message.Zs.size() != message.Xs.size())
            throw std::invalid_argument("a way with incomplete points");
        ServerPos = {message.X, message.Y, message.Z};
        std::vector<engine::Vec3> path;
        for (size_t i = 0; i < message.Xs.size(); ++i) path.push_back({message.Xs[i], message.Ys[i], message.Zs[i]});
        Follow(std::move(path));
    }

private:
    void Follow(std::vector<engine::Vec3> path);

    std::stop_source walk;
};

}  // namespace EModel
