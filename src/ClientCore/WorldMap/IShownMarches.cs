namespace Solvane.ClientCore.WorldMap;

/// <summary>The marches that the world map draws.</summary>
public interface IShownMarches
{
    /// <summary>
    /// The map on the screen; null while there is none. A server in the same program changes its players by the same rules, on threads of
    /// its own, and must not move anything there.
    /// </summary>
    [field: ThreadStatic]
    static IShownMarches? Current { get; set; }

    /// <summary>Plays what a march does at its destination.</summary>
    void HandleInteract(long ownerUid, long marchId, bool isAnnihilated, bool fromNotification, bool combatInteraction);

    /// <summary>The troops stay at the destination, and their march leaves the map.</summary>
    void HandleInteractDespawn(long ownerUid, long marchId);

    /// <summary>Shows that a march is busy at its destination.</summary>
    void SetInteractingEffect(long ownerUid, long marchId, bool interacting);
}
