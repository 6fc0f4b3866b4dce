namespace Solvane.Engine;

/// <summary>
/// Virus scanners and backups hold a file for a moment. Windows then moves neither it nor the folder around it,
/// and often does not even read it.
/// </summary>
internal static class HeldFile
{
    public const int Tries = 10;

    public const int MillisecondsBetweenTries = 100;

    /// <summary>Tries again for a second, where there is no later frame to do it in.</summary>
    public static T WhenFree<T>(Func<T> work)
    {
        for (var tries = Tries; ; tries--)
        {
            try
            {
                return work();
            }
            catch (IOException) when (tries > 1)
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }
}
