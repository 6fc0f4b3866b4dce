using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>What the windows about outposts call them.</summary>
internal static class OutpostTexts
{
    private const int MinutesPerHour = 60;

    public static string KindOf(Structure core) => GetText(core.IsHarvestOutpost() ? "harvest_outpost_text" : "strategic_outpost_text");

    /// <summary>"Outpost Alpha"</summary>
    public static string NameOf(City outpost) => $"{GetText("outpost_text")} {PlayerTexts.GetName(outpost)}";

    public static string PlaceOf(City outpost) => TextUtils.Tile(outpost.X, outpost.Y);

    /// <summary>"Level 2 / 5"</summary>
    public static string LevelOf(Structure core) => $"{StructureTexts.LevelOf(core)} / {core.GetMaxLevel()}";

    public static long GetIncomePerHour(StructureLevel? level) => (level?.GeneratedResources.At(0)?.Quantity ?? 0) * MinutesPerHour;

    /// <summary>The same with everything that raises and lowers the player's own.</summary>
    public static long GetOwnIncomePerHour(StructureLevel? level) =>
        level?.GeneratedResources.At(0) is { } generated ? SharedStructureUtils.GetProduction(generated) * MinutesPerHour : 0;

    /// <summary>What a new harvest outpost makes for the player.</summary>
    public static long GetFirstIncomePerHour() =>
        SharedPlayerUtils.GetService<IStructureService>()?.GetOutpostHarvestSubtype() is { } harvester
            ? GetOwnIncomePerHour(SharedStructureUtils.GetCachedStructure(harvester)?.GetLevelAt(1))
            : 0;

    public static long GetLimit(StructureLevel? level) => level?.GenerateLimits.At(0)?.Quantity ?? 0;

    /// <summary>Shows what each level of the outpost brings.</summary>
    public static void ShowLevels(Structure core) =>
        ExtendedInfoPanel.Open(() => StructureLevelGrids.Of(core.subtype, core.Level));
}
