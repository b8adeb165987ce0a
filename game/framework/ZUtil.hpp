#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Date.hpp"
#include "engine/core/Math.hpp"
#include "engine/core/Ref.hpp"
#include "engine/core/Text.hpp"
#include "game/Game.hpp"
#include "game/hub/enums/Country_Use_Lang.hpp"

namespace engine {
class Collider;
class Component;
class Font;
template <class T>
class Held;
struct Hit;
class Image;
class Routine;
class SceneObject;
class Sprite;
class Tween;
class Value;
}  // namespace engine

namespace game {

struct BulletHit;
enum class EffectID;
class FastCollider;

/// The helpers that every part of the game calls. Each group has a source file of its own.
class ZUtil {
public:
    ZUtil() = delete;

    // ---- Texts and languages. Without a hub the language is English.

    /// The text in the player's language, from the built-in table, else from the downloaded one, else "E:" and the id.
    /// It stays valid for as long as the program runs.
    static const std::string& GetString(int idString, bool forceFromCDNOnly = false);
    /// The same in English, for logs and analytics.
    static const std::string& GetLogString(int idString);
    /// Translates an English wording; without `forceLang`, only once the player has left the title screen.
    static std::string GetString(std::string_view str, bool forceLang = false);

    /// The text with its "{0}", "{1}" filled in. A placeholder without a value stays, and is logged once.
    static std::string ParseString(int strId, const std::vector<std::string>& myParams, bool forceFromCDNOnly = false);
    template <class... Args>
    requires requires(const Args&... values) { (ToText(values), ...); }
    static std::string ParseString(int strId, const Args&... values) {
        return ParseString(strId, std::vector<std::string>{ToText(values)...});
    }

    /// Codes are upper case, such as "DE" or "BR". An unknown one is English.
    static std::string_view GetNameCountryByCode(std::string_view ctCode);
    static Country_Use_Lang GetLangCountryByCode(std::string_view ctCode);
    /// None while the screen registry has no such font.
    static Ref<Font> GetCurFontByLang();

    /// Marks where a line may break in a language without blanks between its words.
    static constexpr char SPEC_SLIT_CHAR = '|';
    /// Whether it is such a language.
    static bool IsStpdLang(Country_Use_Lang lang);
    /// In such a language: whether a new line may begin with this character.
    static bool MayBreakBefore(char32_t character);
    /// In such a language these put the marks in, name the mark, give it no width and take the marks out. In all
    /// others lines break at blanks, and texts and widths stay as they are.
    static std::string AutoBreakingLine(std::string_view text);
    static char GetSplitChar();
    static float GlyphWidth(char32_t character, float glyphWidth);
    static std::string TrimText(std::string_view text);

    // ---- Time since the milestone, 2011-01-01, by the device's local clock.

    static std::int64_t GetNumberOfSecondsFromMilestone();
    static std::int64_t GetNumberOfMiliSecondsFromMilestone();
    static std::int64_t GetNumberOfMinutesFromMilestone();
    /// A number that tells one day from the next, with years of 365.24 days: not the calendar's count.
    static int GetNumberOfDayFromMilestone(int curDayOfYear);
    static int GetNumberOfDayFromMilestone();
    /// Calendar days; -1 for `Date::None`.
    static int GetNumberOfDayFromMilestoneServer(Date serverDatetime);
    static std::int64_t HourToMilliseconds(int hours) { return hours * std::int64_t{3'600'000}; }
    static std::int64_t TickToMilliseconds(std::int64_t ticks) { return ticks / Duration::StepsPerMs; }

    // ---- Durations and numbers as texts. A count of ticks is `Duration{ticks}`.

    /// "02 : 03 : 04 : 05"
    static std::string TimeToDayString(Duration inTime);
    /// "03 : 04 : 05", from one day on "2d 03:04:05"
    static std::string TimeToStringFull(Duration inTime);
    static std::string SecondToStringFull(std::int64_t timeinsecond);
    /// "59s", "1m ", "1h 0m ", "1d 0h 0m "
    static std::string SecondToTimeString(int timeinsecond);
    /// "45 : 00", from one hour on "30 : 00 : 05"; "00 : 00 : 00" when the time is up
    static std::string TimeToString(Duration inTime);
    static std::string TimeToString(int seconds);
    /// "62 : 05"
    static std::string SecondToShortString(int timeinsecond);

    /// "1,234,567"
    static std::string GetStringFormatNum(int value) { return Grouped(value); }
    /// "999", "1.5 k", "1,234 k"
    static std::string GetStringDamage(int damage);
    /// "4.50"
    static std::string ConvertFloatToString(float number);
    /// Whether it is a whole number of 32 bits.
    static bool IsNumber(std::string_view str);

    // ---- Sprites, assets and game data.

