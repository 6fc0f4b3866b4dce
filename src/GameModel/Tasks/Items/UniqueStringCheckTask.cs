/*
 * Sends a name to the server and hands the outcome to ResultsReceived. A subclass supplies the
 * command, the local check and the event type, while the base turns a reply and a swear filter
 * refusal into the same kind of event.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Asks whether a name is still free.</summary>
public abstract class UniqueStringCheckTask(string targetString) : AnsweredTask
{
    protected readonly string targetString = targetString;

    /// <summary>Gets the server's answer; set by the window.</summary>
    public EventHandler<UniqueNameCheckEventArgs>? ResultsReceived;

    protected override bool IsQuestion => true;

    protected abstract UniqueNameCheckEventType UniqueNameCheckEventType { get; }

    /// <summary>
    /// A reply without the exists field raises no event.
    /// </summary>
    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (request.Answer.Get(WireWords.Exists) is { } exists)
            Answer(exists.GetBoolean(), filtered: false);
    }

    /// <summary>
    /// A refusal by the swear filter counts as an answer: exists is false but filtered is true, so
    /// a listener must read both before it calls the name free. Other errors raise no event.
    /// </summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (request.Error == Error.SwearFilterFailure)
            Answer(exists: false, filtered: true);
    }

    /// <summary>
    /// The event carries the text that was asked about, so a listener can match it to what is typed
    /// now.
    /// </summary>
    private void Answer(bool exists, bool filtered) => MessageQueue.InvokeGeneric(
        ref ResultsReceived, null, new UniqueNameCheckEventArgs(UniqueNameCheckEventType, targetString, exists, filtered));
}

/// <summary>Asks whether a player's name is still free.</summary>
public sealed class PlayerCheckNameTask(string playerName) : UniqueStringCheckTask(playerName)
{
    protected override UniqueNameCheckEventType UniqueNameCheckEventType => UniqueNameCheckEventType.PlayerName;

    public static bool Validate(string? name) => Player.IsValidName(name);

    public override bool Validate() => Validate(targetString);

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.CheckName).Add(WireWords.PlayerName, targetString).Build();
}
