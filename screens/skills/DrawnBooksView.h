// The skill books that were drawn: new ones, those that raised a skill, and those that became points.
#pragma once

#include <vector>

#include "client/player/requests/skills/SkillBookHelper.h"
#include "screens/rewards/DrawnCards.h"

class DrawnBooksView : public DrawnCards {
public:
    void Show(const std::vector<EModel::SkillBookHelper::SkillChouKa>& books);
};
