/*
 * Shows a card for each drawn book, with the pictures, name and stars of its skill and marks for
 * what became of the book. Each card is filled completely in one pass and then pops in according
 * to its place in the list.
 */
#include "screens/skills/DrawnBooksView.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/core/ui/UIToolsHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/SkillBooks.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/heroes/JobRank.h"

using namespace RQFramework;
using namespace engine;

void DrawnBooksView::Show(const std::vector<EModel::SkillBookHelper::SkillChouKa>& books) {
    constexpr int great = 4;
    Reveal();
    SoundSystem::Instance().Play("ChouSkill", SoundLayer::UI);
    Get<engine::RowList>("OrdinaryRecruitingGrid").Show(books.size(), [&](size_t i, KeyList& card) {
        // Taken apart by position, so the order of these names has to follow the fields of
        // SkillChouKa.
        const auto& [skill, becamePoints, wentUp] = books[i];
        card.Get<Image>("ground")->SetSprite(GetQualitySprite("SkillBg", skill->Quality));
        card.Get<Image>("img_hero_Image")->SetSprite(GetSprite("SkillIcon", skill->Icon));
        card.Get<Image>("frame")->SetSprite(GetQualitySprite("SkillBorder", skill->Quality));
        card.Get<Image>("pinzhi")->SetSprite(GetSkilPinzhiSprite(skill->Quality));
        card.Get<Label>("Hero_name_Text")->SetText(skill->Name);
        const auto* levels = ConfigManager::Instance().GetSkillIDList(skill->skillid);
        // Given the level reached and the number of levels the skill has: level 2 of 5 passes 2
        // and 5.
        ShowRankStars(*card.Get<engine::RowList>("herostraobjSet"), skill->Level, static_cast<int>(levels->size()));
        card.Get<SceneObject>("ZhuanHuanMask")->SetActive(becamePoints);
        // Written for every card, even one that didn't become points; only the mask above is
        // switched by that.
        card.Get<Label>("ZhuanHuan_Num")->SetText(fmt::format("+{}", config::PointsFor(*skill)));
        card.Get<SceneObject>("levelup")->SetActive(wentUp);
        // From quality 4 upwards; a 3 stays without it.
        card.Get<SceneObject>("ChouKaZoneYellow")->SetActive(skill->Quality >= great);
        UIToolsHelper::PopIn(card.Owner(), i, 0.3f, 0.12f);
    });
}