    /// Gives the sprite an atlas that holds its name, and answers whether there is one. Resets its rotation.
    static bool CheckAtlatHaveSprite(Ref<Sprite> sprite);
    static bool CheckAtlasGloveHaveSprite(Ref<Sprite> sprite);
    /// "#ffbf3a" or "0xffbf3a", always opaque. A text that is no such number is logged once and reads as 0.
    static Colour HexToColor(std::string_view hex);

    /// "AK47_Gold" gives "AK47_effect_Gold".
    static std::string ConvertSkinNameToEffectName(std::string_view skinName);
    /// Both are empty for a name that is no skin's.
    static std::vector<std::string> ConvertSkinNameToMaterialName(std::string_view skinNameWithoutSpace);
    static std::vector<std::string> ConvertHandSkinNameToMaterialName(std::string_view handSkinName);
    /// The template of a zombie's hat, shield or event piece; empty for other equipment.
    static std::string GetEquipmentSourcePath(int equipId);
    /// Empty for an effect without a row.
    static std::string GetPathEffByID(EffectID effectID);

    /// Draws a zombie's speed factor for a difficulty of 1..3.
    static float GetMovingTimeZombie(int difficulty);
    /// The level of an item of the inventory; that of a new gun when the player does not own it.
    static int GetLevelItem(int idItem);
    /// The title, with its step's number unless the achievement stands alone; empty without a row.
    static std::string GetNameAchievement(int idName, int achievementId, int skull);
    /// "Easy" for 1, "Medium" for 2, else "Hard".
    static std::string_view getMissionDifficulty(int id);

    static void SetLayerTree(Ref<SceneObject> object, int layer);
    static int GetZLayer(Ref<SceneObject> object);
    /// A point of the UI, moved onto the screen's pixel grid.
    static Vec3 GetPosPixelPerfect(const Vec3& curpos);
    /// Lets a listed field swing from `fromVal` to its present value, overshooting it. Times are seconds.
    static Ref<Tween> Shake(Ref<Component> target, float duration, std::string_view propName, const Value& fromVal,
                            float delayTime);

    // ---- Shots (battle/hits/ZUtil_Shots.cpp). A shot is the line from `lineStart` to `lineEnd`, thick when its
    // `radius` is above 0. Keep the lists from shot to shot, and their memory is reused.

    using Shapes = std::span<const Ref<FastCollider>>;

    /// The rough stage: every zombie's box, wall and object on the line, nearest first. False when there is none.
    static bool GetZombieColForGun(const Vec3& lineStart, const Vec3& lineEnd, float radius, std::vector<Hit>& hits);
    /// The fine stage: what the shot really hits of these, nearest first and at most `penetrateLimit` things.
    /// `src` is the shooter; none for the player.
    static bool GetZombiePartColForGun(const Vec3& lineStart, const Vec3& lineEnd, const std::vector<Hit>& hits,
                                       float radius, int penetrateLimit, bool isArmorPiercing,
                                       std::vector<BulletHit>& bulletHits, Ref<SceneObject> src = nullptr);
    /// Records the first of the shapes that the line touches, and counts it in `localPenetrate`.
    static bool CalculateBulletHit(const Vec3& fromPoint, const Vec3& toPoint, float radius,
                                   std::vector<BulletHit>& bulletHits, int& localPenetrate, Shapes shapes,
                                   Ref<SceneObject> src = nullptr);
    /// Inserts it behind all records that are no farther away.
    static void AddBulletHit(const BulletHit& hit, std::vector<BulletHit>& bulletHits);

    /// Appends each shape that the line touches, and where. Answers whether `touched` then holds any.
    static bool GetColForGun(const Vec3& lineStart, const Vec3& lineEnd, Shapes shapes, float radius,
                             std::vector<Vec3>& points, std::vector<Ref<FastCollider>>& touched);
    /// Of the touched shapes, the one whose point is nearest to `currentPos`; else none and the zero point.
    static bool GetFirstColForSkill(const Vec3& currentPos, const Vec3& lineStart, const Vec3& lineEnd, Shapes shapes,
                                    float radius, Vec3& point, Ref<FastCollider>& nearest);
    static bool GetFirstCollider(const Vec3& currentPos, const Vec3& lineStart, const Vec3& lineEnd, Shapes shapes,
                                 Vec3& point, Ref<FastCollider>& nearest);
    /// Fills the lists anew with up to `countBullet` touched shapes, drawn from those within `angle` of the line.
    static bool GetColForShotGun(const Vec3& lineStart, const Vec3& lineEnd, Shapes shapes, float radius,
                                 std::vector<Vec3>& points, std::vector<Ref<FastCollider>>& touched, float angle,
                                 int countBullet);

