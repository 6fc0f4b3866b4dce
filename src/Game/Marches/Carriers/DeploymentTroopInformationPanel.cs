/*
 * Shows what one march consists of: totals, a row for each unit and each carried currency, and the
 * hero if there is one. Init stores the march and draws it, and changes of troops, power or
 * bonuses draw it again from the same field. The window closes itself when that march completes.
 */
namespace Solvane.Game.Marches;

/// <summary>The troops and the hero of a march, and the goods that it carries.</summary>
public sealed class DeploymentTroopInformationPanel : WindowPanel, IWorldTargetPanel
{
    [Wired] private ComponentPanelDeploymentTroopInformation rowTemplate = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private Label troopsLabel = null!;
    [Wired] private Label loadLabel = null!;
    [Wired] private Label powerLabel = null!;
    [Wired] private Image heroPortrait = null!;
    [Wired] private UIRect heroPanel = null!;

    private readonly RowList<ComponentPanelDeploymentTroopInformation, Unit> scrollElements = new();
    private readonly RowList<ComponentPanelDeploymentTroopInformation, Currency> goods = new();
    /// <summary>
    /// Null until the first Init, so events that come earlier find nothing to draw.
    /// </summary>
    private March? march;

    public DeploymentTroopInformationPanel()
    {
        this.WhenTroopsChange(Refresh);
        this.WhenPowerChanges(Refresh);
        this.WhenBonusesChange(Refresh);
        this.ListenAlways(hub => hub.MarchEvent, (_, args) =>
        {
            // Events of other marches are ignored, as are those that do not complete this one.
            if (args.march == march && args.eventType == MarchEventType.MarchComplete)
                CloseAlone();
        });
    }

    void IWorldTargetPanel.SetTarget(WorldTarget target) => Init(target.March!);

    public void Init(March shown)
    {
        march = shown;
        Refresh();
    }

    /// <summary>
    /// The test against false stops for two cases, no march (null) and a completed one; either way
    /// the last contents stay.
    /// </summary>
    private void Refresh()
    {
        // Troops that have arrived belong to the march no more.
        if (march?.IsCompleted() != false)
            return;
        Show(march.units, march.GetTotalUnitCount(), MarchUIUtils.GetLoad(march), march.GetTotalPower());
        // Goods share the scroll view and template of the troops but have their own row list, so
        // that they are filled separately. Currencies with a quantity of zero get no row.
        goods.Fill(scrollView, rowTemplate, march.currencies.Where(carried => carried.Quantity > 0), (row, carried) => row.Init(carried));
        heroPanel.Object.SetActive(march.HasHero());
        if (march.Hero is { } hero)
            SpriteResourceUtils.SetHeroThumbnailSprite(hero.Icon, heroPortrait);
    }

    private void Show(IEnumerable<Unit> units, long count, long load, long power)
    {
        troopsLabel.Text = TextUtils.DisplayShortenedValue(count);
        loadLabel.Text = TextUtils.DisplayShortenedValue(load);
        powerLabel.Text = TextUtils.DisplayShortenedValue(power);
        scrollElements.Fill(scrollView, rowTemplate, units, (row, unit) => row.Init(unit));
    }
}
