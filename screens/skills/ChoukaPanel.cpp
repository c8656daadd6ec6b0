/*
 * Lets the player pick a pool of skills and draw books from it for points or diamonds. choukatype_
 * holds the pool: Step changes and saves it, OnShow reads it back, ShowPool shows it and Draw
 * sends it with the request. After a draw the books are shown and the counts and combinations are
 * filled again, since both depend on the books owned.
 */
#include "screens/skills/ChoukaPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/core/ui/UITextHelp.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "config/rules/SkillBooks.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "screens/skills/DrawnBooksView.h"

using namespace RQFramework;
using namespace engine;
using EModel::Payment;

namespace {

// The place in this list is both choukatype_ and the PoolKind of a skill, so the order matters and
// lastPool must be the last index.
constexpr const char* pools[] = {"全部", "战士系", "法师系", "领袖系", "变身系"};
constexpr int lastPool = 4;

// The first level of each skill that there are books of.
Rows<config::Skills> Collection() {
    Rows<config::Skills> skills;
    for (const auto& [id, levels] : ConfigManager::Instance().SkillListDict) {
        // A skill whose list doesn't begin with level 1 is left out, and so is one without a book.
        // The pointers lead into the tables, so they outlast this call.
        if (levels.front().Level == 1 && config::HasBook(levels.front())) skills.push_back(&levels.front());
    }
    return skills;
}

// Both the price shown and the check in Draw come from here, so they can't differ.
int PriceInDiamonds() {
    return static_cast<int>(ParseInt(ConfigManager::Instance().globalSetDict.At(config::skillBooksRow).Value2));
}

}  // namespace

void ChoukaPanel::OnInit() {
    OnTap("CloseBtn", [this] {
        // Lets the music start again the next time the panel is opened.
        ismusic_ = false;
        Hide();
    });
    OnTap("Left_Button", [this] { Step(-1); });
    OnTap("Right_Button", [this] { Step(1); });
    OnTap("OrdinaryRecruiting_Buttonw", [this] { Draw(Payment::SkillPoints); });
    OnTap("OrdinaryRecruitingMore_Button", [this] { Draw(Payment::Diamonds); });
    OnTap("SkillBook_Button", [] { Notify(UINotifEnum::OPEN_SKILL_PANEL); });
    for (const auto& [button, box] :
         {std::pair{"kachi_Button", "kachipart"}, {"help_Button", "infotext"}, {"chakanBtn", "zuhepart"}}) {
        // The box is looked up once, here; each press then turns its current state around.
        OnTap(button, [&box = Get<SceneObject>(box)] { box.SetActive(!box.ActiveSelf()); });
    }
}

void ChoukaPanel::OnShow(const UINotification&) {
    // exchange gives back the old value, so the music starts at the first showing and stays quiet
    // when OnShow comes again before CloseBtn was pressed.
    if (!std::exchange(ismusic_, true)) SoundSystem::Instance().Play("Jinengxueyuan", SoundLayer::UI);
    for (const char* box : {"kachipart", "infotext", "zuhepart"}) Get<SceneObject>(box).SetActive(false);
    SubViewOf<DrawnBooksView>(Owner(), "DrawnBooksView").Close();
    // The stored number becomes an index into pools, so it is kept within 0 to 4: a stored 9 opens
    // pool 4.
    choukatype_ = std::clamp(Preferences::Current().GetInt("choukatype"), 0, lastPool);
    ShowPool();
    ShowResources();
    ShowCombinations();
}

void ChoukaPanel::Step(int by) {
    // Stops at both ends and doesn't go round: a step of -1 from 0 stays at 0.
    choukatype_ = std::clamp(choukatype_ + by, 0, lastPool);
    Preferences::Current().SetInt("choukatype", choukatype_);
    ShowPool();
}

void ChoukaPanel::ShowPool() {
    const std::string name = pools[choukatype_];
    Get<Label>("choukatypename").SetText(name);
    Get<SceneObject>("Left_Button").SetActive(choukatype_ > 0);
    Get<SceneObject>("Right_Button").SetActive(choukatype_ < lastPool);
    UIToolsHelper::SetChildActiveByIndex(Get<SceneObject>("fenlei"), choukatype_);
    Get<SceneObject>("kachi_Button").SetActive(choukatype_ != 0);
    // The pool of all has no list of its own. The box is closed in case it was open, and its
    // labels keep their old text unseen.
    if (choukatype_ == 0) return Get<SceneObject>("kachipart").SetActive(false);

    std::string names;
    for (const config::Skills* skill : Collection()) {
        // The space goes before each name but the first, so none is left over at either end.
        if (skill->PoolKind == choukatype_) names += (names.empty() ? "" : " ") + skill->Name;
    }
    Get<Label>("kachiname").SetText(name);
    Get<Label>("kachi_listtext").SetText(names);
}

