namespace Solvane.LocalServer.Protocol;

/// <summary>Ends a command from wherever its rules say no: everything it changed is taken back, and the client gets the code.</summary>
public sealed class RefusedException(Error error, string message) : Exception(message)
{
    public Error Error { get; } = error;
}
