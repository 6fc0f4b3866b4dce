namespace Solvane.Widgets;

/// <summary>
/// Where a window says something short: over the lower edge of its frame, where nothing has to be read or pressed. It goes by itself.
/// <code>FrameNotes.Of(this)?.Show("Nothing was bought", "This offer has ended.");</code>
/// </summary>
public sealed class FrameNotes : Component
{
    private const float Seconds = 6;

    [Wired] private FrameNote noteTemplate = null!;

    private FrameNote? note;

    /// <summary>The notes of the window on top; null where there is none, or no frame.</summary>
    public static FrameNotes? OfOpenWindow =>
        ActivityManager.GetCurrentPanel() is Component window ? Of(window) : null;

    /// <summary>The notes of the window that a component is in; null where there is no frame.</summary>
    public static FrameNotes? Of(Component owner) =>
        owner.Object.GetInParents<FrameNotes>()
        ?? owner.Object.GetInParents<WindowPanel>()?.Object.GetInChildren<FrameNotes>(inactive: true);

    /// <summary>Says it in place of what was said before; false when the window is closed or covered.</summary>
    public bool Show(string outcome, string reason)
    {
        if (this.IsGone() || !IsActiveAndEnabled
            || (Object.GetInParents<Panel>() is { } window && !ActivityManager.IsCurrentPanelActive(window)))
            return false;
        note ??= SceneObject.Clone(noteTemplate, Transform);
        note.Object.SetActive(true);
        note.Show(outcome, reason);
        Schedule(nameof(Hide), Seconds, Hide);
        return true;
    }

    protected override void HandleDisabled() => Hide();

    private void Hide() => note?.Object.SetActive(false);
}
