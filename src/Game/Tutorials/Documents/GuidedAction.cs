using Solvane.ClientCore.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>
/// A substep in which the guide shows something. It looks again and again at what is on the screen, so it goes on whatever the player does, and gives
/// way to the chapters.
/// </summary>
public abstract class GuidedAction(ClientTutorial tutorial, ClientTutorialMoldSubstep step) : TutorialAction(tutorial, step)
{
    /// <summary>After these, what was to be shown has gone.</summary>
    private const int MostLooks = 10;

    private int looksInVain;

    protected static TutorialController? Guide => UIController.GetUIController()?.tutorialController;

    protected static Component? OpenWindow => ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel() as Component;

    public override void Set() => Guide?.Action = this;

    public override void Unset()
    {
        if (Guide is not { } guide || guide.Action != this)
            return;
        guide.Action = null;
        if (!guide.IsLedByChapter)
            guide.CleanupTutorialUI();
    }

    /// <summary>Goes on if it can, else the player is left alone with what comes next.</summary>
    public void Look()
    {
        if (Show())
            looksInVain = 0;
        else if (++looksInVain >= MostLooks)
            Complete();
    }

    /// <summary>Points at what the substep is about; false when it is not there.</summary>
    protected abstract bool Show();

    protected static string Read(TutorialDialogueMessageClient? message) =>
        message?.dialogue is { } entry ? LanguageContext.GetServerLanguageEntry(entry.tag) ?? entry.defaultText ?? "" : "";

    protected static bool PointAt(Button? button, Action? tapped = null)
    {
        if (button == null || Guide is not { } guide)
            return false;
        guide.Say("tutorial_hint_tap", button.Object.GetInChildren<Label>()?.Text ?? "");
        return guide.ShowOverlayOn(button.Object, () =>
        {
            button.Click();
            tapped?.Invoke();
        });
    }

    /// <summary>The part of the open window that has this name in its template.</summary>
    protected static SceneObject? FindInWindow(string? name) => OpenWindow is { } window ? Find(window.Transform, name) : null;

    private static SceneObject? Find(Transform place, string? name) =>
        !place.Object.ActiveInHierarchy ? null
        : place.Object.Name == name ? place.Object
        : place.Children.Select(child => Find(child, name)).FirstOrDefault(found => found != null);
}
