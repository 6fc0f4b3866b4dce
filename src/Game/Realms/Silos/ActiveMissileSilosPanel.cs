namespace Solvane.Game.Realms;

/// <summary>Every silo of the realm: who holds it, how long, and the way there.</summary>
public sealed class ActiveMissileSilosPanel : WindowPanel, IGuardedWindow
{
    [Wired] private Label securedSilosValue = null!;
    [Wired] private FetchedList siloList = null!;
    [Wired] private ActiveMissileSiloComponent siloTemplate = null!;

    private readonly RowList<ActiveMissileSiloComponent, WorldMapSilo> rows = new();

    public ActiveMissileSilosPanel()
    {
        this.Listen(hub => hub.SecurableEvent, (_, _) => Fill());
        this.Listen(() => SecurableController.Get()?.Refused, (_, _) => siloList.NoteRefusal());
        this.FollowLandmarks();
    }

    public override bool BlockInput => true;

    /// <summary>Opens the window, or closes it.</summary>
    public static void OnActiveSilosButtonClick() => HudPlace.ToggleWindow(nameof(ActiveMissileSilosPanel));

    /// <summary>False for a player who has no place in the world yet, and so no silos around it.</summary>
    public bool CheckEntry()
    {
        if (!RealmUIStateController.CanPlace())
            return true;
        HudStateManager.Get()?.realmUIStateController?.Place(CityPlaceSource.World, OnActiveSilosButtonClick);
        return false;
    }

    public void Init()
    {
        rows.Clear();
        securedSilosValue.Text = "";
        siloList.Retry = Init;
        siloList.ShowWaiting();
        if (SecurableController.Get() is { } securables)
            securables.RequestSecurables();
        else
            siloList.ShowRefused();
    }

    /// <summary>Silos that can do nothing now come first, then those that are ready, then those that rest; of these the nearest.</summary>
    internal static IEnumerable<WorldMapSilo> Sort(IEnumerable<WorldMapSilo> silos) =>
        silos.OrderBy(silo => silo.IsNukeCooldownActive()).ThenBy(silo => silo.CanLaunchNuke()).ThenBy(GetDistance);

    private static float GetDistance(WorldMapSilo silo) =>
        Player.GetCurrentHome() is { } home ? SharedMarchUtils.GetDistance(new RealmVector(silo.X, silo.Y), home) : 0;

    protected override void HandleEnabled()
    {
        if (IsOpening || siloList.Face is ListFace.Waiting or ListFace.Refused)
        {
            Init();
            return;
        }

        // Whoever comes back goes on reading while the list is asked for anew.
        Fill();
        SecurableController.Get()?.RequestSecurables();
    }

    private void Fill()
    {
        List<WorldMapSilo> silos = SecurableController.Get()?.GetSilos() ?? [];
        siloList.Show(rows.Fill(siloList.Content, siloTemplate, Sort(silos), (row, silo) => row.Init(silo)));
        securedSilosValue.Text = $"{silos.Count(silo => silo.IsActive())}/{silos.Count}";
    }

    private void OnLaunchControlClick() => NuclearLaunchControlPanel.OnLaunchControlButtonClick();
}
