namespace Solvane.LocalServer.Protocol;

/// <summary>
/// Writes down what clients tell of themselves. Anybody can tell anything, also without signing in, so there is only so much room for it in
/// an hour. The rest is left out.
/// </summary>
internal sealed class ClientLog(TimeProvider clock)
{
    private const int LettersPerHour = 1 << 20;

    private readonly Lock gate = new();
    private long begun = clock.GetTimestamp();
    private int letters;

    public void Write(string text)
    {
        lock (gate)
        {
            if (clock.GetElapsedTime(begun) >= TimeSpan.FromHours(1))
                (begun, letters) = (clock.GetTimestamp(), 0);
            if (letters + text.Length > LettersPerHour)
                return;
            letters += text.Length;
        }

        FrameworkLogger.Message(text);
    }
}
