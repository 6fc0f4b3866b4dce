namespace Solvane.ClientCore.WorldMap;

/// <summary>A march in the scene.</summary>
public abstract class MarchWorldObject : Component
{
    /// <summary>The troops stay at the destination.</summary>
    public abstract void HandleInteractDespawn();

    /// <summary>The march begins what it came for, or has been destroyed by it.</summary>
    public abstract void HandleInteract(bool isAnnihilated, bool fromNotification, bool combatInteraction);
}
