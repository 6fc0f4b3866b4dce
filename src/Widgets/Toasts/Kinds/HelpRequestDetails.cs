namespace Solvane.Widgets;

/// <summary>Help for one kind of work, told in one turn of a toast.</summary>
/// <param name="Action">What is being done, if it is still under way.</param>
/// <param name="Target">To what it is done.</param>
public sealed record HelpRequestDetails(string? Action, string? Target)
{
    public List<(string? PlayerName, AllianceHelpRequest Request)> Entries { get; } = [];
}
