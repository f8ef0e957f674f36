/*
 * Paints the sample's figures from a text list and writes them as pictures with their animations.
 * DrawFigures turns each line into a Look, and DrawFigure chooses by its kind the drawing
 * function, the size of a cell and the file names. Sheets then calls that function for each step
 * of each view, side by side in one picture, and adds the lines that cut it into frames. The
 * drawing functions see only a Look and a Pose; they measure from the figure's foot, with y
 * upwards, and paint from back to front, so the order of their strokes is depth.
 */
#include "sample/pack/Figures.h"
#include "sample/pack/Painter.h"
#include <cmath>
#include <map>
#include <sstream>

namespace {

// A full circle in radians; phases are multiplied by it.
constexpr float kTurn = 6.2831853f;
constexpr Color kDark{40, 32, 36}, kWhite{255, 255, 255}, kSteel{214, 222, 232}, kWood{128, 86, 52}, kGold{244, 200, 92};

// What a line of the list says about one figure.
struct Look {
	std::string kind, name;
	std::map<std::string, std::string> traits;

	bool Has(const std::string& trait) const { return traits.count(trait); }
	std::string Text(const std::string& trait) const { return Has(trait) ? traits.at(trait) : ""; }
	// A trait that is there but doesn't start with a number makes std::stof throw; `usual` stands
	// in only for a missing one.
	float Number(const std::string& trait, float usual) const { return Has(trait) ? std::stof(traits.at(trait)) : usual; }
	Color Paint(const std::string& trait, Color usual = kWhite) const {
		if (!Has(trait)) return usual;
		// Hexadecimal red, green and blue: f4c85c gives 244, 200 and 92.
		const unsigned long rgb = std::stoul(traits.at(trait), nullptr, 16);
		return {uint8_t(rgb >> 16), uint8_t(rgb >> 8), uint8_t(rgb)};
	}
};

// One picture of a movement. All figures look to the right; `back` shows them from behind.
struct Pose {
	// StepsOf takes everything from kAttack on for a battle movement, so the paces of the map must
	// stay before it.
	enum Pace {
		kStand,
		kRun,
		kRide,
		// in a battle, once
		kAttack,
		kCast,
		kStruck,
		kFall
	};
	Pace pace = kStand;
	bool back = false;
	float phase = 0; // 0 to 1, over and over
	float seat = 0; // height of the mount

