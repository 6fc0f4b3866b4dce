namespace Solvane.Game.Heroes;

/// <summary>Shows what belongs to the chosen button of a group.</summary>
public abstract class ButtonReceiver : Component
{
    /// <summary>The first button of the shown group is the chosen one again.</summary>
    public static Signal OnResetTabToDefault { get; } = new();

    public static void ResetTabs() => OnResetTabToDefault.Raise();

    public virtual void PassActiveTab(int index)
    {
    }
}
