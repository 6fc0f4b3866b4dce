namespace Solvane.Widgets;

/// <summary>A window that the player may have no use for yet.</summary>
public interface IGuardedWindow
{
    /// <summary>Whether it can open; if not, tells the player why.</summary>
    bool CheckEntry();
}
