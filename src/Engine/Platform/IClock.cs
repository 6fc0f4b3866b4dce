namespace Solvane.Engine.Platform;

public interface IClock
{
    /// <summary>Seconds from any fixed moment on, never going back.</summary>
    double Seconds { get; }

    /// <summary>The same, but counted on while the computer sleeps.</summary>
    double SecondsWithSleep { get; }

    DateTime UtcNow { get; }
}
