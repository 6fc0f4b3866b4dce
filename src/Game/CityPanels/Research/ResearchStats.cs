using static Solvane.Widgets.Localization.PlayerDisplayStatsType;
using static Solvane.Widgets.Localization.ResearchType;

namespace Solvane.Game.CityPanels;

/// <summary>A stat that tells how far a research has come.</summary>
/// <param name="Subtype">The stat.</param>
/// <param name="Name">In the player's language.</param>
/// <param name="IsGroup">It stands for others, too, which grow alike.</param>
public sealed record ResearchStat(string Subtype, string Name, bool IsGroup = false);

/// <summary>
/// What a research improves, in words. Many raise a whole group of stats by the same share; the group has one name then, or that of the
/// research.
/// </summary>
public static class ResearchStats
{
    private static readonly Dictionary<ResearchType, PlayerDisplayStatsType> groups = new()
    {
        [offensive_troop_training] = troop_production_speed,
        [offensive_automated_factories] = factory_production_speed,
        [offensive_improved_stamina] = improved_stamina,
        [offensive_improved_engines] = improved_engines,
        [offensive_resilent_infantry] = resilient_infantry,
        [offensive_adaptive_circuitry] = adaptive_circuitry,
        [offensive_advanced_stamina] = advanced_stamina,
        [offensive_advanced_engines] = advanced_engines,
        [defensive_defense_strategist] = defense_strategist,
        [defensive_reinforced_fortifications] = reinforced_fortifications,
        [operations_defensive_production] = defense_production_speed,
        [special_resource_generation] = resource_generation_all,
        [special_barracks_efficiency_1] = tier1_infantry_efficiency,
        [special_barracks_efficiency_2] = tier2_infantry_efficiency,
        [special_barracks_efficiency_3] = tier3_infantry_efficiency,
        [special_barracks_efficiency_4] = tier4_infantry_efficiency,
        [special_barracks_efficiency_5] = tier5_infantry_efficiency,
        [special_factory_efficiency_1] = tier1_vehicle_efficiency,
        [special_factory_efficiency_2] = tier2_vehicle_efficiency,
        [special_factory_efficiency_3] = tier3_vehicle_efficiency,
        [special_factory_efficiency_4] = tier4_vehicle_efficiency,
        [special_factory_efficiency_5] = tier5_vehicle_efficiency,
        [special_defense_efficiency_1] = tier1_defense_efficiency,
        [special_defense_efficiency_2] = tier2_defense_efficiency,
        [special_defense_efficiency_3] = tier3_defense_efficiency,
        [special_defense_efficiency_4] = tier4_defense_efficiency,
        [special_defense_efficiency_5] = tier5_defense_efficiency,
    };

    /// <summary>Empty for a research that opens something instead.</summary>
    public static IReadOnlyList<ResearchStat> Of(string research)
    {
        List<Stat> stats = SharedUpgradeUtils.GetResearchLevel(research, 1)?.stats ?? [];
        if (stats.Count < 2 || stats.Exists(stat => stat.Value != stats[0].Value || stat.Modifier != stats[0].Modifier))
            return [.. stats.Select(stat => new ResearchStat(stat.subtype, LanguageContext.GetServerLanguageEntry(stat.Name) ?? ""))];
        string? name = groups.TryGetValue(EnumUtils.GetResearchType(research), out PlayerDisplayStatsType group)
            ? GameScene.GetDisplayDescription(group)
            : BuffUtils.ConcatenateStats(stats) is [var together] ? BuffUtils.GetStatName(together) : null;
        return [new ResearchStat(stats[0].subtype, name ?? LanguageContextHelper.GetResearchNameFromMold(research) ?? "", IsGroup: true)];
    }
}
