namespace Solvane.Engine;

/// <summary>A scroll view that tells which direct children of its content overlap the view, so that long lists build only those.</summary>
/// <remarks>Children are known by their place among their siblings: who inserts, removes or reorders some clears the visible set.</remarks>
public class VisibilityScrollView : ScrollView
{
    private readonly VisibleChildren children = new();

    /// <summary>The visible children stand side by side, so that the search may stop at the first hidden one.</summary>
    [Wired] public bool IsSimpleList { get; set; }

    [Wired("onEnterView")] public Signal<SceneObject> EnteredView { get; } = new();

    [Wired("onExitView")] public Signal<SceneObject> ExitedView { get; } = new();

    /// <summary>Raised after an update that was asked for.</summary>
    [Wired("onRequestedUpdate")] public Signal RequestedUpdate { get; } = new();

    /// <summary>While set, scrolling changes nothing about the visible set.</summary>
    public bool PauseVisibilityUpdates { get; set; }

    public ChildVisibleResult IsContentChildVisible(Transform? child)
    {
        if (child == null)
            return ChildVisibleResult.Invalid;
        return child != Content && child.IsWithin(Content) ? Answer(child.SiblingIndex) : ChildVisibleResult.NotChild;
    }

    public ChildVisibleResult IsContentChildVisible(int index) =>
        index >= 0 && index < Content.Children.Count ? Answer(index) : ChildVisibleResult.NotChild;

    /// <summary>Forgets all without telling anybody. The next update lets the visible ones enter again.</summary>
    public void ClearVisibleContents() => children.Visible.Clear();

    /// <summary>Updates once the layout of this frame and the next has settled.</summary>
    public void RequestVisibleContentUpdate(bool clearVisibleContents, bool clearPause)
    {
        if (clearVisibleContents)
            ClearVisibleContents();
        if (clearPause)
            PauseVisibilityUpdates = false;
        StartRoutine(UpdateLater());
    }

    public void UpdateVisibleContent()
    {
        if (PauseVisibilityUpdates || Content == null)
            return;
        children.Update(Content, View, IsSimpleList);
        Tell(children.Exited, ExitedView);
        Tell(children.Entered, EnteredView);
    }

    protected override void HandleScrolled() => UpdateVisibleContent();

    private ChildVisibleResult Answer(int index) =>
        children.Visible.Contains(index) ? ChildVisibleResult.Visible : ChildVisibleResult.NotVisible;

    private IEnumerator<Wait> UpdateLater()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        UpdateVisibleContent();
        RequestedUpdate.Raise();
    }

    private void Tell(List<int> indices, Signal<SceneObject> signal)
    {
        // By number, since handlers may change the children.
        for (var i = 0; i < indices.Count; i++)
        {
            if (indices[i] < Content.Children.Count)
                signal.Raise(Content.Children[indices[i]].Object);
            else
                ProgramLog.Error($"{Object.Path}: the content has no child {indices[i]} any more.");
        }
    }
}
