namespace Solvane.GameModel.Session;

/// <summary>Something that the server is asked for when somebody first wants it, and then kept.</summary>
/// <param name="ask">Makes the question.</param>
/// <param name="forgetsOnFailure">A failure makes it unknown again, and the next one who wants it asks anew; else only
/// <see cref="Force"/> does.</param>
public sealed class Fetched<T>(Func<QueryTask<T>> ask, bool forgetsOnFailure = false)
    where T : class
{
    private QueryTask<T>? task;

    /// <summary>Raised when the value has arrived, which is both sender and argument.</summary>
    public EventSlot<T> Retrieved { get; } = new();

    /// <summary>The server did not give it.</summary>
    public EventSlot<EventArgs?> Failed { get; } = new();

    /// <summary>What is known of it, without asking anybody.</summary>
    public T? Value { get; private set; }

    /// <summary>An answer is on its way.</summary>
    public bool IsAsking { get; private set; }

    /// <summary>The server knows of no such thing, or no longer.</summary>
    public bool IsGone { get; private set; }

    /// <summary>What is known of it; asks the server once when that is nothing.</summary>
    public T? Lookup()
    {
        if (Value == null)
            Retrieve();
        return Value;
    }

    /// <summary>Calls with it now, or once when it comes.</summary>
    public void WhenKnown(Action<T> callback)
    {
        if (Lookup() is { } known)
        {
            callback(known);
            return;
        }

        Retrieved.Add(OnRetrieved);

        void OnRetrieved(object? sender, T value)
        {
            Retrieved.Remove(OnRetrieved);
            callback(value);
        }
    }

    /// <summary>Calls once, now or when the question is answered; with null when it does not come.</summary>
    public void WhenAnswered(Action<T?> callback)
    {
        if (Lookup() != null)
            callback(Value);
        else
            WhenSettled(callback);
    }

    /// <summary>
    /// The same, but what is known does not do while the server is being asked anew. When nothing newer comes, it has to.
    /// </summary>
    public void WhenSettled(Action<T?> callback)
    {
        Lookup();
        if (!IsAsking)
        {
            callback(Value);
            return;
        }

        Retrieved.Add(OnRetrieved);
        Failed.Add(OnFailed);

        void OnRetrieved(object? sender, T value) => End(value);

        void OnFailed(object? sender, EventArgs? args) => End(Value);

        void End(T? value)
        {
            Retrieved.Remove(OnRetrieved);
            Failed.Remove(OnFailed);
            callback(value);
        }
    }

    /// <summary>Asks the server, unless it has been asked.</summary>
    public void Retrieve()
    {
        if (task == null)
            Force();
    }

    /// <summary>Asks the server anew. The answer to an earlier question no longer counts.</summary>
    public void Force()
    {
        QueryTask<T> question = ask();
        if (!question.Execute())
        {
            // An earlier question may still be answered.
            if (!IsAsking)
                task = null;
            return;
        }

        (task, IsAsking) = (question, true);
        question.Answered.Add((_, value) => Take(value));
        question.RequestFailedEvent.Add((_, _) => Take(null));
        // There may be nothing to be made of an answer, and nobody is to wait for good.
        if (!question.AnswersLater)
            question.RequestReceivedEvent.Add((_, _) => Take(null));

        void Take(T? value)
        {
            if (!IsAsking || task != question)
                return;
            IsAsking = false;
            IsGone = question.Refusal == Error.LookupNotFound;
            if (value != null)
                Set(value);
            else
                Fail();
        }
    }

    /// <summary>Takes over what has come another way. With null, what was known is no longer true.</summary>
    public void Set(T? value)
    {
        if (value == null)
        {
            Forget();
            return;
        }

        Value = value;
        Retrieved.Post(value, value);
    }

    /// <summary>The next one who wants it asks anew, or waits for the answer that is under way.</summary>
    public void Forget()
    {
        Value = null;
        if (!IsAsking)
            task = null;
    }

    private void Fail()
    {
        if (forgetsOnFailure)
            Forget();
        Failed.Post(this, null);
    }
}
