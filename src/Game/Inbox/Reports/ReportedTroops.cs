namespace Solvane.Game.Inbox;

/// <summary>Troops in a report.</summary>
/// <param name="Name">Of their kind, or of their class where no more is known.</param>
/// <param name="Count">How many.</param>
/// <param name="Unit">The subtype of their kind; null where only the class is known.</param>
public readonly record struct ReportedTroops(string? Name, long Count, string? Unit = null);
