namespace Solvane.ClientCore.Net;

/// <summary>Remembers what went wrong on the link.</summary>
public partial class NetworkStateReporter
{
    private const int MostErrors = 10;

    private readonly LastEntries<NetworkError> lastErrors = new(MostErrors);

    public LastEntries<NetworkError> GetLastErrors() => lastErrors;
}
