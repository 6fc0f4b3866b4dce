/*
 * Fills a small window with a header and message, fits its frame to the text, and steps back when
 * closed.
 */
namespace Solvane.Widgets;

/// <summary>Explains something in a small window.</summary>
public sealed class TooltipWindow : Window, IBackgroundPanelWindow
{
    /// <summary>Above and below the message.</summary>
    private const float FrameHeight = 200;

    [Wired] private UIRect frame = null!;
    [Wired] private Label headerText = null!;
    [Wired] private Label messageText = null!;

    public bool SpawnBackgroundPanelAsPopup => true;

    public void SetTooltip(string header, string message)
    {
        (headerText.Text, messageText.Text) = (header, message);
        // Needs the new text set first; a preferred height of 150 gives 350.
        frame.SetSize(Axis.Vertical, FrameHeight + messageText.PreferredHeight);
    }

    private void OnClose() => ActivityManager.Back();
}
