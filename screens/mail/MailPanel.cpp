/*
 * Lists the player's mails and shows the open one. OnShow first draws the mails already at hand,
 * then Fetch loads the list and draws it again. Everything works on mails_, a sorted copy, and
 * open_ is a place in it, so whatever changes its order or size must go through ShowList, which
 * sorts, redraws and sets open_ back to 0. OpenFirst then opens the top mail, which also marks it
 * as read.
 */
#include "screens/mail/MailPanel.h"

#include <algorithm>
#include <tuple>

#include "client/core/ui/UITextHelp.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/mail/PlayerMailHelper.h"
#include "engine/ui/Label.h"
#include "framework/TimeHelper.h"

using namespace RQFramework;
using namespace engine;
using EModel::PlayerMailData;
namespace MailState = EModel::MailState;
namespace PlayerMailHelper = EModel::PlayerMailHelper;

void MailPanel::OnInit() {
    OnTap("getBtn", [this] { Claim(); });
    OnTap("delBtn", [this] { Delete(); });
}

void MailPanel::OnShow(const UINotification&) {
    mails_ = player().playerMailList;
    ShowList();
    Fetch();
}

EModel::EVoid MailPanel::Fetch() {
    co_await WhileShown(PlayerMailHelper::OnGetMailListAsync());
    mails_ = player().playerMailList;
    ShowList();
    OpenFirst();
}

void MailPanel::ShowList() {
    // The smaller State comes first, so unread mails lead only if their states have the smaller
    // numbers. The time is negated to put the later one first: of the times 100 and 200, the keys
    // -100 and -200 place 200 on top.
    std::ranges::stable_sort(mails_, {}, [](const PlayerMailData& mail) {
        return std::tuple(mail.State, -EModel::TimeHelper::FromSaved(mail.Createtime));
    });
    Get<AdaptiveReuseGrid>("MailList").Show(mails_.size(), [this](size_t i, KeyList& row) { ShowRow(i, row); });
    open_ = 0;
    ShowContent();
}

void MailPanel::OpenFirst() {
    if (!mails_.empty()) Open(0);
}

void MailPanel::ShowRow(size_t place, KeyList& row) {
    const PlayerMailData& mail = mails_.at(place);
    const bool unread = MailState::IsUnread(mail.State);
    row.Get<SceneObject>("mail_weidu")->SetActive(unread);
    row.Get<SceneObject>("mail_yidu")->SetActive(!unread);
    row.Get<SceneObject>("awardgo")->SetActive(PlayerMailHelper::HasReward(mail));
    row.Get<SceneObject>("mail_Slect")->SetActive(place == open_);
    row.Get<Label>("TittleText")->SetText(mail.Tittle);
    row.Get<Label>("TimeText")->SetText(UITextHelp::GetDateText(mail.Createtime));
    row.Get<Button>("mailbtn")->OnClick([this, place] { Open(place); });
}

void MailPanel::Open(size_t place) {
    open_ = place;
    PlayerMailData& mail = mails_.at(place);
    if (MailState::IsUnread(mail.State)) {
        // The other unread state turns into ReadWithReward, so reading a mail doesn't lose the
        // mark of its reward.
        mail.State = mail.State == MailState::Unread ? MailState::Read : MailState::ReadWithReward;
        PlayerMailHelper::OnUpdateMailAsync(mail).Coroutine();
    }
    // Refresh rather than ShowList: the mail keeps its place although its State has changed.
    // Sorting here would move it away under the player's finger and reset open_.
    Get<AdaptiveReuseGrid>("MailList").Refresh();
    ShowContent();
}

void MailPanel::ShowContent() {
    // With no mails, open_ is 0 and 0 < 0 is false, so the note "nothing" takes the place of list
    // and text.
    const bool any = open_ < mails_.size();
    Get<SceneObject>("mail_contentPart").SetActive(any);
    Get<SceneObject>("MailList").SetActive(any);
    Get<SceneObject>("nothing").SetActive(!any);
    if (!any) return;
    const PlayerMailData& mail = mails_[open_];
    Get<Label>("maiTittle").SetText(mail.Tittle);
    Get<Label>("mail_contentText").SetText(mail.Content);
    const bool reward = PlayerMailHelper::HasReward(mail);
    UIToolsHelper::ShowRewards(Get<engine::RowList>("rewardList"), reward ? mail.Award : "");
    // Just one of the two buttons is seen, so a mail can't be deleted here while its reward waits.
    Get<Button>("getBtn").Owner().SetActive(reward);
    Get<Button>("delBtn").Owner().SetActive(!reward);
}

EModel::EVoid MailPanel::Claim() {
    // A failed claim changes nothing, and the button can be tapped again.
    if (!co_await WhileShown(PlayerMailHelper::OnGetMailAwardAsync(mails_.at(open_)))) co_return;
    mails_.at(open_).State = MailState::Read;
    ShowList();
    OpenFirst();
}

void MailPanel::Delete() {
    const auto mail = mails_.begin() + static_cast<std::ptrdiff_t>(open_);
    PlayerMailHelper::OnDeleteMailAsync(*mail).Coroutine();
    // The row goes at once, without waiting for the answer to the request.
    mails_.erase(mail);
    ShowList();
    OpenFirst();
}
