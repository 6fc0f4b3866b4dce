namespace Solvane.Game.CityScene;

/// <summary>A bubble over a producer that has enough to collect. A tap on it collects.</summary>
public sealed class FacilityResourceIndicator : StructureWorldPanel
{
    // A quarter of what the structure can hold.
    private const int WorthCollecting = 4;

    private const float TurnSeconds = 0.3f;
    private const float RedSeconds = 0.7f;

    private static readonly Colour full = new(1, 0, 0);

    [Wired] private Image resourceIcon = null!;
    [Wired] private Image resourceBackground = null!;

    public override OverlayRank Rank => OverlayRank.Pin;

    public CurrencyType CurrencyType { get; private set; }

    public void SetResourceIcon(string structureSubtype)
    {
        CurrencyType = EnumUtils.GetCurrencyTypeByStructureType(StructureTypeConverter.Get(structureSubtype));
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCurrencySpriteNameFromResourceName(structureSubtype), resourceIcon);
    }

    /// <summary>Whether the bubble shows now. The engineers collect for all harvest outposts.</summary>
    public bool IsWorthCollecting() => GetProducers().Any(HoldsEnough);

    /// <summary>Whose products a tap collects.</summary>
    public IEnumerable<Structure> GetProducers() => GetStructure() is not { } structure ? []
        : StructureTypeConverter.Get(structure.subtype) == StructureType.Engineering ? GetHarvestOutposts()
        : [structure];

    /// <summary>Turns red for a moment, and the player's counter with it: there is no room for more.</summary>
    public void DoStorageFull()
    {
        MainCurrencyHUDPanel? counters = UIController.Part<MainCurrencyHUDPanel>();
        Image?[] images = [resourceIcon, resourceBackground, counters?.GetCurrencyPanelFromCurrencyType(CurrencyType)?.Icon];
        foreach (Image image in images.OfType<Image>())
        {
            Tween.KillTarget(image);
            image.Colour = Colour.White;
            new Sequence().Append(image.ColourTo(full, TurnSeconds)).Interval(RedSeconds).Append(image.ColourTo(Colour.White, TurnSeconds));
        }

        ResourceSoundUtils.TryPlayStorageFullVoiceFX(CurrencyType, true);
        SoundManager.instance?.PlayErrorSFX();
        Transform.PunchTurn(new Vector3(0, 0, 10), TurnSeconds + RedSeconds);
    }

    public static IEnumerable<Structure> GetHarvestOutposts() =>
        from city in Player.GetCurrentPlayer()?.cities ?? []
        where !city.IsHome() && city.structures.Count > 0 && city.structures[0].IsHarvestOutpost()
        select city.structures[0];

    private static bool HoldsEnough(Structure structure) =>
        structure.GetResourceProduction()?.subtype is { } currency
        && structure.GetCurrentLevel() is { } level
        && structure.CurrencySet.Quantity(currency) >= level.GetStorageLimit(currency) / WorthCollecting;
}
