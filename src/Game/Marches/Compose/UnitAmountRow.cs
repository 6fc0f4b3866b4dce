/*
 * Slider row for one kind of troops: Show stores the unit and writes its name and picture, and
 * OnUpdate keeps the checkmark and the limit in step with the slider. Subclasses have to call Show
 * before GetUnit is used, as the unit is null until then.
 */
namespace Solvane.Game.Marches;

/// <summary>How many troops of one kind go somewhere.</summary>
public abstract class UnitAmountRow : BalancedSlider
{
    [Wired] private Label unitName = null!;
    [Wired] private Label sliderLabel = null!;
    [Wired] private Image unitIcon = null!;
    [Wired] private UIRect unitCheckmark = null!;

    private Unit unit = null!;

    public Unit GetUnit() => unit;

    protected void Show(Unit shown)
    {
        unit = shown;
        unitName.Text = LanguageContext.GetServerLanguageEntry(shown.Name) ?? "";
        SpriteResourceUtils.SetTroopPicture(shown.subtype, unitIcon);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        unitCheckmark.Object.SetActive(GetAmount() > 0);
        sliderLabel.Text = "/" + SharedCostUtils.LargeValueFormat(VirtualMaxValue);
    }
}
