namespace Solvane.Game.Tutorials;

/// <summary>A card whose button leads to what it is about.</summary>
public abstract class TutorialLeadingPanel : TutorialBaseUIPanel
{
    public sealed override void OnCloseOrBackClick() => ActivityQueue.CloseAnd(Lead);

    protected abstract void Lead();
}
