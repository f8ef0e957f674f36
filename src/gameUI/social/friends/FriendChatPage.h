#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/kit/Choice.h"
#include "data/records/Friends.h"
#include "engine/NineSlice.h"

class ChatInput;
class ObjScrollCell;
class ObjScrollView;
struct AysLabelData;
struct HeroData;

// The recent contacts or the friends, and the private talk with the chosen one. What can be done with them: FriendChatPageMenu.cpp.
class FriendChatPage : public LayerEx {
public:
	static constexpr int kTag = 112, kFriendsTag = 113; // in the social window
	enum List {
		kFriends,
		kContacts
	};
	enum {
		kInsert = 101,
		kSend,
		kSearch = 200,
		kBlackList
	};
	static FriendChatPage* create();
	FriendChatPage();
	~FriendChatPage() override;
	bool init() override;

	void ShowList(List list);
	void LoadFriendsData(); // from the store; who was chosen stays so
	void SelFrirendById(int playerId);
	void AddChatLine(const PcChatMsg& line); // if it belongs to the talk; then it has been read
	void SetIsOnFightMode(bool on) { m_isFightMode = on; }
	void onCheckFriendInfo(int playerId); // opens his menu
	ChatInput* Input() const;

private:
	std::vector<FriendsData>& Stored() const;
	const FriendsData* Partner() const; // null, after a tip
	void FillRow(ObjScrollCell* cell, int row);
	void OnSelFriend(int row);
	void ShowLines(const std::shared_ptr<std::vector<PcChatMsg>>& lines); // those that aren't shown yet, and the last of them
	void FillLine(ObjScrollCell* cell, int row);
	void ChatOptionCallBack(AysLabelData link);
	void Send();
	void Talk();
	void OfferInserts();
	void OpenSearch(int button);

	void OfferGift(const HeroData& player);
	void SendGift(engine::Node* question);
	void onAddZephFriend(int playerId);

	WIDGET(Node, chatNode); // what only the friends' tab has
	WIDGET(Node, heroNode); // while nobody is chosen
	WIDGET(Menu, friendMenu);
	WIDGET(Menu, chatMenu);
	WIDGET(Label, chatLabel);
	WIDGET(Label, m_contentLabel);
	WIDGET(NineSlice, m_friendsBack);
	WIDGET(NineSlice, m_scaleSprite);
	WIDGET(Sprite, voiceChatPos);
	engine::RefPtr<ObjScrollView> m_rows, m_talk;
	engine::RefPtr<ChatInput> m_input;

	List m_list = kContacts;
	std::vector<int> m_ids; // by row
	Choice<&FriendsData::id> m_partner;
	std::shared_ptr<std::vector<PcChatMsg>> m_lines; // what was said with him
	std::vector<size_t> m_lineOfRow; // some have no text, and no row
	size_t m_shownLines = 0;
	bool m_isFightMode = false;
};
