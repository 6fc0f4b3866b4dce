namespace Solvane.Game.Realms;

/// <summary>Windows about one of the player's outposts, which an enemy can destroy.</summary>
internal static class OutpostWindows
{
    /// <summary>Declared in the window's constructor. The window goes with its outpost, also while another one covers it.</summary>
    /// <param name="window">The window.</param>
    /// <param name="shown">The core of the outpost that it is about.</param>
    public static void CloseWithOutpost(
        this WindowPanel window, Func<Structure?> shown) => window.ListenAlways(hub => hub.CityEvent, (_, args) =>
    {
        if (args.EventType is CityEventType.DestroyedOutpost or CityEventType.DemolishComplete
            && args.City.GetUniqueId() == shown()?.City?.GetUniqueId())
            window.CloseAlone();
    });
}
