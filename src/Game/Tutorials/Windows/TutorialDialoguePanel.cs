namespace Solvane.Game.Tutorials;

/// <summary>A card with what the documents let somebody say. The player goes along, or does not want to.</summary>
public sealed class TutorialDialoguePanel : TutorialBaseUIPanel
{
    [Wired] private Label titleText = null!;
    [Wired] private Label messageText = null!;

    private Action? accepted;
    private Action? declined;
    private bool wasShown;

    /// <summary>It was open, and is no more.</summary>
    public bool IsLeft => wasShown && !ActivityManager.HasActivity();

    public void Show(string who, string text, Action accept, Action decline)
    {
        (titleText.Text, messageText.Text, accepted, declined, wasShown) = (who, text, accept, decline, false);
        ShowTutorialBasePanel();
    }

    public override void OnCloseOrBackClick() => Answer(accepted);

    protected override void HandleEnabled() => wasShown = true;

    private void OnDecline() => Answer(declined);

    private void Answer(Action? answer)
    {
        base.OnCloseOrBackClick();
        answer?.Invoke();
    }
}
