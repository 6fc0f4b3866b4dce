/*
 * Builds level tables in which a row covers a range of structure levels. Of picks the bands,
 * headings and cell texts for a structure, and ToGrid turns the band names into limits, finds the
 * band holding the current level and makes the rows. Band names serve both as row captions and as
 * the source of the limits, so they must stay readable as numbers.
 */
using System.Globalization;
using static Solvane.GameModel.Localization.LanguageContext;
using static Solvane.GameModel.Localization.SharedFormatUtils.LegacyPercentDisplay;

namespace Solvane.Game.CityPanels;

/// <summary>Tables of the structures that gain something every few levels only: a row tells what a band of levels brings.</summary>
public static class StructureBandGrids
{
    /// <summary>
    /// Matched by position with the rarities below, so both need the same length and order: "9-12"
    /// goes with "rarity_rare".
    /// </summary>
    private static readonly string[] armoryBands = ["1-4", "5-8", "9-12", "13-16", "17-22", "23-28"];
    private static readonly string[] rarities =
        ["rarity_core", "rarity_uncommon", "rarity_rare", "rarity_epic", "rarity_augmented", "rarity_prototype"];
    /// <summary>
    /// Four bands of four levels, then a row for each level from 17 to 25.
    /// </summary>
    private static readonly string[] reactorBands = ["1-4", "5-8", "9-12", "13-16", .. Enumerable.Range(17, 9).Select(level => $"{level}")];

    /// <summary>Null for a structure whose levels are listed one by one.</summary>
    public static LevelGrid? Of(string subtype, int currentLevel) => StructureTypeConverter.Get(subtype) switch
    {
        StructureType.SatelliteUplink => ToGrid(subtype, currentLevel, BuildingLevelDescriptionsSatelliteUplink.levelHeaders,
            ["radar_radar_level", "~stat_scan_range"],
            (band, first, last) =>
                [BuildingLevelDescriptionsSatelliteUplink.GetLevelDescription(band + 1), GetScanRange(subtype, first, last)]),
        StructureType.HeroArmory => ToGrid(subtype, currentLevel, armoryBands, ["gear_rarity"], (band, _, _) => [GetText(rarities[band])]),
        StructureType.ShardCondenser => ToGrid(subtype, currentLevel, reactorBands, ["~stat_friend_collection_modifier"],
            (_, first, _) => [DisplayDoublePercentageRound(GetStat(subtype, first, "friend_collection_modifier")?.Modifier ?? 0)]),
        _ => null,
    };

    /// <summary>
    /// The cells function receives the band's index from 0 and its first and last level, and must
    /// return one text per heading.
    /// </summary>
    private static LevelGrid ToGrid(
        string subtype, int currentLevel, IReadOnlyList<string> bands, string[] headings, Func<int, int, int, string[]> cells)
    {
        List<(int First, int Last)> limits = [.. bands.Select(ReadBand)];
        // Level 10 among the armory bands gives index 2, hence row 3. A level outside all bands
        // gives -1, which becomes 0 below and marks no row.
        int current = limits.FindIndex(one => currentLevel >= one.First && currentLevel <= one.Last);
        return new LevelGrid(
            LanguageContextHelper.GetStructureNameFromMold(subtype) ?? "",
            [.. headings.Select(key => (key[0] == '~' ? GetServerLanguageEntry(key) : GetText(key)) ?? "")],
            [.. limits.Select((one, band) => new LevelGridRow(band + 1, cells(band, one.First, one.Last), bands[band]))],
            current + 1);
    }

    /// <summary>
    /// "5-8" gives (5, 8). A single level such as "17" has one part, which serves as both ends.
    /// </summary>
    private static (int First, int Last) ReadBand(string band)
    {
        int[] limits = [.. band.Split('-').Select(level => int.Parse(level, CultureInfo.InvariantCulture))];
        return (limits[0], limits[^1]);
    }

    /// <summary>
    /// Compares only the two ends of the band, and shows one number when they agree. A missing stat
    /// counts as 0.
    /// </summary>
    private static string GetScanRange(string subtype, int first, int last)
    {
        double least = GetStat(subtype, first, "scan_range")?.Value ?? 0;
        double most = GetStat(subtype, last, "scan_range")?.Value ?? 0;
        return least == most ? $"{most}" : $"{least}-{most}";
    }

    /// <summary>
    /// Null when either the level or the stat is missing, which callers turn into 0.
    /// </summary>
    private static Stat? GetStat(string subtype, int level, string stat) =>
        SharedUpgradeUtils.GetStructureLevel(subtype, level)?.GetStat(stat);
}
