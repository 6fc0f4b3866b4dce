/*
 * Shows a troop type with the types it beats and those that beat it. Describe is static because
 * TroopBuildingPanel uses it for its own labels; a missing type, or an empty list of types, gives
 * the text for none.
 */
namespace Solvane.Game.CityPanels;

/// <summary>What troops of a type are strong and weak against.</summary>
public sealed class ScrollElementUnitTypeBonus : Component
{
    [Wired] private Image unitTypeIcon = null!;
    [Wired] private Label unitTypeName = null!;
    [Wired] private Label unitTypeBonus = null!;
    [Wired] private Label unitTypeWeakness = null!;

    public void Init(UnitTypeMold type)
    {
        unitTypeName.Text = LanguageContext.GetServerLanguageEntry(type.name) ?? "";
        // The unit of the lowest tier lends the type its picture; with no units of the type this
        // is null.
        Unit? simplest = SharedPlayerUtils.GetInstanceManager()?.UnitCache.GetUnitsByUnitType(type.subtype)?.MinBy(unit => unit.Tier);
        SpriteResourceUtils.SetTroopSprite(simplest?.subtype, unitTypeIcon);
        (unitTypeBonus.Text, unitTypeWeakness.Text) = Describe(type);
    }

    /// <summary>The types that it beats and those that beat it.</summary>
    public static (string Strong, string Weak) Describe(UnitTypeMold? type) => (
        type?.bonus is { Length: > 0 } ? EnumUtils.GetUnitTypeBonusName(type, isBonus: true)! : StatTexts.None,
        type?.weakness is { Length: > 0 } ? EnumUtils.GetUnitTypeBonusName(type, isBonus: false)! : StatTexts.None);
}
