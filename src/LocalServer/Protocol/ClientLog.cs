namespace Solvane.LocalServer.Protocol;

/// <summary>
/// Writes down what clients tell of themselves, what they do wrong, and at what of theirs the server has failed. Anybody can bring that
/// about all the time, also without signing in, so there is only so much room for it in an hour. The rest is left out.
/// </summary>
internal sealed class ClientLog(TimeProvider clock)
{
    private readonly LogRoom told = new(clock);

    /// <summary>Whoever tells a lot must not hide what has failed.</summary>
    private readonly LogRoom failed = new(clock);

    public void Write(string text)
    {
        if (told.TryTake(text.Length))
            FrameworkLogger.Message(text);
    }

    /// <param name="text">What has failed.</param>
    /// <param name="fault">Why, if that is not in the text.</param>
    public void Fail(string text, Exception? fault = null)
    {
        if (!failed.TryTake(text.Length + (fault?.ToString().Length ?? 0)))
            return;
        FrameworkLogger.Error(text);
        if (fault != null)
            FrameworkLogger.Exception(fault);
    }
}
