/*
 * Shows a header and a message, both replaced together by SetTooltip; closing goes back through
 * ActivityManager. GlobalWindowFactory.GetTooltipWindow supplies the window.
 */
namespace Solvane.Game.UI;

/// <summary>Explains something in a small window.</summary>
public sealed class TooltipWindow : Window, IBackgroundPanelWindow
{
    [Wired] private Label headerText = null!;
    [Wired] private Label messageText = null!;

    public bool SpawnBackgroundPanelAsPopup => true;

    public void SetTooltip(string header, string message) => (headerText.Text, messageText.Text) = (header, message);

    private void OnClose() => ActivityManager.Back();
}
