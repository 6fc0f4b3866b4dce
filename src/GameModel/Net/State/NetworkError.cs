namespace Solvane.GameModel.Net;

/// <summary>Why a session ended, when, and what the client had asked for.</summary>
public sealed record NetworkError(Error Error, long Time, string? Command);