void ChoukaPanel::ShowResources() {
    const auto owned = player().playerSkillBookDataDict.size(), all = Collection().size();
    Get<Label>("HeroHaveSliderText_Text").SetText(fmt::format("{}/{}", owned, all));
    // Turned into floats before dividing, as whole numbers would give 0 until all are owned: 12 of
    // 48 is 0.25.
    Get<Slider>("HeroHaveSlider_Image").SetSilently(static_cast<float>(owned) / static_cast<float>(all));
    const int points = EModel::SkillBookHelper::SkillPoints();
    UITextHelp::ShowPrice(Get<Label>("OrdinaryRecruiting_Text"), config::drawInPoints, points);
    UITextHelp::ShowPrice(Get<Label>("OrdinaryRecruitingMore_Text"), PriceInDiamonds(),
                          player().PlayerBaseData.Crystal);
}

void ChoukaPanel::ShowCombinations() {
    const auto& tables = ConfigManager::Instance();
    const auto groups = tables.GetSkillGroupList();
    Get<engine::RowList>("SkillzuheList").Show(groups.size(), [&](size_t i, KeyList& row) {
        const config::SkillGroup& group = *groups[i];
        // Null if the table has no first level of that skill; the text is then left empty.
        const auto* bonus = tables.GetSkillsLvid(group.DoSkill, 1);
        row.Get<Label>("desText")->SetText(bonus ? bonus->Detail : "");
        row.Get<Image>("skill_Image")->SetSprite(GetSprite("SkillIcon", group.Icon));
        row.Get<Image>("bg_Image")->SetSprite(GetSprite("SkillIcon", fmt::format("skillgrouppinzhi{}", group.Quality)));

        // Counted while the grid below is filled, so the title with the count has to be written
        // after it.
        int known = 0;
        // The ids of the members stand in one text, separated by plus signs.
        const auto members = ParseInts(group.SkillChild, '+');
        row.Get<engine::RowList>("grid")->Show(members.size(), [&](size_t member, KeyList& place) {
            const auto* skill = tables.GetSkillsLvid(members[member], 1);
            const bool own = player().playerSkillBookDataDict.Find(members[member]);
            known += own;
            place.Get<Label>("text")->SetText(
                fmt::format("<color=#{}>{}</color>", own ? "e9e9e9" : "7e7e7e", skill ? skill->Name : ""));
        });
        // The total comes from the table and not from the number of members listed. Two known with
        // a SkillNum of 3 gives [2/3].
        row.Get<Label>("SkillName_Text")
            ->SetText(fmt::format("<color=#{}>{}  [{}/{}]</color>", UIShowHelp::getJibanColor(group.Quality),
                                  group.Name, known, group.SkillNum));
    });
}

EModel::EVoid ChoukaPanel::Draw(Payment payment) {
    const bool inPoints = payment == Payment::SkillPoints;
    // Checked before anything is sent; having exactly the price is enough. Points and diamonds
    // each have their own message.
    if (inPoints ? EModel::SkillBookHelper::SkillPoints() < config::drawInPoints
                 : player().PlayerBaseData.Crystal < PriceInDiamonds()) {
        const char* why = inPoints ? "SkillPoint_error" : "CrystalInsufficient_error";
        Notify(UINotifEnum::OPEN_TIPS_PANEL, ConfigManager::Instance().GetLanguageByKey(why));
        co_return;
    }
    const auto books = co_await WhileShown(EModel::SkillBookHelper::DrawAsync(choukatype_, payment));
    // Nothing drawn means nothing to show, and the counts stay as they are.
    if (books.empty()) co_return;
    SubViewOf<DrawnBooksView>(Owner(), "DrawnBooksView").Show(books);
    ShowResources();
    ShowCombinations();
    // Tells whoever else shows the player's resources that they have changed.
    Notify(UINotifEnum::UPDATE_MAIN_RES);
}
