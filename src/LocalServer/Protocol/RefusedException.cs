namespace Solvane.LocalServer.Protocol;

/// <summary>Ends a command from wherever its rules say no: everything it changed is taken back, and the client gets the code.</summary>
public class RefusedException(Error error, string message) : Exception(message)
{
    public Error Error { get; } = error;
}

/// <summary>Nothing can happen to a player whose record is damaged. The log has told of it when the server began.</summary>
internal sealed class DamagedRecordException(long player)
    : RefusedException(Error.LookupNotFound, $"The record of player {player} is damaged.");
