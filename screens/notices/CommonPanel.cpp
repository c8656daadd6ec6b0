/*
 * Shows one question and runs the action that belongs to the button tapped. OnShow keeps the whole
 * NoticeAction in question_, and the three buttons share Answer, telling it by member pointer
 * which action to take.
 */
#include "screens/notices/CommonPanel.h"

#include "config/client/ConfigManager.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using engine::Label;

void CommonPanel::OnInit() {
    OnTap("QUEDINGBtn", [this] { Answer(&NoticeAction::yes); });
    OnTap("QUXIAOBtn", [this] { Answer(&NoticeAction::no); });
    OnTap("closeBtn", [this] { Answer(&NoticeAction::Close); });
}

void CommonPanel::OnShow(const UINotification& opened) {
    question_ = opened.Get<UINotifEnum::OPEN_COMMON_PANEL>();
    if (question_.title.empty()) question_.title = ConfigManager::Instance().GetLanguageByKey("Tip");
    Get<Label>("TittleText.label").SetText(question_.title);
    Get<Label>("ContentText").SetText(question_.centent);
    Get<Label>("QUXIAOBtn.label").SetText(question_.quxiaotext);
    // Without a text for it, the no button is left out.
    Get<engine::Button>("QUXIAOBtn").Owner().SetActive(!question_.quxiaotext.empty());
}

void CommonPanel::Answer(std::function<void()> NoticeAction::*action) {
    // The answer may ask the next question.
    const auto act = question_.*action;
    // Hidden before the action runs, or a new question opened by that action would be closed along
    // with this one. An empty action just closes the panel.
    Hide();
    if (act) act();
}
