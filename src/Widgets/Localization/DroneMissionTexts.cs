using System.Globalization;

namespace Solvane.Widgets.Localization;

/// <summary>The words for a drone's mission, whose subtype is its category and duration: "collect_8h".</summary>
public static class DroneMissionTexts
{
    private static readonly TextKeys<string> missions = new()
    {
        { "collect", "drone_mission_collect" },
        { "rescue", "drone_mission_rescue" },
        { "salvage", "drone_mission_salvage" },
    };

    private static readonly TextKeys<string> units = new()
    {
        { ["8h", "16h"], "drone_mission_duration_hour" },
        { ["24h", "48h", "72h"], "drone_mission_duration_day" },
    };

    public static string GetMissionLabel(string category) =>
        LanguageContext.GetText(missions.Key(category) ?? throw new ArgumentException($"String for {category} not found!"));

    /// <summary>"8 hours" for 8h, "3 days" for 72h.</summary>
    public static string GetDurationText(string duration)
    {
        if (units.Key(duration) == null)
            throw new ArgumentException($"Duration text for {duration} not found!");
        int hours = int.Parse(duration.AsSpan()[..^1], CultureInfo.InvariantCulture);
        return StringUtils.SafeFormat(units.Text(duration), hours < 24 ? hours : hours / 24);
    }

    /// <summary>What a whole mission is called: "Rescue | 1 day".</summary>
    public static string GetName(string missionSubtype) => missionSubtype.Split('_') is [var category, var duration, ..]
        ? $"{GetMissionLabel(category)} | {GetDurationText(duration)}"
        : "";
}
