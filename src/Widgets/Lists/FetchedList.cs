namespace Solvane.Widgets;

/// <summary>What the player sees of a list that has to be asked for.</summary>
public enum ListFace
{
    Waiting,
    Some,
    None,
    Refused,
}

/// <summary>
/// A list whose rows come from the server: it waits, shows them, or says that there are none or that they did not come.
/// An answer counts only for the last question. A list that is asked for again while the player reads it stays as it is until then.
/// <code>list.Ask(new PlayerSearchTask(name), found => rows.Fill(list.Content, rowTemplate, found, (row,
/// player) => row.Init(player)));</code>
/// </summary>
public sealed class FetchedList : Component
{
    /// <summary>Most answers are quicker, and a ring that flashes up would only disturb.</summary>
    private const float RingDelay = 0.25f;

    [Wired] private UIRect content = null!;
    [Wired] private UIRect waitingRing = null!;
    [Wired] private UIRect noneNote = null!;
    [Wired] private UIRect refusedNote = null!;
    [Wired] private Label refusedText = null!;
    [Wired] private Button retryButton = null!;

    private object? question;

    /// <summary>The player may have scrolled the rows, and the next answer brings the same ones again.</summary>
    private bool keepsPlace;

    /// <summary>Where the rows belong.</summary>
    public UIRect Content => content;

    public ListFace Face { get; private set; } = ListFace.Waiting;

    /// <summary>Whether an answer is on its way.</summary>
    public bool IsAsking => question != null;

    /// <summary>Offers to ask again after a refusal; null for lists that have no such button.</summary>
    public Action? Retry { get; set; }

    /// <summary>Asks for something that is kept once it is known. When it has just been asked for again, the new answer counts.</summary>
    /// <param name="wanted">Holds the rows.</param>
    /// <param name="fill">Makes the rows and tells how many there are.</param>
    public void Ask<T>(Fetched<T> wanted, Func<T, int> fill)
        where T : class
    {
        object asked = Wait();
        wanted.WhenSettled(value => Take(asked, value, fill, Error.None));
    }

    /// <inheritdoc cref="Ask{T}(Fetched{T}, Func{T, int})"/>
    public void Ask<T>(QueryTask<T> wanted, Func<T, int> fill)
        where T : class
    {
        object asked = Wait();
        wanted.Answered.Add((_, value) => Take(asked, value, fill, Error.None));
        wanted.RequestFailedEvent.Add((sender, _) => Take(asked, null, fill, (sender as NetCommandRequest)?.Error ?? Error.None));
        wanted.RequestReceivedEvent.Add((_, _) => Take(asked, null, fill, Error.None));
        if (!wanted.Execute())
            Take(asked, null, fill, Error.None);
    }

    /// <summary>Asks with a task that hands its answer to somebody else, who has it before the rows are made.</summary>
    /// <param name="task">Asks for the rows.</param>
    /// <param name="fill">Makes the rows and tells how many there are.</param>
    public void Ask(BaseTask task, Func<int> fill)
    {
        object asked = Wait();
        task.RequestReceivedEvent.Add((_, _) => Take(asked, task, _ => fill(), Error.None));
        task.RequestFailedEvent.Add(
            (sender, _) => Take(asked, null, (BaseTask _) => 0, (sender as NetCommandRequest)?.Error ?? Error.None));
        if (!task.Execute())
            Take(asked, null, (BaseTask _) => 0, Error.None);
    }

    /// <summary>For rows that are known already, or have been filtered anew.</summary>
    /// <param name="count">How many there are.</param>
    public void Show(int count) => Turn(count > 0 ? ListFace.Some : ListFace.None);

    /// <summary>Another list is to come, which begins at its top.</summary>
    public void ShowWaiting()
    {
        keepsPlace = false;
        Wait();
    }

    /// <param name="reason">What to tell; null for the usual words.</param>
    public void ShowRefused(string? reason = null)
    {
        refusedText.Text = reason ?? LanguageContext.GetText("list_refused");
        retryButton.Object.SetActive(Retry != null);
        Turn(ListFace.Refused);
    }

    /// <summary>The server has not answered. Rows that are shown already were asked for again, and stay.</summary>
    public void NoteRefusal()
    {
        if (IsAsking)
            ShowRefused();
    }

    protected override void HandleEnabled()
    {
        if (Face == ListFace.Waiting)
            Schedule(nameof(ShowRing), RingDelay, ShowRing);
    }

    protected override void HandleDisabled() => keepsPlace = false;

    private object Wait()
    {
        if (keepsPlace && Face == ListFace.Some)
            return question = new object();
        Turn(ListFace.Waiting);
        if (!keepsPlace)
            content.AnchoredPosition = default;
        Schedule(nameof(ShowRing), RingDelay, ShowRing);
        return question = new object();
    }

    private void Take<T>(object asked, T? value, Func<T, int> fill, Error error)
        where T : class
    {
        if (asked != question || this.IsGone())
            return;
        int count = 0;
        if (value != null && Guarded.Run(() => count = fill(value)))
            Show(count);
        else
            ShowRefused(ErrorDescriptions.Instance.Get(error));
    }

    private void Turn(ListFace face)
    {
        (Face, question) = (face, null);
        keepsPlace |= face == ListFace.Some;
        waitingRing.Object.SetActive(false);
        content.Object.SetActive(face == ListFace.Some);
        noneNote.Object.SetActive(face == ListFace.None);
        refusedNote.Object.SetActive(face == ListFace.Refused);
    }

    private void ShowRing() => waitingRing.Object.SetActive(Face == ListFace.Waiting);

    private void OnRetryClick() => Retry?.Invoke();
}