    // For shots that are only shown: each fills its two lists anew, and only zombies and their equipment are in the
    // way.
    static bool SimulateGetColForGun(const Vec3& lineStart, const Vec3& lineEnd, Shapes shapes, float radius,
                                     std::vector<Vec3>& points, std::vector<Ref<FastCollider>>& touched);
    static bool SimulateGetZombieColForGun(const Vec3& lineStart, const Vec3& lineEnd, float radius,
                                           std::vector<Vec3>& points, std::vector<Ref<Collider>>& colliders);
    static bool SimulateGetZombiePartColForGun(const Vec3& lineStart, const Vec3& lineEnd,
                                               const std::vector<Ref<Collider>>& zombies, float radius,
                                               std::vector<Vec3>& points, std::vector<Ref<FastCollider>>& touched);

    /// How many objects stand below it, at any depth.
    static int count_children(const SceneObject& object);

    // ---- Converters, text cleaners and storage.

    /// Each text followed by ";", and back; empty pieces are dropped.
    static std::string List2String(const std::vector<std::string>& list);
    static std::vector<std::string> String2List(std::string_view text);
    /// Joined by "-"; "none" for an empty list.
    static std::string ArrayToMergeString(const std::vector<std::string>& list);
    /// The most significant first.
    static std::array<std::uint8_t, 4> IntToBytes(int num);
    /// Without any white space.
    static std::string AntiSpace(std::string_view filename);
    /// Without any double quote.
    static std::string JSONTrim(std::string_view str);
    /// Without the ending ".appleappstore".
    static std::string TrimAppleStorePurchaseId(std::string_view purchaseId);
    /// Of product ids separated by ";": this game's own, each without its prefix and followed by ";".
    static std::string makePurchaseSkuSimple(std::string_view sku);
    /// How analytics names a bought item.
    static std::string_view GetFBTrackingItemGroup(int itemID);
    static std::string GetFBTrackingItemName(int itemID, std::string_view itemName, int itemAmout);

    /// Sets a preference without asking for a save.
    static void SaveSingleKeyToLocal(std::string_view key, std::string_view value);
    /// Writes `filename`.txt into the data folder and gives its path; empty when that failed.
    static std::string SaveLogs(std::string_view filename, std::string_view logs);

    // ---- The device, sharing, and the social network's pictures.

    struct UDID {
        /// The same for the whole run and another in the next: the profile keeps the one that it was made with.
        static const std::string& deviceUniqueID();
        /// Digits and small letters. Nobody can guess it, for it names the profile at the server.
        static std::string GenUserID();
    };

    /// "IOS", and "ANDROID" everywhere else.
    static std::string_view CurrentPlatformToString();
    static bool CheckPackageAppIsPresent(std::string_view package);

    /// Stores a small picture of this frame and hands it to the social network's app, or offers to install that.
    /// `number` 1 adds the game's hashtag, 2 its store page as well.
    static Routine ShareScreenshotByNativeApp(int number);
    /// A smoothed copy of that width, in the screen's proportions.
    static Held<Image> ScaleTexture(const Image& source, int targetWidth);
    static int GetScreenHeightWithRatio(int targetWidth);
    static std::string MyEscapeURL(std::string_view url) { return EscapeUrl(url); }

    /// The path of the request for a profile picture. An empty `type` is left out.
    static std::string GetPictureURL(std::string_view facebookID, std::optional<int> width = {},
                                     std::optional<int> height = {}, std::string_view type = {});
    /// The address in the reply to that request; empty when it holds none.
    static std::string DeserializePictureURLString(std::string_view response);
    static std::string DeserializePictureURLObject(const Value& pictureObj);
    /// The file's name without its last six characters; "unknown" when there is no such name.
    static std::string ParseUniqueIdFromAvatarUrlFB(std::string_view url);

    // ---- Easing: of a progress `p` from 0 to 1, or of time `t`, start value `b`, change `c` and duration `d`.

    static float SineEaseIn(float p);
    static float SineEaseOut(float p);
    static float ElasticEaseOut(float p);
    static float easeInCubic(float p);
    static float easeInQuad(float t, float b, float c, float d);
    static float easeOutQuad(float t, float b, float c, float d);
    static float easeOutInQuad(float t, float b, float c, float d);
    static float easeInOutQuad(float t, float b, float c, float d);
    static float easeInExpo(float t, float b, float c, float d);
    static float easeInCubic(float t, float b, float c, float d);
    static float easeOutCubic(float t, float b, float c, float d);
    /// Rises to `b + c / 2` at half the duration and falls back.
    static float easeInOutSinePingPong(float t, float b, float c, float d);
    /// From 0 to 1 at `p` = 0.5, and back.
    static float easeInOutQuadPingPong(float p);
};

}  // namespace game
