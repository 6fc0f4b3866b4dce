namespace Solvane.Packages.Reminders;

/// <summary>What the device is to tell the player.</summary>
public sealed record PlannedReminder(int Id, string Title, string Message, DateTimeOffset Due);
