namespace Solvane.Widgets;

/// <summary>The base of contents that are shown in a <see cref="SolvaneWindow"/>.</summary>
public abstract class SolvaneContentPanel : ContentPanel
{
    public new SolvaneWindow? GetWindow() => (SolvaneWindow?)base.GetWindow();

    public override void SetWindow(ContentWindow? newWindow)
    {
        base.SetWindow(newWindow);
        if (newWindow != null)
            SetHeader();
    }

    public override void OnPanelWindowActivate() => (base.GetWindow() as IResizablePanel)?.OnShowResizeForPlatform();

    /// <summary>Writes the window's header.</summary>
    protected abstract void SetHeader();
}

/// <summary>Content without a header of its own.</summary>
public sealed class EmptyContentPanel : SolvaneContentPanel
{
    protected override void SetHeader()
    {
    }
}
