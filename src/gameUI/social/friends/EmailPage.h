#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/kit/Choice.h"
#include "data/records/Mail.h"
#include "engine/EditBox.h"
#include "engine/NineSlice.h"
#include "shell/helpers/AwaitedAnswer.h"

class ObjScrollCell;
class ObjScrollView;

// The mails: the new ones, then those that the device keeps; one of them, or the form for writing (EmailPageWriting.cpp).
class EmailPage : public LayerEx, public engine::EditBoxDelegate {
public:
	static constexpr int kTag = 111; // in the social window
	static constexpr int kSlots = 3;
	enum ReadingButton {
		kDeleteRead = 100,
		kReply,
		kWrite,
		kFirstSlot, // of the attachments, also in the form
		kTakeAll = 106,
		kWriteToo,
		kDelete = 200,
		kTake = 206
	};
	enum WritingButton {
		kPickFriend = 100,
		kSend
	};
	static EmailPage* create();
	EmailPage();
	~EmailPage() override;
	bool init() override;

	void ReLoadData(); // from the store; the chosen mail stays so
	void OnClickMailList(int row);
	void AskToKeep(int mailId); // it has been collected, and is among the read ones
	const MailData* Viewed() const;

	void ShowEmailPage(bool isWriting);
	void SetPostName(const std::string& name); // of the receiver
	void SetAffixMoney(int coins) { m_outgoing.money = coins; }
	void AddAffixItem(const PItem& item, int slot, int count);
	void SendAnswered(bool isRefused);

private:
	struct Row {
		int id;
		bool isNew, holdsSomething;
		size_t items;
		bool operator==(const Row& other) const { return id == other.id && isNew == other.isNew && holdsSomething == other.holdsSomething && items == other.items; }
	};
	static const MailData* MailOf(const Row& row); // null when it has gone meanwhile
	bool TakeMails(); // false when they are the listed ones
	bool IsViewedNew() const;
	void FillRow(ObjScrollCell* cell, int row);
	void ShowPanels();
	void ReadViewed();
	void ShowViewed();
	void ShowAttachments(const MailData& mail);
	void ShowAttachment(int button);
	void Take();
	void TakeAll();
	void AskToDelete();
	void DeleteRead();
	void Reply();
	void Write();

	void InitForm();
	void textChanged(engine::EditBox* box, const std::string& text) override;
	void editReturned(engine::EditBox* box) override;
	bool touchBegan(const engine::Touch& touch) override;
	void ShowFrindsList();
	void OnSelFriend(int row);
	void SendEmail();
	void TakeBack(); // the last letter, which nobody takes: unless another has been begun, it stands in the form again
	bool HasAttachments(); // false when the bag lacks some by now; they leave the form
	void ShowOutgoing();

	WIDGET(Node, SendEmaiNode);
	WIDGET(Node, MaileDetaiNode);
	WIDGET(Node, ShowMailNode);
	WIDGET(Node, NoEmailNode);
	WIDGET(Menu, m_roundButtonMenu);
	WIDGET(Menu, m_xieyoujianMenu);
	WIDGET(Label, m_contentLabel);
	WIDGET(Label, m_tbLabel); // ingots
	WIDGET(Label, m_btbLabel); // bound ones
	WIDGET(Label, m_moneyLabel);
	engine::RefPtr<ObjScrollView> m_list, m_text;
	std::vector<Row> m_mails;
	Choice<&Row::id> m_chosen;

	WIDGET(Menu, m_fasongyoujianMenu);
	WIDGET(Label, m_Label2); // shows the text, which its box can't wrap
	WIDGET(Label, m_Label3); // the same for the receiver; his box shows him itself
	WIDGET(NineSlice, m_scaleSprite1); // around the text
	WIDGET(NineSlice, m_scaleSprite2); // around the receiver
	engine::RefPtr<engine::EditBox> m_nameBox, m_textBox;
	std::vector<std::string> m_offeredNames; // by row of the friends' popup
	MailData m_outgoing, m_sent; // being written, and the last one
	AwaitedAnswer m_answer; // to the last one; it doesn't say to which
	bool m_isWriting = false;
};
