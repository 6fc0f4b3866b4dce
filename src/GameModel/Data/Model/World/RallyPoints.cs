namespace Solvane.GameModel.Data;

/// <summary>A share in what a rally's battle counts in events.</summary>
/// <param name="Source">What earned the points.</param>
/// <param name="Points">The points before multipliers.</param>
/// <param name="Race">The race of the defeated, where there is one.</param>
/// <param name="Multiplier">The configuration key of the realm war's multiplier.</param>
public sealed record RallyPoints(ChallengePoint Source, long Points, RaceMold? Race, string? Multiplier);
