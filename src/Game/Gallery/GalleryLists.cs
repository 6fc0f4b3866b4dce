namespace Solvane.Game.Gallery;

/// <summary>Plays what happens to a list between the question and each of its answers.</summary>
public sealed class GalleryLists : Component
{
    private const float AnswerSeconds = 1.5f;

    [Wired] private FetchedList[] lists = [];
    [Wired] private SceneObject rowTemplate = null!;

    protected override void HandleEnabled() => Ask();

    private void Ask()
    {
        foreach (FetchedList list in lists)
            list.ShowWaiting();
        Schedule(nameof(Answer), AnswerSeconds, Answer);
    }

    /// <summary>The first list goes on waiting.</summary>
    private void Answer()
    {
        foreach (Transform row in lists[1].Content.Children.ToArray())
            SceneObject.Destroy(row.Object);
        for (int i = 0; i < 9; i++)
            SceneObject.Clone(rowTemplate, lists[1].Content);
        lists[1].Show(9);
        lists[2].Show(0);
        lists[3].Retry = Ask;
        lists[3].ShowRefused("Headquarters did not find this list. Please try again.");
    }
}
