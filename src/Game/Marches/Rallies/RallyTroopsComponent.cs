/*
 * Fills one row with a unit's sprite, translated name and formatted quantity;
 * ComponentPanelRallyTroopHeader passes its group's units to Init.
 */
namespace Solvane.Game.Marches;

/// <summary>Troops of one kind in a rally.</summary>
public sealed class RallyTroopsComponent : Component
{
    [Wired] private Image unitIcon = null!;
    [Wired] private Label unitNameText = null!;
    [Wired] private Label deployedValue = null!;

    public void Init(Unit unit)
    {
        SpriteResourceUtils.SetTroopSprite(unit.subtype, unitIcon);
        // A name without a translation leaves the label empty.
        unitNameText.Text = LanguageContext.GetServerLanguageEntry(unit.Name) ?? "";
        deployedValue.Text = SharedCostUtils.LargeValueFormat(unit.Quantity);
    }
}
