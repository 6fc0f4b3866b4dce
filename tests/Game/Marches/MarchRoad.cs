namespace Solvane.Game.Tests.Marches;

/// <summary>A new player in the world. A march takes 500 troops; the city has 400 of one kind and 300 of another.</summary>
internal sealed class MarchRoad : IDisposable
{
    public const string Best = "tier_2_light_infantry";
    public const string Others = "tier_1_light_infantry";
    private const long RealmUid = 1;

    /// <summary>Each window on the way has one of them.</summary>
    private static readonly string[] steps = ["selectButton", "assignButton", "deployButton", "continueButton"];

    public MarchRoad()
    {
        Game = NewCity.Open();
        var realms = new RealmController();
        Game.Session.Realms = realms;
        Game.Player.realmUID.SetUniqueId(RealmUid);
        realms.GetRealmCache(RealmUid, autoRequestRealm: false).SetRealm((Realm)Game.Session.ServerMolds.CloneMold<RealmMold>("generic")!);
        City home = Game.Home();
        (home.X, home.Y) = (100, 120);
        home.units.Clear();
        home.units.Add(Unit.Create(Others, Game.Player.UniqueId, 300)!);
        home.units.Add(Unit.Create(Best, Game.Player.UniqueId, 400)!);
    }

    public TestGame Game { get; }

    public StagingMarch Composed { get; private set; } = null!;

    public March March => Composed.March!;

    public IReadOnlyList<ScrollElementDeployUnit> Rows
    {
        get
        {
            List<ScrollElementDeployUnit> rows = [];
            Scenes.Active.Find<MarchDeployContentPanel>()!.Object.GetAll(rows);
            return rows;
        }
    }

    /// <summary>Chooses a target, as the map does.</summary>
    public void Open(MarchIntent intent, IRealmLocation? target)
    {
        Composed = new StagingMarch(RealmUid, new RealmVector(110, 120), intent, (Player?)null);
        Composed.SetTarget(target);
        MarchUIUtils.OpenMarchUI(Composed, animate: false);
        AwaitStep();
    }

    /// <summary>Steps until a window asks for something. Before the first one the terrain is read by another thread.</summary>
    public void AwaitStep() =>
        Game.Until(() => !ActivityManager.HasActivity() || steps.Any(Game.IsShown) || Game.IsShown("NotificationBox"));

    /// <summary>Goes on to the choice of troops for a farm.</summary>
    public void ChooseTroops()
    {
        Open(MarchIntent.Gather, Location.Create("farm_1"));
        Game.Step(2);
    }

    public void Dispose() => Game.Dispose();
}
