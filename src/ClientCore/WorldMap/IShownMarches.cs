namespace Solvane.ClientCore.WorldMap;

/// <summary>The marches that the world map draws.</summary>
public interface IShownMarches
{
    /// <summary>The map on the screen; null while there is none.</summary>
    static IShownMarches? Current { get; set; }

    /// <summary>Plays what a march does at its destination.</summary>
    void HandleInteract(long ownerUid, long marchId, bool isAnnihilated, bool fromNotification, bool combatInteraction);
}
