using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>
/// A substep in which the guide shows something. It looks again and again at what is on the screen, so it goes on whatever the player does,
/// and gives way to the chapters.
/// </summary>
public abstract class GuidedAction(ClientTutorial tutorial, ClientTutorialMoldSubstep step) : TutorialAction(tutorial, step)
{
    /// <summary>After these, what was to be shown has gone.</summary>
    private const int MostLooks = 25;

    private int looksInVain;

    internal static TutorialController? Guide => UIController.Part<TutorialController>();

    internal static Component? OpenWindow => ActivityManager.GetCurrentPanel() as Component;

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

    internal static string Read(TutorialDialogueMessageClient? message) =>
        message?.dialogue is { } entry ? LanguageContext.GetServerLanguageEntry(entry.tag) ?? entry.defaultText ?? "" : "";

    /// <param name="button">Null for one that is not there yet.</param>
    /// <param name="tapped">Called after the tap has done its work.</param>
    /// <param name="message">What the guide says; else she reads the button out.</param>
    internal static bool PointAt(Button? button, Action? tapped = null, TutorialDialogueMessageClient? message = null)
    {
        if (button is not { Object.ActiveInHierarchy: true })
            return false;
        return PointAt(button.Object, message, () =>
        {
            button.Click();
            tapped?.Invoke();
        });
    }

    /// <param name="target">What is not a button, but can be tapped.</param>
    /// <param name="message">What the guide says; else she reads out what stands there.</param>
    /// <param name="tap">What the tap does.</param>
    internal static bool PointAt(SceneObject target, TutorialDialogueMessageClient? message, Action tap)
    {
        if (Guide is not { } guide)
            return false;
        string? label = target.GetInChildren<Label>()?.Text;
        if (message != null)
            guide.SayText(Read(message));
        else if (string.IsNullOrWhiteSpace(label))
            guide.Say("tutorial_hint_tap_here");
        else
            guide.Say("tutorial_hint_tap", label);
        return guide.ShowOverlayOn(target, tap);
    }

    /// <summary>The part of the open window that has this name in its template.</summary>
    internal static SceneObject? FindInWindow(string? name) => OpenWindow is { } window ? Find(window.Transform, name) : null;

    internal static SceneObject? Find(Transform place, string? name) =>
        !place.Object.ActiveInHierarchy ? null
        : place.Object.Name == name ? place.Object
        : place.Children.Select(child => Find(child, name)).FirstOrDefault(found => found != null);
}
