namespace Solvane.Game.Items;

/// <summary>The counters of what the city produces.</summary>
public sealed class MainCurrencyHUDPanel : Component
{
    [Wired] private CurrencyPanel techPanel = null!;
    [Wired] private CurrencyPanel foodPanel = null!;
    [Wired] private CurrencyPanel oilPanel = null!;
    [Wired] private CurrencyPanel alloyPanel = null!;
    [Wired] private CurrencyPanel neutroniumPanel = null!;

    /// <summary>Where what a structure produces is counted; null for one that produces nothing.</summary>
    public CurrencyPanel? GetCurrencyPanelFromResourceName(string structureSubtype) =>
        EnumUtils.GetCurrencySpriteNameFromResourceName(structureSubtype) == null
            ? null
            : GetCurrencyPanelFromCurrencyType(EnumUtils.GetCurrencyTypeByStructureType(StructureTypeConverter.Get(structureSubtype)));

    /// <summary>Null for what is counted elsewhere.</summary>
    public CurrencyPanel? GetCurrencyPanelFromCurrencyType(CurrencyType type) =>
        Array.Find([techPanel, foodPanel, oilPanel, alloyPanel, neutroniumPanel], panel => panel.currencyType == type);
}
