// The skill books that were drawn: new ones, those that raised a skill, and those that became points. A tap closes it,
// but not in the first second.
#pragma once

#include <vector>

#include "client/core/SubView.h"
#include "client/player/requests/skills/SkillBookHelper.h"

class DrawnBooksView : public RQFramework::SubView {
public:
    void Awake() override;
    void Show(const std::vector<EModel::SkillBookHelper::SkillChouKa>& books);
};
