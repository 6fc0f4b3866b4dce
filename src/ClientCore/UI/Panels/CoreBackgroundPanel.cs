namespace Solvane.ClientCore.UI;

/// <summary>What a popup puts between itself and the windows under it.</summary>
public abstract class CoreBackgroundPanel : Component
{
    public abstract void Open(bool animate);

    /// <summary>The popup is shown again.</summary>
    public abstract void Restore(bool animate);

    public abstract void Close(bool animate);

    public abstract void DisableBackgroundClick();
}
