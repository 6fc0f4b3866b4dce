namespace Solvane.ClientCore.UI;

public delegate void MessageBoxClosed(AbstractNotificationBox box, NotificationBoxResult result);

/// <summary>A question or message that is made for one use. It ends itself when it closes, and tells once how.</summary>
public abstract class AbstractNotificationBox : Panel, IBlurBackgroundPanel
{
    private bool quitDialog;

    public event MessageBoxClosed? ResultEvent;

    public override bool BlockInput => true;

    public virtual bool DarkBlur => false;

    public virtual bool DisableBlur => false;

    /// <summary>It asks about something in the window under it, and goes with that window.</summary>
    public bool GoesWithWindow { get; set; }

    /// <summary>How it closes; a button sets another one than the default.</summary>
    protected NotificationBoxResult Result { get; set; } = NotificationBoxResult.Close;

    /// <summary>The box that asks whether to leave the game; it is heard even while the game ends.</summary>
    public void SetQuitDialog(bool value) => quitDialog = value;

    public void Close()
    {
        if (ActivityManager.IsCurrentPanelActive(this))
            ActivityManager.Back();
        else
            Destroy();
    }

    /// <summary>Takes the box away, and all windows with it, without telling a result.</summary>
    public void Remove()
    {
        ResultEvent = null;
        ActivityManager.Close(false);
    }

    public virtual void Destroy()
    {
        if (IsDestroyed)
            return;
        SceneObject.Destroy(Object);
    }

    protected override void HandleDisabled()
    {
        if (!Application.IsQuitting)
            Destroy();
    }

    protected override void HandleDestroyed()
    {
        base.HandleDestroyed();
        if (Application.IsQuitting || ResultEvent is not { } listeners)
            return;
        ResultEvent = null;
        listeners(this, Result);
    }

    protected override void HandleQuit()
    {
        if (!quitDialog)
            ResultEvent = null;
    }
}
