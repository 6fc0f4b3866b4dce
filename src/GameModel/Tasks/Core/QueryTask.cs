namespace Solvane.GameModel.Tasks;

/// <summary>Asks the server for something and changes nothing before the answer.</summary>
/// <example><code>
/// public sealed class RealmRetrieveTask(long realmUid) : QueryTask&lt;Realm&gt;
/// {
///     public EventSlot&lt;Realm?&gt; RealmReceived => Answered;
///     public override bool Validate() => base.Validate() &amp;&amp; realmUid > 0;
///     protected override NetCommand CreateNetCommand() => TaskCommand.Realm("load").Add("realm_uid", realmUid).Build();
///     protected override void Read(JsonData? data) => Answer(...);
/// }
/// </code></example>
/// <typeparam name="TResult">What the handlers get, both as sender and as argument.</typeparam>
public abstract class QueryTask<TResult> : AnsweredTask
    where TResult : class
{
    /// <summary>Raised once for each answer. Tasks also give it a name of their own.</summary>
    public EventSlot<TResult?> Answered { get; } = new();

    /// <summary>What the server had against the question.</summary>
    public Error Refusal { get; private set; }

    protected sealed override bool IsQuestion => true;

    protected override NetCommandHaste Haste => NetCommandHaste.Patient;

    /// <summary>Whether the caller hears of a failure too, with null.</summary>
    protected virtual bool AnswersFailure => false;

    /// <summary>No handler is called twice, and none after a failure.</summary>
    protected virtual bool ForgetsHandlers => false;

    /// <summary>
    /// Handlers run inside the reply instead of a frame later. Lists that are kept up to date with the server's news need it: what it tells
    /// right after the answer would be applied before it, and be lost.
    /// </summary>
    protected virtual bool AnswersAtOnce => false;

    /// <summary>The reply is read on another thread. Then the answer comes after it, and has to come whatever the reply says.</summary>
    internal virtual bool AnswersLater => false;

    public override bool Validate() => Player.GetCurrentPlayer() != null;

    /// <summary>
    /// Makes sense of the reply's "data" and ends in <see cref="Answer"/>, from any thread; without it nobody hears anything.
    /// </summary>
    protected abstract void Read(JsonData? data);

    protected void Answer(TResult? result) => Answer(result, result);

    /// <inheritdoc cref="Answer(TResult)"/>
    protected void Answer(object? sender, TResult? result)
    {
        if (AnswersAtOnce)
            Answered.RaiseNow(sender, result);
        else
            Answered.Post(sender, result);
        if (ForgetsHandlers)
            Answered.Clear();
    }

    protected override void OnRequestReceived(NetCommandRequest request) => Read(request.Answer);

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        Refusal = request.Error;
        if (AnswersFailure)
            Answer(null);
        else if (ForgetsHandlers)
            Answered.Clear();
    }
}
