#pragma once
#include "control/LayoutPage.h"
#include <climits>

// In place of a selector's name, for a page with one table: its buttons work whatever the layout calls their selector.
constexpr const char* kAnySelector = "*";

// The table of a selector that stands for one action, whatever the tags of its buttons are.
//   SetButtons("onClickCloseBtn", kAnyButton<CardPage, &CardPage::Close>);
template <class Page, void (Page::*Press)()> inline const Button<Page> kAnyButton[] = {{INT_MIN, INT_MAX, Press}};
