namespace Solvane.Game.Tutorials;

/// <summary>A card on which the guide explains something. It waits until no other window is open.</summary>
public class TutorialBaseUIPanel : WindowPanel
{
    public TutorialBaseUIPanel() => this.TellTutorials();

    public override bool DarkBlur => true;

    /// <summary>Asked again when its turn has come: the player may have done meanwhile what it is about.</summary>
    protected virtual bool IsNeeded => true;

    public void ShowTutorialBasePanel()
    {
        if (!IsActiveAndEnabled && IsNeeded)
            ActivityQueue.ShowActivityQueued(this, ActivityDuplicateBehaviour.Ignore, ShowNow);
    }

    /// <summary>The player has read it.</summary>
    public virtual void OnCloseOrBackClick() => ActivityManager.Back(false);

    /// <summary>
    /// Writes what its template does not say, when its turn has come: the player may have chosen another language while it waited.
    /// </summary>
    protected virtual void Write()
    {
    }

    private bool ShowNow()
    {
        if (IsDestroyed || !IsNeeded)
            return false;
        Write();
        ActivityManager.NewActivity(this, false);
        return true;
    }
}
