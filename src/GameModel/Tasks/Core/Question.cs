namespace Solvane.GameModel.Tasks;

/// <summary>
/// Something asked of the server about the player or their alliance. Whatever they have done, been told of or finished
/// since is missing in the answer.
/// </summary>
internal sealed class Question
{
    private const string Changes = "changes";

    private readonly long changesBefore = CountChanges(0);

    private readonly long? minuteBefore = GameClient.Session?.GetResourceProducer()?.LastMinute;

    public bool IsAnswerOld => Orders.FindDeed() != null || CountChanges(0) != changesBefore;

    /// <summary>Something has happened meanwhile, which the server may have done in another order.</summary>
    public bool HasMetOthers => CountChanges(0) != changesBefore || GameClient.Session?.GetResourceProducer()?.LastMinute != minuteBefore;

    /// <summary>
    /// Asks anew, but not before the deed that is under way has ended: one that cannot be sent yet makes every answer old.
    /// </summary>
    public static void AskAnew(Action ask)
    {
        if (Orders.FindDeed() is not { } deed)
        {
            ask();
            return;
        }

        deed.ResponseReceived += OnEnded;
        deed.ResponseFailed += OnEnded;

        void OnEnded(object? sender, EventArgs args)
        {
            deed.ResponseReceived -= OnEnded;
            deed.ResponseFailed -= OnEnded;
            ask();
        }
    }

    /// <summary>Something has changed without a deed of the player.</summary>
    public static void NoteChange() => CountChanges(1);

    private static long CountChanges(int more) => SessionCounterUtils.GetCounters()?.Adjust(Changes, more) ?? 0;
}
