#pragma once

#include <string_view>

namespace game {

/// What something that is sold, won or earned gives. "PromisesTest.cpp" takes each, and names what has no row here.
struct Promise {
    std::string_view thing;
    std::string_view gives;  ///< in the words of `Belongings`; "; " parts prizes of which one comes, and
                             ///< ", once" says that it cannot be bought again

    // For a boost: what it changes in a battle, of a region and on the world map.
    std::string_view inRegion = {}, onMap = {};
};

inline constexpr Promise Promises[] = {
    // The bank
    {"Lucky Find", "+100 gold, once"},
    {"Gold Wages", "+15 gold, +7 days of wages, once"},
    {"Handful of Gold", "+100 gold"},
    {"Stack of Gold", "+275 gold"},
    {"Pile of Gold", "+600 gold"},
    {"Heap of Gold", "+1300 gold"},
    {"Hoard of Gold", "+3500 gold"},
    {"Gold Reserve", "+7500 gold"},
    {"Lost Wallet", "+1500 cash, once"},
    {"Cash Wages", "+250 cash, +7 days of wages, once"},
    {"Wad of Cash", "+1500 cash"},
    {"Stack of Cash", "+4125 cash"},
    {"Pile of Cash", "+9000 cash"},
    {"Heap of Cash", "+19500 cash"},
    {"Payroll", "+52500 cash"},
    {"Bank Vault", "+112500 cash"},
    {"Private's Medals", "+1250 medals"},
    {"Corporal's Medals", "+2750 medals"},
    {"Sergeant's Medals", "+6000 medals"},
    {"Captain's Medals", "+9750 medals"},
    {"Colonel's Medals", "+17500 medals"},
    {"General's Medals", "+37500 medals"},
    {"Grenades", "-20 gold, +5 grenades"},
    {"Aid Kits", "-20 gold, +4 aid kits"},
    {"Grenade Belt", "-50 gold, +15 grenades"},
    {"Aid Bag", "-50 gold, +12 aid kits"},
    {"Grenade Crate", "+35 grenades"},
    {"Medic's Crate", "+28 aid kits"},
    {"Damage +50%", "-30 gold, +5 IncreaseDamage50", "", "damage x1.5"},
    {"Fire rate +30%", "-25 gold, +5 IncreaseFireSpeed30", "", "fire rate x1.3"},
    {"Double XP", "-25 gold, +5 DoubleXP", "experience x2"},
    {"Double critical", "-15 gold, +5 DoubleFatalRate", "", "critical hits x2"},
    {"Unbreakable", "-400 gold, +1 NeverRepair, once", "armour wear x0", "armour wear x0"},
    {"Double cash", "-1000 gold, +1 DoubleGold, once", "cash x2", "cash x2"},
    {"No reload", "-2000 gold, +1 NeverReload, once", "reloads x0", "reloads x0"},

    // Offers
    {"Starter Pack",
     "+1 userType, +2000 cash, +100 gold, +5 grenades, +5 aid kits, gun Tempest, skin Tempest Inferno, "
     "lastTimeOpenPromoPack, lastTimeWaitPromoPack"},
    {"Zombie Hunter", "+20000 cash, +800 gold, +20 grenades, gun Jackal, gun Bloodhound, +1 NeverRepair"},
    {"Rampage Killer", "+100000 cash, +1500 gold, gun Hydra, +1 DoubleGold, +1 NeverReload"},
    {"Field Supplies", "+150 gold, +20 grenades, +15 aid kits, +10 IncreaseDamage50"},
    {"Bag of Tokens", "+100 tokens, the best ranks"},
    {"Pile of Tokens", "+300 tokens, the best ranks"},
    {"Thresher Harvester", "gun Thresher, skin Thresher Harvester, the best ranks, once"},
    {"Banshee Seraph", "gun Banshee, skin Banshee Seraph, the best ranks, once"},
    {"Head Start", "+500 points of week 1"},
    {"Box Tickets", "+3 tickets of week 3"},
    {"Roll of Box Tickets", "+10 tickets of week 3"},
    {"Target Tickets", "+10 tickets of week 4"},
    {"Piggy Bank", "+50 gold, once"},
    {"Prize Pig", "+300 gold, once"},
    {"Field Chest", "-80 gold, +3 mods"},
    {"Silver Chest", "drone, +9 mods"},
    {"Gold Chest", "drone, +18 mods"},
    {"Platinum Chest", "drone, +32 mods"},
    {"Diamond Chest", "drone, +60 mods"},

    // Products without a card: the first is not on sale, and the others have buttons of their own.
    {"001item", ""},
    {"pocketofgold", "+300 gold, once"},
    {"modunlockslot_rare", "+1 mod slots, once"},
    {"modunlockslot_epic", "+1 mod slots, once"},
    {"modunlockslot_lg", "+1 mod slots, once"},

    // The lucky spin
    {"lucky spin, reel 1", "+100 cash; +500 cash; +200 cash; +2500 cash; +300 cash; +1000 cash"},
    {"lucky spin, reel 2", "+1 gold; +5 gold; +2 gold; +25 gold; +3 gold; +10 gold"},
    {"lucky spin, reel 3",
     "+1 grenades; +1 IncreaseDamage50; +1 aid kits; +1 DoubleXP; +3 grenades; +1 IncreaseFireSpeed30"},

    // The live event. A crate is opened with all that can be in it, at first as usual and then as a big win.
    {"live event, welcome", "+3000 cash, +10 gold, +2 DoubleFatalRate, +2 IncreaseDamage50, +2 IncreaseFireSpeed30"},
    {"Field crate",
     "+300 cash, +2 gold, +1 grenades, +1 aid kits, gun Thresher, +1 IncreaseDamage50, +1 IncreaseFireSpeed30, "
     "skin Thresher Harvester, -20 tokens; "
     "+1500 cash, +10 gold, +3 grenades, +3 aid kits, gun Thresher, +3 IncreaseDamage50, +3 IncreaseFireSpeed30, "
     "skin Thresher Harvester, -20 tokens"},
    {"Sealed crate",
     "+1500 cash, +8 gold, +3 grenades, +3 aid kits, gun Thresher, gun Banshee, +2 IncreaseDamage50, "
     "+2 IncreaseFireSpeed30, skin Thresher Harvester, skin Banshee Seraph, -60 tokens; "
     "+6000 cash, +30 gold, +6 grenades, +6 aid kits, gun Thresher, gun Banshee, +5 IncreaseDamage50, "
     "+5 IncreaseFireSpeed30, skin Thresher Harvester, skin Banshee Seraph, -60 tokens"},
    {"live event, quests",
     "+8 tokens; +8 tokens; +10 tokens; +20 tokens; +8 tokens; +12 tokens; +10 tokens; +10 tokens; +8 tokens; "
     "+15 gold"},
    {"live event, rank SSS", "+24000 cash, +100 gold, gun Banshee, skin Banshee Seraph"},
    {"live event, rank SS", "+12000 cash, +60 gold"},
    {"live event, rank S", "+45 gold, gun Thresher, skin Thresher Harvester"},
    {"live event, rank A", "+6000 cash, +30 gold, +3 IncreaseDamage50"},
    {"live event, rank B", "+20 gold, Lantern Fists"},
    {"live event, rank C", "+3000 cash, +5 grenades, +5 aid kits"},
    {"live event, rank D", "+10 gold, +2 IncreaseFireSpeed30, Riot Gloves"},
    {"live event, rank E", "+1500 cash, +2 IncreaseDamage50, Work Gloves"},
    {"live event, rank F", "+3 grenades, +2 aid kits"},
    {"live event, rank G", "+500 cash"},

    // The crossbow event
    {"crossbow event, First blood", "+1000 cash; +1 pieces of Whisper"},
    {"crossbow event, Apprentice", "+3 grenades; +1 pieces of Whisper"},
    {"crossbow event, Marksman", "+2500 cash; +1 IncreaseDamage50; +2 pieces of Whisper"},
    {"crossbow event, Hunter", "+10 gold; +2 pieces of Whisper"},
    {"crossbow event, Master", "+5000 cash; +1 DoubleFatalRate; +3 pieces of Whisper"},
    {"crossbow event, Legend", "+25 gold; +4 pieces of Whisper"},
    {"crossbow event, Warm", "+300 cash; +1 grenades"},
    {"crossbow event, Hot", "+500 cash; +1 aid kits; +2 grenades"},
    {"crossbow event, Burning", "+800 cash; +1 IncreaseFireSpeed30; +1 pieces of Whisper"},
    {"crossbow event, Blazing", "+3 gold; +1 IncreaseDamage50; +1 pieces of Whisper"},
    {"crossbow event, Inferno", "+6 gold; +1 DoubleFatalRate; +2 pieces of Whisper"},
    {"crossbow event, HunterCase",
     "+2 pieces of Whisper; +1 pieces of Whisper; +1500 cash; +2 grenades; +3 pieces of Whisper; +3000 cash; "
     "+1 IncreaseDamage50"},
    {"crossbow event, TrophyChest",
     "+1 pieces of Whisper; +1 pieces of Whisper; +900 cash; +2 aid kits; +4 pieces of Whisper; +15 gold; "
     "+1 DoubleFatalRate"},
};

}  // namespace game
