namespace Solvane.Engine;

/// <summary>
/// The right to run the engine, which exists once in a process: tests that run side by side take turns. A test that failed before it
/// could dispose its host gives the turn back when the memory of the host is collected.
/// </summary>
internal sealed class HostTurn : IDisposable
{
    private const int MostWaits = 300;
    private static readonly TimeSpan wait = TimeSpan.FromSeconds(1);
    private static readonly SemaphoreSlim free = new(1, 1);

    private HostTurn()
    {
    }

    ~HostTurn() => free.Release();

    public static HostTurn Take()
    {
        for (var waits = 0; !free.Wait(wait); waits++)
        {
            if (waits == MostWaits)
                throw new InvalidOperationException("Another headless host is still running.");
            GC.Collect();
        }

        return new HostTurn();
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        free.Release();
    }
}
