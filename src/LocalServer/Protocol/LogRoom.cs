namespace Solvane.LocalServer.Protocol;

/// <summary>How much may be written down in an hour of what anybody can bring about without end.</summary>
internal sealed class LogRoom(TimeProvider clock)
{
    private const int LettersPerHour = 1 << 20;

    private readonly Lock gate = new();
    private long begun = clock.GetTimestamp();
    private int letters;

    public bool TryTake(int more)
    {
        lock (gate)
        {
            if (clock.GetElapsedTime(begun) >= TimeSpan.FromHours(1))
                (begun, letters) = (clock.GetTimestamp(), 0);
            if (letters + more > LettersPerHour)
                return false;
            letters += more;
            return true;
        }
    }
}
