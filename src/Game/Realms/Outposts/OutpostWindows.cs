namespace Solvane.Game.Realms;

/// <summary>Windows about an outpost: the player's own, which an enemy can destroy, or one of an ally, who may be none for ever.</summary>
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

    /// <summary>Declared in the window's constructor. The window goes when the player or the owner is in the alliance no more.</summary>
    /// <param name="window">The window.</param>
    /// <param name="owner">The ally whose outpost it is about; null for the player's own.</param>
    public static void CloseWithoutAlly(this WindowPanel window, Func<Player?> owner)
    {
        window.CloseWithoutAlliance(() => owner() != null);
        window.ListenAlways(hub => hub.AllianceEvent, (_, args) =>
        {
            if (args.IsDepartureOf(owner()))
                window.CloseAlone();
        });
    }
}
