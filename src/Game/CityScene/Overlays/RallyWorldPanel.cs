namespace Solvane.Game.CityScene;

/// <summary>Glows while the alliance gathers for an attack that the player could join.</summary>
public sealed class RallyWorldPanel : AttentionWorldPanel
{
    public RallyWorldPanel()
    {
        WhileEnabled(Ask, () => { });
        // Also one that has left, or is full by now.
        this.Follow(hub => hub.RallyEvent, Refresh);
        this.Listen(hub => hub.MarchEvent, (_, args) =>
        {
            if (args.march.Intent == MarchIntent.JoinRally)
                Refresh();
        });
        this.Listen(hub => hub.AllianceEvent, (_, args) =>
        {
            if (args.EventType is not (AllianceEventType.Join or AllianceEventType.Leave or AllianceEventType.Kicked))
                return;
            Ask();
            Refresh();
        });
    }

    private static AllianceRallyCache? Rallies => Player.GetCurrentPlayer()?.Controller?.GetRallyCache();

    protected override bool NeedsPlayer(Structure structure) => Rallies?.GetRallies()?.Exists(RallyUtils.CanJoin) == true;

    private static void Ask() => Rallies?.RequestRallies();
}
