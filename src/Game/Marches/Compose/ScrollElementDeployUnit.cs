namespace Solvane.Game.Marches;

/// <summary>How many troops of one kind march.</summary>
public sealed class ScrollElementDeployUnit : BalancedSlider
{
    [Wired] private Label unitName = null!;
    [Wired] private Label sliderLabel = null!;
    [Wired] private Image unitIcon = null!;
    [Wired] private UIRect unitCheckmark = null!;

    private Unit unit = null!;
    private StagingMarch stagingMarch = null!;

    public Unit GetUnit() => unit;

    public void Init(Unit shown, StagingMarch march)
    {
        (unit, stagingMarch) = (shown, march);
        unitName.Text = LanguageContext.GetServerLanguageEntry(shown.Name) ?? "";
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetTroopSpriteName(shown.subtype), unitIcon);
        SetAmount(0);
    }

    public override long GetMaximumCapacity() => stagingMarch.GetMarchUnitCapacity();

    public override long GetCurrentCapacity() => stagingMarch.GetMaximumUnitCapacity(unit);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        unitCheckmark.Object.SetActive(GetAmount() > 0);
        sliderLabel.Text = "/" + SharedCostUtils.LargeValueFormat(VirtualMaxValue);
    }
}
