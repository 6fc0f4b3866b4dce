/*
 * Fills one row with a picture, a name and a formatted quantity, from either a troop unit or a
 * carried currency, so that one row template can serve both.
 */
namespace Solvane.Game.Marches;

/// <summary>Troops or goods of one kind on a march.</summary>
public sealed class ComponentPanelDeploymentTroopInformation : Component
{
    [Wired] private Image unitIcon = null!;
    [Wired] private Label unitName = null!;
    [Wired] private Label unitQuantity = null!;

    public void Init(Unit unit)
    {
        SpriteResourceUtils.SetTroopPicture(unit.subtype, unitIcon);
        unitName.Text = LanguageContext.GetServerLanguageEntry(unit.Name) ?? "";
        unitQuantity.Text = SharedCostUtils.LargeValueFormat(unit.Quantity);
    }

    /// <summary>
    /// The name is looked up by subtype here, while a unit brings its own Name; a missing text
    /// leaves the label empty.
    /// </summary>
    public void Init(Currency carried)
    {
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCurrencySpriteName(carried.subtype), unitIcon);
        unitName.Text = LanguageContextHelper.GetCurrencyNameFromMold(carried.subtype) ?? "";
        unitQuantity.Text = SharedCostUtils.LargeValueFormat(carried.Quantity);
    }
}
