namespace Solvane.Game.CityScene;

/// <summary>Glows while the alliance gathers for an attack that the player could join.</summary>
public sealed class RallyWorldPanel : AttentionWorldPanel
{
    private AllianceRallyCache? rallyCache;

    public RallyWorldPanel()
    {
        WhileEnabled(Follow, Leave);
        this.Listen(hub => hub.MarchEvent, (_, args) =>
        {
            if (args.march.Intent == MarchIntent.JoinRally)
                Refresh();
        });
        this.Listen(hub => hub.AllianceEvent, (_, args) =>
        {
            if (args.EventType is not (AllianceEventType.Join or AllianceEventType.Leave or AllianceEventType.Kicked))
                return;
            Leave();
            Follow();
            Refresh();
        });
    }

    protected override bool NeedsPlayer(Structure structure) =>
        rallyCache?.GetRallies()?.Exists(RallyUtils.CanJoin) == true;

    private void Follow()
    {
        rallyCache = Player.GetCurrentPlayer()?.Controller?.GetRallyCache();
        rallyCache?.OnRalliesChanged.Add(OnRallyChangeEvent);
        rallyCache?.RequestRallies();
    }

    private void Leave()
    {
        rallyCache?.OnRalliesChanged.Remove(OnRallyChangeEvent);
        rallyCache = null;
    }

    private void OnRallyChangeEvent(object? sender, EventArgs? args) => Refresh();
}
