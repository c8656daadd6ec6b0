// Letters to the player: a list with the newest unread one open, its text beside it, and what came with it to be taken.
#pragma once

#include "client/core/UIView.h"
#include "server/messages/PlayerData.h"

class MailPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;

private:
    EModel::EVoid Fetch();
    EModel::EVoid Claim();
    void Delete();
    // Unread ones first, then the newest.
    void ShowList();
    void OpenFirst();
    void ShowRow(size_t place, engine::KeyList& row);
    void Open(size_t place);
    void ShowContent();

    // In the order of the list.
    std::vector<EModel::PlayerMailData> mails_;
    // The one whose text is shown, by its place in the list.
    size_t open_ = 0;
};
