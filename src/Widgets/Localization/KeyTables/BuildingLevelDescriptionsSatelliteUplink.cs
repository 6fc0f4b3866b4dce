namespace Solvane.Widgets.Localization;

/// <summary>What the satellite uplink tells about incoming marches at each radar level, from 1 on.</summary>
[LanguageKeys]
public static class BuildingLevelDescriptionsSatelliteUplink
{
    /// <summary>The uplink's own levels that give each radar level.</summary>
    public static readonly IReadOnlyList<string> levelHeaders = ["1-3", "4-6", "7-9", "10-12", "13-15", "16-18", "19-21", "22-25"];

    private const string And = "radar_and";
    private const string RadarLevel = "radar_radar_level";

    private static readonly string[][] levelDescriptions =
    [
        ["radar_seconds_until_arrival"],
        ["radar_estimate_total_units"],
        ["radar_accurate_total_units"],
        ["radar_hero_present"],
        ["radar_hero_name", "radar_hero_level", "radar_hero_portrait"],
        ["radar_march_power"],
        ["radar_unit_type_breakdown", "radar_radar_defense_bonus"],
        ["radar_full_unit_breakdown", "radar_player_combat_stats"],
    ];

    /// <summary>The level's sentence; empty for a level that the radar does not have.</summary>
    public static string GetLevelDescription(int level) => level >= 1 && level <= levelDescriptions.Length
        ? $"{LanguageContext.GetText(RadarLevel)} {level} - {TextSentence.Of(levelDescriptions[level - 1], And)}"
        : "";
}
