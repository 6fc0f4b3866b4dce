namespace Solvane.ClientFramework.Net;

public delegate void DesyncEvent(object sender, DesyncEventArgs args);

/// <summary>Why client and server have to start over.</summary>
/// <param name="error">What went wrong.</param>
/// <param name="forceInstantReload">Start over without asking the player.</param>
/// <param name="secondsRemaining">How long the server keeps the player out; 0 when it does not tell.</param>
/// <param name="command">The command concerned, if any.</param>
/// <param name="errorMessage">What the server said.</param>
public sealed class DesyncEventArgs(Error error, bool forceInstantReload, int secondsRemaining, string? command, string? errorMessage)
    : EventArgs
{
    public Error Error { get; } = error;

    public bool ForceInstantReload { get; } = forceInstantReload;

    public int SecondsRemaining { get; } = secondsRemaining;

    public string? Command { get; } = command;

    public string? ErrorMessage { get; } = errorMessage;
}