	// A shift of 0.5 gives the opposite limb: at phase 0.25 the swing is 1, and with the shift it
	// is -1.
	float Swing(float shift = 0) const { return pace == kRun ? std::sin((phase + shift) * kTurn) : 0; }
	// Forwards: it draws back, and then strikes.
	float Lunge() const {
		static const float kBlow[] = {-0.3f, -0.5f, 0.3f, 1, 0.8f, 0.3f};
		if (pace == kStruck) return -0.7f;
		// One value for each of the six pictures. Phase 5/6 times 6 may come out just below 5, and
		// the added 0.01 keeps the cast from cutting it to 4. The phase must stay below 1, or the
		// index leaves the table.
		return pace == kAttack ? kBlow[int(phase * float(std::size(kBlow)) + 0.01f)] : 0;
	}
	// Half a circle, so the arms go up and come down again once: 0 at the start, 1 at phase 0.5.
	float Raise() const { return pace == kCast ? std::sin(phase * kTurn / 2) : 0; }
	// Full at phase 2/3, so the last two of the six pictures show the figure lying still.
	float Slump() const { return pace == kFall ? std::min(1.f, phase * 1.5f) : 0; }
	// Running takes the absolute value, which gives two bounces in a cycle, one for each step of
	// the legs. A rider is lifted by the height of the seat.
	float Bob() const { return pace == kRun ? std::abs(std::sin(phase * kTurn)) * 3 : pace == kRide ? seat + std::sin(phase * kTurn)
																									: std::sin(phase * kTurn) * 0.8f; }
};

constexpr int kStandSteps = 4, kRunSteps = 8;
// Must match the number of values in kBlow, one for each picture.
constexpr int kBattleSteps = 6;
int StepsOf(Pose::Pace pace) {
	// Asked first, because kStruck also lies beyond kAttack and would get six pictures.
	if (pace == Pose::kStruck) return 1;
	if (pace >= Pose::kAttack) return kBattleSteps;
	return pace == Pose::kRun ? kRunSteps : kStandSteps;
}

Color Darker(Color c) { return {uint8_t(c.r * 3 / 4), uint8_t(c.g * 3 / 4), uint8_t(c.b * 3 / 4)}; }

// ---- People

struct Body {
	Point hip, neck, head, nearHand, farHand, nearShoulder, farShoulder;
};

// The one source of a person's joints. DrawPerson and DrawWeapon both use it, so that a weapon
// painted on a sheet of its own still meets the hand.
Body BodyOf(const Pose& pose) {
	// A runner leans by a fixed 4. In an attack the lean follows the blow: -4 when drawn back
	// furthest, 8 when it strikes.
	const float lean = pose.pace == Pose::kRun ? 4 : pose.Lunge() * 8, bob = pose.Bob(), slump = pose.Slump();
	const float side = pose.back ? 1 : -1; // where the near arm hangs
	Body body;
	// The slump moves each joint by its own way. At 1, and apart from the bob, hip, neck and head
	// are 13, 22 and 18 above the ground in place of 29, 54 and 74, so the body lies flat.
	body.hip = Point{0, 29 + bob} + Point{-14, -16} * slump;
	body.neck = Point{lean, 54 + bob} + Point{10, -32} * slump;
	body.head = Point{lean + 1, 74 + bob} + Point{27, -56} * slump;
	body.nearShoulder = body.neck + Point{side * 9, -4};
	body.farShoulder = body.neck + Point{-side * 9, -3};
	// The hands swing against each other, and both rise a little at the ends of the swing.
	body.nearHand = body.nearShoulder + Point{side * 3 + pose.Swing() * 11, -19 + std::abs(pose.Swing()) * 3};
	body.farHand = body.farShoulder + Point{-side * 3 - pose.Swing() * 11, -19 + std::abs(pose.Swing()) * 3};
	if (pose.pace == Pose::kRide) body.nearHand = body.farHand = body.neck + Point{16, -20}; // at the reins
	// Seen from behind, a blow goes away from the viewer, so the hand moves sideways by 2 instead
	// of 18. The absolute value lifts it both when drawing back and when striking.
	body.nearHand = body.nearHand + Point{pose.Lunge() * (pose.back ? 2.f : 18.f), std::abs(pose.Lunge()) * 14 + pose.Raise() * 34 + slump * 6};
	body.farHand = body.farHand + Point{pose.Raise() * 6, pose.Raise() * 34 + slump * 6};
	return body;
}

void DrawLeg(Painter& to, const Look& look, const Body& body, const Pose& pose, bool isNear) {
	// Without trousers the leg takes the colour of the trim, and white if that is missing too.
	const Color cloth = look.Paint("trousers", look.Paint("trim")), shade = isNear ? cloth : Darker(cloth);
	const Point hip = body.hip + Point{isNear ? -4.f : 4.f, 0};
	if (pose.pace == Pose::kRide) {
		// The mount hides the far leg.
		if (!isNear) return;
		const Point knee = hip + Point{12, -8}, foot = knee + Point{-5, -16};
		to.Draw({{hip, knee, 6, 5}, {knee, foot, 5, 4}}, shade);
		return to.Draw({{foot + Point{0, -1}, foot + Point{5, -2}, 4, 3}}, kDark);
	}
	// The near leg is half a cycle off the near arm, as in a real walk. The cosine is positive
	// just while the foot moves forwards, so it is lifted on its way ahead and stays on the ground
	// on its way back.
	const float swing = pose.Swing(isNear ? 0.5f : 0), lift = pose.pace == Pose::kRun ? std::max(0.f, std::cos((pose.phase + (isNear ? 0.5f : 0)) * kTurn)) * 8 : 0;
	// The foot's height doesn't depend on the bob, so the body bounces over feet that keep to the
	// ground. The knee lies half-way and a little in front.
	const Point foot{hip.x + swing * 13, 4 + lift}, knee = (hip + foot) * 0.5f + Point{3 + lift / 2, 0};
	to.Draw({{hip, knee, 5.5f, 5}, {knee, foot, 5, 4}}, shade);
	to.Draw({{foot + Point{-1, -1}, foot + Point{5, -1}, 4, 3}}, kDark);
}

void DrawArm(Painter& to, const Look& look, Point shoulder, Point hand, bool isNear) {
	const Color sleeve = look.Paint("robe");
	const Point elbow = (shoulder + hand) * 0.5f + Point{-2, -1};
	// The hand is painted before the sleeve, which covers the wrist; the sleeve ends at 0.7 of the
	// way from elbow to hand.
	to.Draw({{hand, 3.6f}}, look.Paint("skin"));
	to.Draw({{shoulder, elbow, 4.5f, 4.5f}, {elbow, elbow + (hand - elbow) * 0.7f, 4.5f, 5.5f}}, isNear ? sleeve : Darker(sleeve));
}

// What hangs down behind the back.
void DrawLongHair(Painter& to, const Look& look, const Body& body, const Pose& pose) {
	const Color hair = look.Paint("hair");
	// Hair streams back by 8 in a run. From the front it hangs behind the head, from the back it
	// is centred.
	const float blow = pose.pace == Pose::kRun ? 8 : 0, side = pose.back ? 0 : -8;
	const Point top = body.head + Point{side, 2};
	if (look.Text("style") == "long") to.Draw({{top, top + Point{-blow, -32}, 12, 8}}, hair);
	if (look.Text("style") == "tail") to.Draw({{top + Point{-4, 8}, top + Point{-12 - blow, -10}, 5, 5}, {top + Point{-12 - blow, -10}, top + Point{-9 - blow * 1.5f, -28}, 5, 2}}, hair);
}

void DrawHead(Painter& to, const Look& look, const Body& body, const Pose& pose) {
	const Color hair = look.Paint("hair"), skin = look.Paint("skin"), trim = look.Paint("trim");
	const std::string style = look.Text("style");
	const auto at = [&](float x, float y) { return body.head + Point{x, y}; };
	// Knot and buns come before the head, which then covers their lower parts.
	if (style == "knot") to.Draw({{at(-2, 18), 5.5f}}, hair);
	if (style == "buns")
		for (float x : {-12.f, 11.f}) to.Draw({{at(x, 13), 6}}, hair);
	if (pose.back) {
		to.Draw({{at(11, -4), 4}}, skin); // the ear
		to.Draw({{at(0, 1), 16}}, hair);
	} else {
		// The face is a smaller disc, moved forwards on the hair's disc. That leaves hair 7 wide
		// at the back (from -17 to -10) and none in front, where the face reaches 16 and the hair
		// 15.
		to.Draw({{at(-1, 1), 16}}, hair);
		to.Draw({{at(3, -2), 13}}, skin);
		to.Draw({{at(-9, 6), at(2, 11), 4.5f, 4}, {at(2, 11), at(13, 6), 4, 2.5f}}, hair, 1, false);
		for (float x : {1.f, 10.f}) {
			to.Draw({{at(x, -3), 2, 1.5f}}, kDark, 1, false);
			to.Draw({{at(x + 0.6f, -1.6f), 0.8f}}, kWhite, 1, false);
		}
		for (float x : {-3.f, 13.f}) to.Draw({{at(x, -8), 2.4f, 0.6f}}, {240, 130, 120}, 0.5f, false);
		if (look.Has("beard"))
			to.Draw({{at(6, -11), at(7, -22), 5, 1.5f}}, hair);
		else
			to.Draw({{at(4.5f, -9), at(7, -9), 0.8f, 0.8f}}, {176, 70, 60}, 1, false);
	}
	if (style == "knot" || style == "buns") to.Draw({{at(-11, 10), at(10, 11), 1.4f, 1.4f}}, trim, 1, false);
	if (style == "hat") {
		// The third number flattens a disc: a brim 22 wide to each side is only about 6 high.
		to.Draw({{at(0, 9), 22, 0.28f}}, {214, 184, 120});
		to.Draw({{at(0, 11), at(0, 21), 11, 1}}, {226, 200, 140});
	}
}

void DrawPerson(Painter& to, const Look& look, const Pose& pose) {
	const Body body = BodyOf(pose);
	const Color robe = look.Paint("robe"), trim = look.Paint("trim");
	// Long hair is behind the body when seen from the front, so it comes first; from the back it
	// covers the body and is painted after the head.
	if (!pose.back) DrawLongHair(to, look, body, pose);
	DrawArm(to, look, body.farShoulder, body.farHand, false);
	DrawLeg(to, look, body, pose, false);
	DrawLeg(to, look, body, pose, true);

	// A skirt reaches 17 below the hip, but for a rider only 5, or it would cover the bent leg.
	const Point hem = body.hip + Point{-pose.Swing() * 2, look.Has("skirt") && pose.pace != Pose::kRide ? -17.f : -5.f};
	to.Draw({{body.neck + Point{0, -6}, body.hip + Point{0, 4}, 10, 8.5f}, {body.hip + Point{0, 4}, hem, 8.5f, look.Has("skirt") ? 13.f : 10.5f}}, robe);
	to.Draw({{body.hip + Point{-8, 6}, body.hip + Point{8, 6}, 2, 2}}, trim, 1, false);
	if (!pose.back) to.Draw({{body.neck + Point{-5, 2}, body.neck + Point{4, -11}, 1.4f, 1.4f}, {body.neck + Point{8, 1}, body.neck + Point{4, -11}, 1.4f, 1.4f}}, trim, 1, false);

	if (pose.back) DrawArm(to, look, body.nearShoulder, body.nearHand, true);
	DrawHead(to, look, body, pose);
	if (pose.back) DrawLongHair(to, look, body, pose);
	// From the front the near arm lies over everything, while from the back it was painted before
	// the head.
	if (!pose.back) DrawArm(to, look, body.nearShoulder, body.nearHand, true);
}

void DrawWeapon(Painter& to, const Look& look, const Pose& pose) {
	const Point hand = BodyOf(pose).nearHand;
	const std::string weapon = look.Text("weapon");
	const auto at = [&](float x, float y) { return hand + Point{x, y}; };
	if (weapon == "staff") {
		const float out = pose.back ? 1 : -1; // past the head
		to.Draw({{at(-6 * out, -24), at(8 * out, 38), 1.8f, 1.8f}}, kWood);
		to.Draw({{at(9 * out, 43), 5.5f}}, {140, 220, 255});
		return;
	}
	// Whatever is neither staff nor sword becomes a short blade: its tip is at 19.5, 15.2 from the
	// hand, against 33, 26 for a sword.
	const float length = weapon == "sword" ? 1 : 0.55f;
	to.Draw({{at(3, 2), at(3 + 30 * length, 2 + 24 * length), 2.6f, 1}}, kSteel);
	to.Draw({{at(0, 5), at(5, -2), 1.5f, 1.5f}}, kGold);
}

void DrawFisher(Painter& to, const Look& look, const Pose& pose) {
	const Point hand = BodyOf(pose).nearHand, tip = hand + Point{42, 34 + std::sin(pose.phase * kTurn) * 2};
	// Seen from behind, the rod is beyond the body and must be painted before it; from the front
	// it comes after.
	if (pose.back) to.Draw({{hand, tip, 1.6f, 0.8f}}, kWood);
	DrawPerson(to, look, pose);
	if (!pose.back) to.Draw({{hand, tip, 1.6f, 0.8f}}, kWood);
	// The line ends at a fixed height by the float, so it stretches and shortens as the rod's tip
	// goes up and down.
	to.Draw({{tip, {tip.x + 3, 4}, 0.5f, 0.5f}}, kWhite, 0.7f, false);
	to.Draw({{{tip.x + 3, 3}, 2.5f}}, {220, 70, 60});
}

void DrawWings(Painter& to, const Look&, const Pose& pose) {
	const Point root = BodyOf(pose).neck + Point{pose.back ? 0.f : -4.f, -6};
	const float flap = std::sin(pose.phase * kTurn) * 6;
	for (float side : {-1.f, 1.f})
		for (int feather = 0; feather < 4; ++feather) {
			const auto f = float(feather);
			// The tips fan out from 42, 28 for the first feather to 24, -14 for the last. The flap
			// weighs 1, 0.75, 0.5 and 0.25, so the top feather moves most and the lowest hardly.
			to.Draw({{root + Point{side * 5, 0}, root + Point{side * (42 - f * 6), 28 - f * 14 + flap * (1 - f / 4)}, 3, 5}}, {uint8_t(250 - feather * 14), uint8_t(240 - feather * 18), 255}, 0.92f);
		}
}

// ---- Beasts

void DrawBeast(Painter& to, const Look& look, const Pose& pose) {
	const float s = look.Number("size", 1), legs = look.Number("legs", 24) * s, bob = pose.pace == Pose::kRun ? std::abs(pose.Swing()) * 3 : std::sin(pose.phase * kTurn) * 0.6f;
	const Color coat = look.Paint("coat"), mane = look.Paint("mane");
	const float ahead = look.Number("ahead", 0); // of the carriage that it draws
	// From the beast's own measures to the picture: scaled by its size, lifted by the length of
	// its legs, and moved ahead by a blow or by its place before a carriage.
	const auto at = [&](float x, float y) { return Point{x * s + pose.Lunge() * 12 + ahead, legs + y * s + bob}; };
	const Point chest = at(20, 9), rump = at(-22, 9);

	to.Draw({{at(-32, 12), at(-46, pose.back ? 14.f : 2.f), 4 * s, 2 * s}}, mane); // tail
	for (int leg = 0; leg < 4; ++leg) {
		// Legs 0 to 3 are far hind, near hind, far front and near front.
		const bool isNear = leg % 2, isFront = leg / 2;
		// Legs 0 and 3 swing together, and 1 and 2 against them, so diagonal pairs move as in a
		// trot.
		const float swing = pose.Swing(isNear == isFront ? 0 : 0.5f) * 10 * s;
		const Point top = (isFront ? chest : rump) + Point{isNear ? -3 * s : 5 * s, -4 * s};
		// Hooves keep to the ground whatever the trunk does. Those of the far side stand 3 higher,
		// which gives depth.
		to.Draw({{top, {top.x + swing, 4 + (isNear ? 0.f : 3.f)}, 6 * s, 3.6f * s}}, isNear ? coat : Darker(coat));
	}
	const Point neck = at(36, pose.back ? 34.f : 24.f), nose = neck + Point{12 * s, (pose.back ? 2.f : -7.f) * s};
	to.Draw({{chest, neck, 10 * s, 7 * s}}, coat);
	to.Draw({{rump, chest, 14 * s, 13 * s}}, coat);
	if (look.Has("stripes"))
		for (float x : {-22.f, -11.f, 0.f, 11.f}) to.Draw({{at(x, 21), at(x + 2, 8), 1.6f * s, 0.8f * s}}, kDark, 0.8f, false);
	if (look.Has("shell")) {
		to.Draw({{at(-1, 14), 27 * s, 0.62f}}, mane);
		for (float x : {-14.f, 0.f, 13.f}) to.Draw({{at(x, 18), 5 * s, 0.7f}}, coat, 1, false);
	} else {
		to.Draw({{at(18, 20), neck + Point{-4 * s, 6 * s}, 4 * s, 5 * s}}, mane); // mane
	}
	for (float x : {-3.f, 4.f}) to.Draw({{neck + Point{x * s, 6 * s}, neck + Point{(x - 2) * s, 14 * s}, 3 * s, 1 * s}}, coat); // ears
	// Each further horn starts 6 and ends 9 further back than the one before: the first goes from
	// 5 to 13, the second from -1 to 4, so they spread.
	for (int horn = 0; horn < int(look.Number("horns", 0)); ++horn) to.Draw({{neck + Point{(5 - 6 * float(horn)) * s, 6 * s}, neck + Point{(13 - 9 * float(horn)) * s, 24 * s}, 2.6f * s, 0.6f * s}}, kGold);
	if (look.Has("spikes"))
		for (float x : {-22.f, -11.f, 0.f, 11.f}) to.Draw({{at(x, 20), at(x - 4, 30), 4 * s, 0.8f * s}}, mane);
	to.Draw({{neck, nose, 8 * s, 5 * s}}, coat);
	// From behind there is neither eye nor nose.
	if (pose.back) return;
	to.Draw({{neck + Point{4 * s, 1 * s}, 1.8f * s, 1.3f}}, kDark, 1, false);
	to.Draw({{nose + Point{4 * s, 0}, 1.6f * s}}, kDark, 1, false);
}

void DrawBird(Painter& to, const Look& look, const Pose& pose) {
	// Only the wing shows the movement: it beats by 14 in a run and by 3 at rest.
	const float s = look.Number("size", 1), flap = std::sin(pose.phase * kTurn) * (pose.pace == Pose::kRun ? 14.f : 3.f);
	const Color coat = look.Paint("coat"), mane = look.Paint("mane");
	const auto at = [&](float x, float y) { return Point{x * s + pose.Lunge() * 14, y * s}; };
	for (float x : {-3.f, 5.f}) to.Draw({{at(x, 14), at(x + 2, 3), 1.6f * s, 1.6f * s}}, kGold);
	for (float y : {14.f, 22.f, 30.f}) to.Draw({{at(-10, 20), at(-29, y), 4 * s, 2 * s}}, mane); // tail
	to.Draw({{at(-6, 21), at(6, 24), 10 * s, 11 * s}}, coat);
	for (float x : {6.f, 11.f}) to.Draw({{at(13, 46), at(x, 56), 2.4f * s, 1 * s}}, mane); // crest
	if (!pose.back) to.Draw({{at(21, 38), at(29, 35), 4 * s, 1 * s}}, kGold);
	to.Draw({{at(14, 38), 9 * s}}, coat);
	to.Draw({{at(2, 25), at(-16, 26 + flap), 7 * s, 3 * s}}, mane); // wing
	if (!pose.back) to.Draw({{at(17, 40), 1.8f * s, 1.3f}}, kDark, 1, false);
}

void DrawSlime(Painter& to, const Look& look, const Pose& pose) {
	const float squash = std::sin(pose.phase * kTurn) * (pose.pace == Pose::kRun ? 0.18f : 0.06f), hop = pose.pace == Pose::kRun ? std::max(0.f, std::sin(pose.phase * kTurn)) * 9 : 0;
	const float high = 0.8f + squash;
	// The middle rises with the height, so the base stays put while the slime is squashed: at 0.62
	// it lies at 16.9 - 15.5 = 1.4, at 0.98 at 25.5 - 24.5 = 1. Only the hop takes it off the
	// ground.
	const Point middle{pose.Lunge() * 22, 24 * high + 2 + hop};
	to.Draw({{middle, 25, high}}, look.Paint("coat"));
	to.Draw({{middle + Point{-9, 10}, 5, 0.6f}}, kWhite, 0.5f, false);
	if (pose.back) return;
	for (float x : {4.f, 15.f}) to.Draw({{middle + Point{x, 2}, 2.6f, 1.4f}}, kDark, 1, false);
}

void DrawWheel(Painter& to, float x, float radius, Color wood, const Pose& pose) {
	const Point hub{x, radius + 1};
	to.Draw({{hub, radius}}, kWood);
	to.Draw({{hub, radius * 0.7f}}, wood, 1, false);
	for (float spoke : {0.f, 0.25f}) {
		// A quarter of a circle in each cycle. The two crossed spokes look the same after that, so
		// the last picture runs on into the first. The minus turns the wheel clockwise, as it
		// rolls to the right.
		const float turn = (spoke - (pose.pace == Pose::kRun ? pose.phase / 4 : 0)) * kTurn;
		const Point rim = Point{std::cos(turn), std::sin(turn)} * (radius * 0.75f);
		to.Draw({{hub - rim, hub + rim, 1.2f, 1.2f}}, kWood, 1, false);
	}
}

void DrawCart(Painter& to, const Look& look, const Pose& pose) {
	const Color wood = look.Paint("coat");
	to.Draw({{{-30, 26}, {30, 26}, 7, 7}}, wood);
	for (float x : {-20.f, 0.f, 20.f}) to.Draw({{{x, 39}, 11, 0.8f}}, {236, 208, 110});
	to.Draw({{{30, 26}, {50, 20}, 2.5f, 2}}, Darker(wood));
	for (float x : {-19.f, 19.f}) DrawWheel(to, x, 12, wood, pose);
}

// A wedding's: its horse is a figure of its own.
void DrawCarriage(Painter& to, const Look& look, const Pose& pose) {
	const Color coat = look.Paint("coat");
	// The shaft reaches to x = 86, towards the horse, which has a sheet of its own and is placed
	// by its trait `ahead`.
	to.Draw({{{40, 34}, {86, 30}, 2.5f, 2}}, kWood);
	to.Draw({{{-30, 44}, {30, 44}, 16, 16}, {{-34, 70}, {34, 70}, 10, 10}}, coat);
	for (float x : {-18.f, 18.f}) to.Draw({{{x, 56}, {x, 68}, 9, 9}}, pose.back ? Darker(coat) : Color{255, 238, 200});
	to.Draw({{{-42, 84}, {42, 84}, 5, 5}}, kGold);
	to.Draw({{{-24, 92}, {24, 92}, 7, 7}}, coat);
	to.Draw({{{0, 104}, 6}}, kGold);
	for (float x : {-40.f, 40.f}) to.Draw({{{x, 78}, {x, 66}, 2, 4}}, kGold); // tassels
	for (float x : {-26.f, 26.f}) DrawWheel(to, x, 17, kGold, pose);
}

// ---- Marks

void DrawRing(Painter& to, const Look& look, const Pose& pose) {
	const Color color = look.Paint("color");
	to.Ring({{0, 0}, 44, 0.45f}, 5, color, 0.75f);
	for (int spark = 0; spark < 4; ++spark) {
		// In one cycle a spark moves a quarter of the circle, to where the next one began, so four
		// alike sparks circle without a jump.
		const float turn = (pose.phase + float(spark)) * kTurn / 4;
		to.Draw({{{std::cos(turn) * 42, std::sin(turn) * 19}, 4}}, color, 0.95f, false);
	}
}

void DrawBurst(Painter& to, const Look& look, const Pose& pose) {
	for (float late : {0.f, 0.35f}) {
		// The second ring starts 0.35 later and follows the first; each grows from a radius of 8
		// and fades with its age.
		const float age = pose.phase - late;
		if (age >= 0) to.Ring({{0, 0}, 8 + age * 32, 0.5f}, 4, look.Paint("color"), 1 - age);
	}
}

// A way out of a scene: light that turns in a standing oval.
void DrawGate(Painter& to, const Look& look, const Pose& pose) {
	const Color color = look.Paint("color");
	const Point middle{0, 56};
	to.Draw({{{0, 4}, 36, 0.3f}}, color, 0.3f, false);
	for (float size : {34.f, 26.f, 18.f}) to.Draw({{middle, size, 1.45f}}, color, 0.24f, false);
	to.Ring({middle, 35, 1.45f}, 4, color, 0.95f);
	for (int spark = 0; spark < 9; ++spark) {
		// Every third spark is larger and runs along the rim, the others at 0.6 of the way. The
		// heights below use 51 because the oval is 35 * 1.45 high.
		const float turn = (pose.phase + float(spark)) * kTurn / 9, far = spark % 3 == 0 ? 1 : 0.6f;
		to.Draw({{middle + Point{std::cos(turn) * 35 * far, std::sin(turn) * 51 * far}, spark % 3 == 0 ? 4.f : 2.5f}}, kWhite, 0.9f, false);
	}
}

void DrawOrb(Painter& to, const Look& look, const Pose& pose) {
	const Point middle{0, 24 + std::sin(pose.phase * kTurn) * 3};
	to.Draw({{middle, 15}}, look.Paint("color"), 0.35f, false);
	to.Draw({{middle, 8}}, look.Paint("color"));
	to.Draw({{middle + Point{-2, 3}, 2.5f}}, kWhite, 0.8f, false);
}

void DrawSwords(Painter& to, const Look&, const Pose& pose) {
	// Half a circle, so the swords part by up to 6 and close again once. `side` mirrors the one
	// sword into the other.
	const float apart = std::abs(std::sin(pose.phase * kTurn / 2)) * 6;
	for (float side : {-1.f, 1.f}) {
		const auto at = [&](float x, float y) { return Point{side * (x + apart), y}; };
		to.Draw({{at(-12, 30), at(10, 4), 1, 3}}, kSteel);
		to.Draw({{at(5, 3), at(14, 10), 1.8f, 1.8f}}, kGold);
		to.Draw({{at(10, 5), at(14, 0), 2, 2}}, kWood);
	}
}

void DrawSign(Painter& to, const Look& look, const Pose& pose) {
	const float up = 4 + std::sin(pose.phase * kTurn) * 2;
	const auto at = [&](float x, float y) { return Point{x, y + up}; };
	// Any other text gives the question mark, put together from short strokes.
	if (look.Text("sign") == "!")
		to.Draw({{at(0, 14), at(0, 34), 3, 6}, {at(0, 4), 4}}, look.Paint("color"));
	else
		to.Draw({{at(-8, 29), at(-3, 35), 3.5f, 3.5f}, {at(-3, 35), at(5, 34), 3.5f, 3.5f}, {at(5, 34), at(7, 27), 3.5f, 3.5f}, {at(7, 27), at(0, 19), 3.5f, 3.5f}, {at(0, 19), at(0, 14), 3.5f, 3}, {at(0, 4), 4}}, look.Paint("color"));
}

// ---- Effects of a battle

// Rays and sparks that fly apart.
void DrawBlast(Painter& to, const Look& look, const Pose& pose) {
	const Color color = look.Paint("color");
	// An attack has six pictures, so the last phase is 5/6 and `left` is 1 - 5/6 * 1.2 = 0. With
	// another number of steps the last picture wouldn't be empty.
	const float reach = 16 + pose.phase * 44, left = 1 - pose.phase * 1.2f; // the last picture is empty: it may be held
	to.Ring({{0, 0}, reach * 0.8f}, 2 + 5 * left, color, left);
	for (int ray = 0; ray < 7; ++ray) {
		const float turn = (float(ray) + 0.3f) * kTurn / 7;
		const Point way{std::cos(turn), std::sin(turn)};
		// A ray's inner end catches up with the outer one: from 0 to 16 at the start, from 19 to
		// 38 at phase 0.5. Its opacity holds at 0.9 until `left` falls below 0.225.
		to.Draw({{way * (reach * pose.phase), way * reach, 1 + 6 * left, 1.5f}}, color, std::min(0.9f, 4 * left), false);
	}
	to.Draw({{{0, 0}, 2 + 16 * left}}, kWhite, left, false);
}

// It flies to the left; the game turns it.
void DrawMissile(Painter& to, const Look& look, const Pose& pose) {
	to.Draw({{{-14, 0}, {32, std::sin(pose.phase * kTurn) * 5}, 12, 2}}, look.Paint("color"), 0.8f, false);
	to.Draw({{{-15, 0}, 6}}, kWhite, 0.9f, false);
}

// Tongues that rise around a fighter.
void DrawFlames(Painter& to, const Look& look, const Pose& pose) {
	for (int tongue = 0; tongue < 6; ++tongue) {
		// Steps of 0.37 scatter the ages, so the tongues don't rise in a row. fmod starts a tongue
		// again at the foot, and phase 1 equals phase 0, so the flames loop.
		const float age = std::fmod(pose.phase + float(tongue) * 0.37f, 1.f);
		const Point foot{float(tongue) * 14 - 35, age * 64};
		to.Draw({{foot, foot + Point{0, 20}, 6 - 4 * age, 1}}, look.Paint("color"), 0.85f - 0.6f * age, false);
	}
}

void DrawPointer(Painter& to, const Look& look, const Pose& pose) {
	const Point tip{0, 6 + std::sin(pose.phase * kTurn) * 3};
	to.Draw({{tip, tip + Point{-10, 13}, 3, 3}, {tip, tip + Point{10, 13}, 3, 3}, {tip, tip + Point{0, 26}, 3, 3}}, look.Paint("color"));
}

// ---- Files

using Draw = void (*)(Painter&, const Look&, const Pose&);

// Keeps references to the files and the look, so neither may go away before it. It is meant to be
// made and used on the spot.
class Sheets {
public:
	Sheets(const FigureFiles& files, const Look& look, Draw draw, int width, int height, Point foot) : m_files(files), m_look(look), m_draw(draw), m_width(width), m_height(height), m_foot(foot) {}

