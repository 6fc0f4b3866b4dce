namespace Solvane.Game.CityScene;

/// <summary>A bubble over a producer that has enough to collect. A tap on it collects.</summary>
public sealed class FacilityResourceIndicator : StructureWorldPanel
{
    // A quarter of what the structure can hold.
    private const int WorthCollecting = 4;

    [Wired] private Image resourceIcon = null!;

    public CurrencyType CurrencyType { get; private set; }

    public void SetResourceIcon(string structureSubtype)
    {
        CurrencyType = EnumUtils.GetCurrencyTypeByStructureType(StructureTypeConverter.Get(structureSubtype));
        resourceIcon.Sprite = Resources.Load<Sprite>(EnumUtils.GetCurrencySpriteNameFromResourceName(structureSubtype) ?? "");
    }

    /// <summary>Whether the bubble shows now. The engineers collect for all harvest outposts.</summary>
    public bool IsWorthCollecting() => GetStructure() is { } structure
        && (StructureTypeConverter.Get(structure.subtype) == StructureType.Engineering
            ? GetHarvestOutposts().Any(HoldsEnough)
            : HoldsEnough(structure));

    public static IEnumerable<Structure> GetHarvestOutposts() =>
        from city in Player.GetCurrentPlayer()?.cities ?? []
        where !city.IsHome() && city.structures.Count > 0 && city.structures[0].IsHarvestOutpost()
        select city.structures[0];

    private static bool HoldsEnough(Structure structure) =>
        structure.GetResourceProduction()?.subtype is { } currency
        && structure.GetCurrentLevel() is { } level
        && structure.CurrencySet.Quantity(currency) >= level.GetStorageLimit(currency) / WorthCollecting;
}
