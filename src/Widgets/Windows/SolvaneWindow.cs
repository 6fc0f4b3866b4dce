namespace Solvane.Widgets;

/// <summary>The frame of windows whose content is exchangeable. It grows out of the middle of the screen.</summary>
public class SolvaneWindow : ContentWindow, IBlurBackgroundPanel
{
    private const float FadeOutSeconds = 0.2f;
    private const float FadeInSeconds = 0.3f;

    [Wired] private Label headerText = null!;
    [Wired] private Button? closeButton;

    public SolvaneWindow() => SetSpawnBackgroundPanel(false);

    public Button? CloseButton => closeButton;

    public virtual bool DarkBlur => false;

    /// <summary>A window with a background of its own needs no blurred scene.</summary>
    public virtual bool DisableBlur => SpawnBackgroundPanelAsPopup;

    public new SolvaneContentPanel? GetContentPanel() => (SolvaneContentPanel?)base.GetContentPanel();

    public override IPanelTransition? GetWindowTransition() => ScaleInTransition.Instance;

    public void SetHeaderText(string? text, bool animated)
    {
        if (text == null)
            LogUtils.LogError("Attempted to set text header to null!");
        text ??= "";
        if (text == headerText.Text)
            return;
        if (!animated || headerText.Text.Length == 0 || !Object.ActiveInHierarchy)
        {
            headerText.Text = text;
            return;
        }

        new Sequence()
            .Append(headerText.AlphaTo(0, FadeOutSeconds))
            .Call(() => headerText.Text = text)
            .Append(headerText.AlphaTo(1, FadeInSeconds))
            .BindTo(headerText.Object);
    }
}
