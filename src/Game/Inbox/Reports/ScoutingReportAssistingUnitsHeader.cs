namespace Solvane.Game.Inbox;

/// <summary>
/// An ally who helps in the reported army: who they are and how many they have sent. A tap unfolds the kinds of their troops.
/// </summary>
public sealed class ScoutingReportAssistingUnitsHeader : Component
{
    [Wired] private Image portrait = null!;
    [Wired] private Label playerName = null!;
    [Wired] private Label troopQuantity = null!;
    [Wired] private Image collapseIndicator = null!;
    [Wired] private UIRect unitListTransform = null!;
    [Wired] private ScoutingReportUnitComponent scrollingComponent = null!;

    private readonly RowList<ScoutingReportUnitComponent, ReportedTroops> units = new();

    public void Init(long ownerUid)
    {
        playerName.Text = Label.Escape(Player.GetDisplayName(ownerUid));
        if (Player.GetContainer(ownerUid) is { } container)
            this.Await(container.Player, Show);
        unitListTransform.Object.SetActive(false);
    }

    public void SetTroopQuantity(long quantity) => troopQuantity.Text = SharedCostUtils.LargeValueFormat(quantity);

    public void ShowUnits(IEnumerable<ReportedTroops> lines) => units.Fill(
        unitListTransform, scrollingComponent, lines,
        (row, line) => row.Init(line.Name, SharedCostUtils.LargeValueFormat(line.Count), line.Unit));

    private void Show(Player? helper)
    {
        if (helper == null)
            return;
        playerName.Text = PlayerTexts.GetName(helper);
        SpriteResourceUtils.SetHeroThumbnailSprite(helper.PlayerIcon, portrait);
    }

    /// <summary>Folds the list up, or out again.</summary>
    private void Collapse()
    {
        unitListTransform.Object.SetActive(!unitListTransform.Object.ActiveSelf);
        collapseIndicator.Transform.LocalScale = new Vector3(1, unitListTransform.Object.ActiveSelf ? -1 : 1, 1);
    }
}
