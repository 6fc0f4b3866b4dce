namespace Solvane.Engine.Platform;

public interface IClock
{
    /// <summary>Seconds from any fixed moment on, never going back.</summary>
    double Seconds { get; }

    DateTime UtcNow { get; }
}
