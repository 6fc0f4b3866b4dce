namespace Solvane.Widgets;

/// <summary>Leads the player from one of the large views to another: the city, the world map, the regions.</summary>
public abstract class HudStateManager : CoreHudStateManager
{
    [Wired] public Camera? cityCamera;
    [Wired] public Camera? worldCamera;
    [Wired] public Camera? regionCamera;
    [Wired] public RealmUIStateController? realmUIStateController;

    public HudState State { get; protected set; } = HudState.PlayerBase;

    /// <summary>What plays again after a battle.</summary>
    public MusicType currentHUDMusicType { get; protected set; }

    public static HudStateManager? Get() => UIController.GetUIController()?.mainHudPanel?.hudStateManager;

    public static HudState GetHudState() => Get()?.State ?? HudState.PlayerBase;

    /// <summary>The player has been in the world already.</summary>
    public static bool HasVisitedRealm() =>
        Player.GetCurrentPlayer()?.GetCounterQuantity("visited_realm") >= 1 || GetHudState() == HudState.WorldMap;

    public override HudState GetState() => State;

    public abstract void ShowCity();

    /// <summary>Goes to the player's own world, or first to what must be done before it can be shown.</summary>
    public abstract void ShowWorld(bool skipDelay = false);

    public abstract void ShowNuclearWorld(bool skipDelay = false);

    /// <summary>Looks at a realm from near. The world must stand already.</summary>
    public abstract void ShowRegion(Realm realm);

    /// <summary>Looks at all realms.</summary>
    public abstract void ShowRegionMap();

    /// <summary>From the city to the world, and from everywhere in the world to the city.</summary>
    public abstract void Toggle();

    /// <summary>The button that leads from the city into the world, or back.</summary>
    public abstract Button? FindViewButton();

    /// <summary>
    /// Folds up what stands open over the view or is selected in it, one thing at a time, and leads back from other
    /// regions and from aiming a missile; false when there is nothing.
    /// </summary>
    public abstract bool PutAside();

    public Camera? GetCameraFromState(HudState state) => state switch
    {
        HudState.PlayerBase => cityCamera,
        HudState.WorldMap or HudState.RegionView or HudState.NuclearWorldView => worldCamera,
        HudState.RegionMap => regionCamera,
        _ => null,
    };
}
