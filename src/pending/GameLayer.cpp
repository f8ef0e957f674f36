/*
 * Keeps two mode flags, battle and plot, and answers the rest of the layer's calls without
 * changing anything. The functions that return a node give null, and the two yes-or-no queries
 * give false. The callbacks and update calls have empty bodies, so they set no state that another
 * method here could depend on, and apart from the two flags the order of calls does not matter.
 */
#include "gameUI/main/layer/GameLayer.h"
#include "engine/Pending.h"

// The flag is overwritten, not counted: true, true, false leaves battle mode off, however many
// times it was turned on.
PENDING void GameLayer::SetBattleMode(bool on) { m_battleMode = on; }
// Separate from battle mode, so both flags can be on at once and clearing one leaves the other
// alone.
PENDING void GameLayer::SetPlotMode(bool on) { m_plotMode = on; }
PENDING void GameLayer::SetFuncMode() {}
PENDING void GameLayer::showHomeBuZhi() {}
PENDING void GameLayer::closeHomeBuZhi() {}
PENDING void GameLayer::setPendantVisible(bool) {}
PENDING void GameLayer::RockerCallBack(engine::Point) {}
// The interval is ignored and no check is scheduled, so calling this again cannot start a second
// timer.
PENDING void GameLayer::StartPopInfoQueueCheck(float) {}
PENDING void GameLayer::StartAutoUseItemCheck() {}
PENDING void GameLayer::StartGetItemOrMoneyCheck() {}
PENDING void GameLayer::CheckCanImprove() {}
PENDING void GameLayer::AutoUseFood() {}
PENDING void GameLayer::CreateFuncOrPush(int) {}
PENDING void GameLayer::CreateGuideByIndex(int) {}
PENDING void GameLayer::CreateFuncPushByIndex(int) {}
PENDING void GameLayer::CallGuideNextStep(bool) {}
PENDING void GameLayer::ChooseLayerWidthNpcChat(int) {}
PENDING void GameLayer::ChooseLayer(int) {}
PENDING void GameLayer::PlayBattleStartAni() {}
PENDING void GameLayer::ShowLevelUpEffect() {}
PENDING void GameLayer::AddCollectBar(bool, float, const std::string&) {}
PENDING void GameLayer::RemoveCollectBar() {}
// The list is taken by reference and not copied, so the caller may change or free it after the
// call.
PENDING void GameLayer::ShowMsBossHpBar(bool, int, const std::string&, int, int, int, int, const std::vector<int>&) {}
PENDING void GameLayer::ShowMsBossBuffIcon(bool, const std::vector<int>&) {}
PENDING void GameLayer::ShowVoiceMac(bool) {}
PENDING void GameLayer::PlayPetShowAnimate(int, bool) {}
PENDING void GameLayer::reStarScroll(int, int) {}
// The node is neither removed nor released here; its owner stays responsible for it.
PENDING void GameLayer::EffectPlayEnd(engine::Node*) {}
PENDING void GameLayer::TipsYuanBao() {}
PENDING void GameLayer::ChallengeBaZhu(const std::string&) {}
PENDING void GameLayer::ChallengeSender() {}
PENDING void GameLayer::onDeathDialogClosed(engine::Node*, int) {}
PENDING void GameLayer::OnConfirmRevive() {}
PENDING void GameLayer::OnCancelRevive(engine::Node*) {}
PENDING void GameLayer::OnReBornCallBack() {}
PENDING void GameLayer::OnCancelReBornCallBack() {}
PENDING void GameLayer::ShituConfirmCallBack() {}
PENDING void GameLayer::ShituCancelCallBack() {}
PENDING void GameLayer::MarriageOkCallBack() {}
PENDING void GameLayer::MarriageCancelCallBack() {}
PENDING void GameLayer::DivorceOkCallBack() {}
PENDING void GameLayer::DivorceCancelCallBack() {}
PENDING void GameLayer::StartMarriageOkCallBack() {}
PENDING void GameLayer::GiveMarriageCardOkCallBack() {}
PENDING void GameLayer::TakeGongziCallBack() {}
PENDING void GameLayer::TakeHorseCallBack() {}
PENDING void GameLayer::TakeHorseCallBack1() {}
PENDING void GameLayer::TakeLibaoCallBack() {}
PENDING void GameLayer::SelNearPlayerCallBack(int, const HeroData&) {}
PENDING void GameLayer::BagEquipScrollCallBack(const PItem&, engine::Point, int) {}
PENDING void GameLayer::UpdateSocialList(int) {}
PENDING void GameLayer::SocialMainLayer_IsFirstEnter(bool) {}
PENDING void GameLayer::setTopic(int) {}
// False whatever the configuration, so callers take the branch for chat being off.
PENDING bool GameLayer::GetOnLineChatConfig2() const { return false; }
PENDING void GameLayer::goWeb(const std::string&, int) {}
PENDING void GameLayer::exitWebView(const std::string&) {}
PENDING void GameLayer::requestHttpData(const std::string&) {}
PENDING void GameLayer::requestPicHttp() {}
PENDING void GameLayer::ShowCailiaoFubenLayer() {}
PENDING void GameLayer::showVipLayerFunc() {}
// Null means no layer was made. ShowZhizunLayer does not use its pointer, so passing this result
// straight on is accepted.
PENDING engine::Node* GameLayer::ShowZhiZunLayerFunc() { return nullptr; }
PENDING void GameLayer::ShowZhizunLayer(engine::Node*) {}
PENDING void GameLayer::showPayViewFunc() {}
PENDING void GameLayer::setPayViewZOrder(int) {}
PENDING engine::Node* GameLayer::ShowHorseMainLayerFunc() { return nullptr; }
PENDING void GameLayer::showHorsePageByIndex(int) {}
PENDING void GameLayer::UpdateHorseInfo() {}
PENDING void GameLayer::HorseStatePageUpdate() {}
PENDING engine::Node* GameLayer::ShowShengQiMainLayerFunc() { return nullptr; }
PENDING void GameLayer::SelShenqiByIdx(int) {}
PENDING engine::Node* GameLayer::ShowStageGoalLayerFunc() { return nullptr; }
PENDING void GameLayer::ShowChiBangLuaLayer() {}
PENDING void GameLayer::UpdateChiBangLayer() {}
PENDING void GameLayer::ChiBangInfoUpdate() {}
// The argument does not affect the result, which is null for every value.
PENDING engine::Node* GameLayer::ShowDailyTaskLayerFunc(int) { return nullptr; }
// Nothing is read from the stream, so its read position is the same after the call as before.
PENDING void GameLayer::HandleDailyTaskLayerMsg(qov_Stream&) {}
PENDING engine::Node* GameLayer::ShowDuanZaoLayerFunc() { return nullptr; }
PENDING void GameLayer::showDuanZaoLayerByIndex(int) {}
PENDING void GameLayer::LoadDuanZaoLayerWithItemPos(int, int) {}
PENDING void GameLayer::UpdateDuanZaoStoneAndItemNum() {}
// The stream is left unread here and in the two equipment handlers below; a caller cannot rely on
// them to advance it.
PENDING void GameLayer::UpdateDuanZaoEnforceInfo(qov_Stream&) {}
PENDING void GameLayer::DuanZaoProEquipEnforce(qov_Stream&) {}
PENDING void GameLayer::DuanZaoProEquipHengCheng(qov_Stream&) {}
// Reports no extra layer even after one of the show functions was called, because none of them
// records that it ran.
PENDING bool GameLayer::IsExistExtraLayer() const { return false; }
PENDING void GameLayer::HandleChangGuan() {}
