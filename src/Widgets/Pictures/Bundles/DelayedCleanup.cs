namespace Solvane.Widgets.Pictures;

/// <summary>Gives memory back soon after large pictures have come or gone.</summary>
public static class DelayedCleanup
{
    private const float DelaySeconds = 0.25f;

    private static Routine? cleaning;

    /// <summary>Cleans up in a moment, unless that is about to happen already.</summary>
    /// <param name="condition">Does nothing, also later, when this is false now.</param>
    public static void TryCleanup(Func<bool>? condition)
    {
        if (condition?.Invoke() != false && cleaning is not { IsRunning: true })
            cleaning = Routiner.Start(Clean());
    }

    private static IEnumerator<Wait> Clean()
    {
        yield return Wait.Seconds(DelaySeconds);
        EngineUtils.ForceClearMemory();
    }
}
