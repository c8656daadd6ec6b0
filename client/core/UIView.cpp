/*
 * Takes a screen through opening and closing: Show and Hide switch its object on and off and renew
 * or drop showing_, by which WhileShown tells late answers.
 */
#include "client/core/UIView.h"

namespace RQFramework {

void UIView::Begin() {
    if (auto* close = Owner().Get<engine::KeyList>()->Find<engine::Button>("closeBtn")) {
        close->OnClick([this] { Hide(); });
    }
    OnInit();
}

void UIView::Show(const UINotification& opened) {
    // The new token lets the old one expire, so answers asked for before a reopening are dropped.
    showing_ = std::make_shared<const int>();
    Owner().SetLast();
    Owner().SetActive(true);
    OnShow(opened);
}

void UIView::Hide() {
    if (!Shown()) return;
    showing_.reset();
    Owner().SetActive(false);
    OnHide();
}

}  // namespace RQFramework
