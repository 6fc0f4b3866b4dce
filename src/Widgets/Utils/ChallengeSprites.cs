/*
 * Tells which sprite name stands for a kind of challenge. The rows are written from picture to
 * kinds, because many kinds share one picture, and are turned round once into a lookup from kind
 * to picture when the class is first used.
 */
using static Solvane.Widgets.Localization.ChallengeType;

namespace Solvane.Widgets;

/// <summary>The picture of each kind of challenge.</summary>
internal static class ChallengeSprites
{
    /// <summary>
    /// Must stay above Names: static initialisers run from top to bottom, and Names would otherwise
    /// read a null table. A kind may stand in one row only, since a second entry makes ToDictionary
    /// throw and the class unusable.
    /// </summary>
    private static readonly (string Sprite, ChallengeType[] Types)[] table =
    [
        ("resource_food_flat", [GainCurrency, AllianceGainResources, SustainedGainResources, GainResourcesGlobalChallenge]),
        ("icon_power", [GainPower, AllianceGainPower, GlobalCrossRegionGainPower]),
        ("icon_hero_xp", [GainHeroXP, AllianceGainHeroXP, SustainedGainHeroXP, GainHeroXPGlobalChallenge]),
        ("icon_raid", [RaidCurrency, SustainedRaidCurrency]),
        ("icon_citybase", [DamageCitiesOrOutposts]),
        ("icon_troops", [GainUnitPower, TrainUnitsGlobalChallenge]),
        ("icon_alienactivity", [DefeatAliens, AllianceDefeatAliens, AllianceSustainedDefeatAliens, LegionCrossRegionDefeatAliens]),
        ("currency_casino_flat", [CasinoSpinsEvent, AllianceCasinoSpinsEvent]),
        ("icon_outpost_strategic", [DestroyOutpostEvent, AllianceDefeatOutposts]),
        ("icon_defeat_troops", [DefeatEnemyTroops, ExecuteHeroes, AllianceDefeatEnemyTroops, SustainedDefeatTroops]),
        ("icon_research", [GainResearchPower]),
        ("icon_mission", [MissionEvent]),
        ("icon_invader",
            [DefeatInvaders, AllianceDefeatInvaders, SustainedDefeatInvaders,
                DefeatInvadersGlobalChallenge, LegionCrossRegionDefeatInvaders]),
        ("icon_Challenge_Mega", [MegaEvent, MegaEventGlobalChallenge]),
        ("resource_neutronium_flat", [AllianceGainNeutroniumEvent]),
        ("icon_reinforce", [SustainedGainUnitPower]),
        ("icon_contest", [LegionCrossRegionTerritoryClaimChallenge]),
        ("icon_speedup", [BoostEventGlobalChallenge]),
    ];

    /// <summary>
    /// Each row becomes one pair per kind, so GainPower and AllianceGainPower both lead to
    /// "icon_power". A kind without a row has no entry: the indexer throws for it, while
    /// TryGetValue returns false.
    /// </summary>
    public static IReadOnlyDictionary<ChallengeType, string> Names { get; } =
        table.SelectMany(row => row.Types, (row, type) => (type, row.Sprite)).ToDictionary(one => one.type, one => one.Sprite);
}
