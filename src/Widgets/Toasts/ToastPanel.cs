namespace Solvane.Widgets;

/// <summary>
/// A short notice that leaves by itself. Each kind is a class that says what stands on the <see cref="ToastCard"/> beside it.
/// <code>ToastAreaPanel.Show&lt;HelpSentToastPanel>(toast => toast.Init(count));</code>
/// </summary>
public abstract class ToastPanel : Component
{
    public UIRect RectTransform => UIRect!;

    public CanvasGroup CanvasGroup => Object.Get<CanvasGroup>()!;

    /// <summary>Whether it answers what the player has just done.</summary>
    public virtual bool IsActionResponse => false;

    /// <summary>Whether it goes before all that wait.</summary>
    public virtual bool ComesFirst => IsActionResponse;

    /// <summary>Whether it tells what others do all the time, and is left out when many wait.</summary>
    public virtual bool CanBeLeftOut => false;

    /// <summary>A turn on the screen begins. The same toast may have several in a row.</summary>
    public virtual void ToastStart()
    {
    }

    public virtual void ToastEnd()
    {
    }

    /// <summary>Leaves what has just opened, or closed, in sight.</summary>
    public void FindRoom() => Object.Get<ToastCard>()?.Refresh();

    protected void Show(ToastSpec spec) => Object.Get<ToastCard>()!.Show(spec);
}