	// The views, one after the other. Each becomes an action; one animation may serve several pictures.
	void Add(const std::string& picture, const std::vector<std::string>& animations, std::vector<Pose> views) const {
		// Taken from the first view alone: all views of one picture must have the same number of
		// steps.
		const int steps = StepsOf(views.front().pace);
		Painter painter(steps * int(views.size()), m_width, m_height, m_foot);
		for (Pose& pose : views)
			for (int i = 0; i < steps; ++i, painter.Next()) {
				// Stops short of 1, which would repeat the first picture of a loop. A phase given
				// by the caller is overwritten.
				pose.phase = float(i) / float(steps);
				m_draw(painter, m_look, pose);
			}
		engine::savePng(m_files.picturePath(picture), painter.Picture());
		const std::vector<std::string> lines = Lines(steps, int(views.size()));
		for (const std::string& animation : animations) m_files.addAnimation(animation, lines);
	}
	void Add(const std::string& name, std::vector<Pose> views) const { Add(name, {name}, std::move(views)); }

private:
	std::vector<std::string> Lines(int steps, int views) const {
		std::vector<std::string> lines;
		const auto add = [&](auto... words) {
			std::ostringstream line;
			((line << words << ' '), ...);
			lines.push_back(line.str());
		};
		for (int i = 0; i < steps * views; ++i) {
			add("module", i * m_width, 0, m_width, m_height);
			// Shifts each picture so that the foot comes to lie on the animation's origin, with y
			// downwards here: a cell of 112 by 176 with its foot at 56, 8 is put at -56, -168.
			add("frame", int(-m_foot.x), int(m_foot.y) - m_height, i, 0);
		}
		const auto addAction = [&](int view) {
			std::string action = "action";
			// Frames are numbered through all views: with four steps, view 1 becomes "action 4 5 6
			// 7".
			for (int i = 0; i < steps; ++i) action += ' ' + std::to_string(view * steps + i);
			lines.push_back(action);
		};
		for (int view = 0; view < views; ++view) addAction(view);
		if (views == 2) // a battle asks for three more
			for (int view : {1, 1, 0}) addAction(view);
		return lines;
	}

