namespace Solvane.Engine;

public enum WebResult
{
    /// <summary>Not sent, or still under way.</summary>
    InProgress,
    Success,

    /// <summary>No answer came: no connection, no such host, stalled, aborted.</summary>
    ConnectionError,

    /// <summary>The server answered with a code of 400 or more.</summary>
    ProtocolError,

    /// <summary>The answer came but could not be read.</summary>
    DataError,
}
