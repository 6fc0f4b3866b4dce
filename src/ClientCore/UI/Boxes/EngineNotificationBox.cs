namespace Solvane.ClientCore.UI;

/// <summary>A box with a title and a message.</summary>
public class EngineNotificationBox : AbstractNotificationBox
{
    [Wired] protected Label headerText = null!;
    [Wired] protected Label messageText = null!;

    public void SetTitle(string title) => headerText.Text = title;

    public virtual void SetMessage(string message) => messageText.Text = message;
}