	const FigureFiles& m_files;
	const Look& m_look;
	Draw m_draw;
	int m_width, m_height;
	Point m_foot;
};

// The front comes first. Lines relies on that order when it repeats views for a battle.
std::vector<Pose> BothViews(Pose::Pace pace, float seat = 0) { return {{pace, false, 0, seat}, {pace, true, 0, seat}}; }

// Files of a hero: on foot and on every mount, each with its weapon and wings as layers of their own.
void DrawHero(const FigureFiles& files, const Look& look, const std::vector<Look>& mounts) {
	// Body, weapon and wings share one size of cell and one foot, or the layers wouldn't fit on
	// each other.
	const auto layer = [&](Draw draw) { return Sheets(files, look, draw, 112, 176, {56, 8}); };
	const Sheets body = layer(DrawPerson), weapon = layer(DrawWeapon), wings = layer(DrawWings);
	const std::string figure = look.name + '_';
	static const std::pair<const char*, Pose::Pace> kStates[] = {{"fd", Pose::kStand}, {"pb", Pose::kRun}, // on the map; the others in battle
		{"zd", Pose::kStand}, {"gj", Pose::kAttack}, {"gj1", Pose::kAttack}, {"sf", Pose::kCast}, {"bj", Pose::kStruck}, {"sw", Pose::kFall}};
	for (const char* ascended : {"", "fs_"}) {
		for (const auto& [state, pace] : kStates) {
			body.Add("hero/" + figure + "0_" + ascended + state, BothViews(pace));
			weapon.Add("hero/" + figure + "1_" + ascended + "d_" + state, BothViews(pace));
		}
	}
	wings.Add("Wings/W_1_zd", {"Wings/" + figure + "W_1_zd"}, BothViews(Pose::kStand));
	std::vector<std::string> ridden;
	for (const Look& mount : mounts) ridden.push_back("Wings/" + figure + "W_1_" + mount.name + "_zd");
	// One picture with a fixed seat of 12 serves the animations of all mounts.
	wings.Add("Wings/W_1_qczd", ridden, BothViews(Pose::kRide, 12));
	for (const Look& mount : mounts) {
		// 29 is the height of the hip in BodyOf. A seat of 40 gives 11, which lifts the rider's
		// hip to 40.
		const float seat = mount.Number("seat", 40) - 29;
		for (const char* pace : {"_zd", "_pb"}) {
			const std::string name = mount.name + pace;
			// The body's files of F_c take a capital in this prefix, while the weapon's keep the
			// small letter. File names may be case sensitive, so both spellings must stay.
			for (const char* ascended : {"", look.name == "F_c" ? "Fs_" : "fs_"}) body.Add("Ride/" + figure + "0_" + ascended + name, BothViews(Pose::kRide, seat));
			for (const char* ascended : {"", "fs_"}) weapon.Add("Ride/" + figure + "1_" + ascended + "d_" + name, BothViews(Pose::kRide, seat));
		}
	}
}

// ---- Portraits: the same figures, large

void DrawPortrait(const FigureFiles& files, const Look& look, const std::string& name, const std::vector<Draw>& layers, int width, int height, Point foot, float scale) {
	// A single cell with the default pose: standing, from the front, at phase 0. The foot is given
	// in pixels of the finished picture, and a negative height puts the feet below its edge.
	Painter painter(1, width, height, foot, scale);
	for (Draw draw : layers) draw(painter, look, {});
	engine::savePng(files.picturePath(name), painter.Picture());
}

void DrawHeroPortraits(const FigureFiles& files, const Look& look) {
	const std::string name = "UI/heroImage/" + look.Text("portrait") + '_';
	DrawPortrait(files, look, name + "quanshen", {DrawPerson, DrawWeapon}, 400, 560, {190, 30}, 5.2f);
	DrawPortrait(files, look, name + "banshen", {DrawPerson, DrawWeapon}, 220, 220, {108, -60}, 2.8f);
	// The head's middle is at 1, 74 in BodyOf; times 1.9 and moved by the foot it lands at about
	// 45, 41, near the centre of the 90 pixels.
	DrawPortrait(files, look, name + "touxiang", {DrawPerson}, 90, 90, {43, -100}, 1.9f);
	DrawPortrait(files, look, name + "tou", {DrawPerson}, 70, 70, {33, -78}, 1.5f);
}

void DrawBeastPortraits(const FigureFiles& files, const Look& look, Draw draw) {
	const float size = look.Number("size", 1), legs = look.Number("legs", 24);
	// The scale below divides by the size, so the legs are always legs * 1.25 pixels long. Moving
	// the foot down by that much leaves them out of the picture and brings the neck to 33, 34 of
	// 72.
	const Point foot = look.kind != "beast" ? Point{36, 4} : Point{-12, 4 - legs * 1.25f}; // of a beast the head alone
	DrawPortrait(files, look, "MonsterHead/MonsterHead" + look.name, {draw}, 72, 72, foot, 1.25f / size);
	for (const char* body : {"MonsterBody/Monsterbody", "MonsterBody/MonsterBody"}) // the game asks for both
		DrawPortrait(files, look, body + look.name, {draw}, 170, 230, {82, 60}, 1.5f / size);
	DrawPortrait(files, look, "Petchouqu/petname_" + look.name, {draw}, 340, 400, {160, 110}, 3 / size); // its name is put below its feet
}

// A file for each of its `endings`, which are written _h,_s.
void DrawEffect(const Sheets& sheets, const Look& look, Pose::Pace pace) {
	std::istringstream endings(look.Text("endings") + ',');
	// "_h,_s" is cut at its commas and gives two files with the same pictures, one for each
	// ending.
	for (std::string ending; std::getline(endings, ending, ',');) sheets.Add(look.name + ending, {{pace}});
}

void DrawFigure(const FigureFiles& files, const Look& look, const std::vector<Look>& mounts) {
	// The portraits don't end the function: the same figure goes on to its sheets below.
	if (look.kind == "hero") DrawHeroPortraits(files, look);
	if (look.kind == "npc") DrawPortrait(files, look, "npchead/npchead" + look.name, {DrawPerson}, 170, 230, {82, -60}, 2.7f);
	if (look.kind == "beast") DrawBeastPortraits(files, look, DrawBeast);
	if (look.kind == "bird") DrawBeastPortraits(files, look, DrawBird);
	if (look.kind == "slime") DrawBeastPortraits(files, look, DrawSlime);
	const auto moving = [&](const std::string& name, Draw draw) {
		const Sheets sheets(files, look, draw, 128, 104, {60, 8});
		sheets.Add(name + "_zd", BothViews(Pose::kStand));
		sheets.Add(name + "_pb", BothViews(Pose::kRun));
		if (look.kind == "mount" || look.kind == "cart") return;
		// Both states show the same blow, so two files are written with equal pictures.
		for (const char* state : {"_gj", "_sf"}) sheets.Add(name + state, BothViews(Pose::kAttack));
		sheets.Add(name + "_bj", BothViews(Pose::kStruck));
	};
	if (look.kind == "hero") return DrawHero(files, look, mounts);
	if (look.kind == "mount") return moving("Ride/R_" + look.name, DrawBeast);
	if (look.kind == "beast") return moving("Monster/btm" + look.name, DrawBeast);
	if (look.kind == "bird") return moving("Monster/btm" + look.name, DrawBird);
	if (look.kind == "slime") return moving("Monster/btm" + look.name, DrawSlime);
	if (look.kind == "holy") return moving("HolyBeast/bthb" + look.name, DrawBeast);
	if (look.kind == "cart") return moving("Monster/btm" + look.name, DrawCart);
	if (look.kind == "npc") { // a file for each view
		const Sheets sheets(files, look, DrawPerson, 80, 112, {40, 8});
		// With a single view, Lines adds no actions for a battle.
		sheets.Add("NPC/NPC" + look.name + "_1", {{Pose::kStand, false}});
		sheets.Add("NPC/NPC" + look.name + "_2", {{Pose::kStand, true}});
		return;
	}
	if (look.kind == "carriage") return Sheets(files, look, DrawCarriage, 160, 124, {60, 8}).Add(look.name, BothViews(Pose::kRun));
	// DrawBeast moves the horse by `ahead`, and the foot moves back by as much, so it stays within
	// its cell. The frame's offset then carries the distance: with 80 the foot is at -20 and the
	// frame starts at 20, in front of the carriage.
	if (look.kind == "steed") return Sheets(files, look, DrawBeast, 128, 104, {60 - look.Number("ahead", 0), 8}).Add(look.name, BothViews(Pose::kRun));
	if (look.kind == "fisher") return Sheets(files, look, DrawFisher, 136, 112, {56, 8}).Add(look.name, BothViews(Pose::kStand));
	// For marks and effects the pace chiefly sets the number of pictures: eight for kRun, six for
	// kAttack, four for kStand.
	if (look.kind == "ring") return Sheets(files, look, DrawRing, 100, 56, {50, 28}).Add(look.name, {{Pose::kRun}});
	if (look.kind == "burst") return Sheets(files, look, DrawBurst, 88, 48, {44, 24}).Add(look.name, {{Pose::kRun}});
	if (look.kind == "gate") return Sheets(files, look, DrawGate, 88, 120, {44, 8}).Add(look.name, {{Pose::kRun}});
	if (look.kind == "orb") return Sheets(files, look, DrawOrb, 40, 48, {20, 0}).Add(look.name, {{Pose::kStand}});
	if (look.kind == "swords") return Sheets(files, look, DrawSwords, 56, 40, {28, 2}).Add(look.name, {{Pose::kStand}});
	if (look.kind == "sign") return Sheets(files, look, DrawSign, 36, 52, {18, 2}).Add(look.name, {{Pose::kStand}});
	if (look.kind == "blast") return DrawEffect(Sheets(files, look, DrawBlast, 128, 128, {64, 64}), look, Pose::kAttack);
	if (look.kind == "missile") return DrawEffect(Sheets(files, look, DrawMissile, 72, 32, {32, 16}), look, Pose::kStand);
	if (look.kind == "flames") return DrawEffect(Sheets(files, look, DrawFlames, 88, 96, {44, 8}), look, Pose::kRun);
	if (look.kind == "pointer") return DrawEffect(Sheets(files, look, DrawPointer, 32, 42, {16, 0}), look, Pose::kStand);
	if (look.kind == "shadow") {
		Painter painter(1, 64, 28, {32, 14});
		// Three thin layers make a soft edge: the rim has an opacity of 0.16, the middle 1 - 0.84
		// * 0.84 * 0.84, about 0.41. This kind gets a picture but no animation.
		for (float r : {30.f, 25.f, 20.f}) painter.Draw({{{0, 0}, r, 0.42f}}, {0, 0, 0}, 0.16f, false);
		engine::savePng(files.picturePath(look.name), painter.Picture());
	}
}

}

void DrawFigures(const std::vector<std::string>& lines, const FigureFiles& files) {
	std::vector<Look> looks, mounts;
	for (const std::string& line : lines) {
		std::istringstream words(line);
		Look look;
		words >> look.kind >> look.name;
		// Cut at the first '='. A word without one becomes both name and value, because npos + 1
		// is 0, and so a bare "skirt" or "beard" satisfies Has.
		for (std::string word; words >> word;) look.traits[word.substr(0, word.find('='))] = word.substr(word.find('=') + 1);
		looks.push_back(look);
		if (look.kind == "mount") mounts.push_back(look);
	}
	// Drawn only after the whole list has been read, since a hero needs all mounts, even those
	// that stand after it.
	for (const Look& look : looks) DrawFigure(files, look, mounts);
}
