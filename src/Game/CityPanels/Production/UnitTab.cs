using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Some of the troops that a structure makes, under one name.</summary>
public sealed record UnitTab(string Title, IReadOnlyList<Unit> Units)
{
    private static readonly int[] specialistTiers = [4, 5, 6];

    /// <summary>
    /// A tab for each type of troops and one for specialists; structures that only make specialists have one for each tier.
    /// </summary>
    public static IReadOnlyList<UnitTab> Of(Structure structure)
    {
        ProductionQueueType queue = ProductionQueueTypeConverter.Get(structure.ProductionQueue);
        if (queue == ProductionQueueType.Specialized)
            return [.. specialistTiers.Select(tier => OfTier(structure, tier))];
        List<UnitTab> tabs =
        [
            .. EnumUtils.GetValidProductionQueueUnitTypes(queue).IncludedUnits
                .Select(type => new UnitTab(GetServerLanguageEntry(type.name) ?? "", Find(type.subtype))),
        ];
        if (EnumUtils.GetValidProductionQueueSpecialisedUnitTypes(queue) is { } specialists)
            tabs.Add(new UnitTab(GetText("production_panel_specialized_header"),
                [.. specialists.IncludedUnits.SelectMany(type => Find(type.subtype))]));
        return tabs;
    }

    /// <summary>Of the types that the structure's level makes; other structures make some of the same type.</summary>
    private static UnitTab OfTier(Structure structure, int tier)
    {
        IEnumerable<string> types = (structure.GetCurrentLevel()?.production ?? []).Select(unit => unit.UnitType?.subtype)
            .OfType<string>().Distinct();
        return new UnitTab(
            $"{GetText("tier_text")} {SharedFormatUtils.GetRomanNumerals(tier)}",
            [.. types.SelectMany(Find)
                .Where(unit => unit.Tier == tier && UnitCache.GetStructureSubtypeFromUnitSubtype(unit.subtype) == structure.subtype)]);
    }

    private static IReadOnlyList<Unit> Find(string type) =>
        SharedPlayerUtils.GetInstanceManager()?.UnitCache.GetUnitsByUnitType(type) ?? [];
}
