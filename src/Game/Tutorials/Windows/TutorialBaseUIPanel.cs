namespace Solvane.Game.Tutorials;

/// <summary>A card on which the guide explains something. It waits until no other window is open.</summary>
public class TutorialBaseUIPanel : WindowPanel
{
    public TutorialBaseUIPanel() => this.TellTutorials();

    public override bool DarkBlur => true;

    public void ShowTutorialBasePanel()
    {
        if (!IsActiveAndEnabled)
            ActivityQueue.ShowActivityQueued(ShowNow);
    }

    /// <summary>The player has read it.</summary>
    public virtual void OnCloseOrBackClick() => ActivityManager.Back(false);

    private bool ShowNow()
    {
        if (IsDestroyed)
            return false;
        ActivityManager.NewActivity(this, false);
        return true;
    }
}
