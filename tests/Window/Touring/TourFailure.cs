namespace Solvane.Window.Tests;

/// <summary>A step that the program did not answer as the tour expects.</summary>
internal sealed class TourFailure(string message) : Exception(message);
