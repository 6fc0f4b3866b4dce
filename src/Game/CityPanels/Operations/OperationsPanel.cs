namespace Solvane.Game.CityPanels;

/// <summary>The researches that the player can switch on for a while.</summary>
public sealed class OperationsPanel : WindowPanel
{
    [Wired] private UIRect spawnableArea = null!;
    [Wired] private OperationsBuffComponent spawnableComponent = null!;

    private readonly RowList<OperationsBuffComponent, string> rows = new();

    public OperationsPanel()
    {
        this.Follow(hub => hub.ResearchEvent, Refresh);
        this.Follow(() => Player.GetCurrentPlayer()?.BuffManager.BuffEvent, Refresh);
    }

    public IReadOnlyList<OperationsBuffComponent> Rows => rows.Rows;

    /// <summary>A row changes its state when its operation is switched on, runs out, or can be used again.</summary>
    public void Refresh()
    {
        foreach (OperationsBuffComponent row in rows.Rows)
            row.Refresh();
    }

    protected override void HandleEnabled()
    {
        rows.Fill(spawnableArea, spawnableComponent,
            EnumUtils.Operations.Select(EnumUtils.GetResearchSubtype).OfType<string>(), (row, subtype) => row.Init(subtype));
        Refresh();
    }
}
