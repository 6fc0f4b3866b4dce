namespace Solvane.LocalServer.Combat;

/// <summary>Fighters who are all alike: troops of one kind and owner, or a hero. What they can do has all bonuses counted in.</summary>
/// <param name="Subtype">The kind of troops.</param>
/// <param name="Owner">The player whose they are; 0 for nobody's.</param>
/// <param name="Count">How many they are.</param>
/// <param name="Attack">How hard each of them strikes.</param>
/// <param name="Defense">How well each of them is covered.</param>
/// <param name="Health">How much each of them bears.</param>
public sealed record Fighters(string Subtype, long Owner, long Count, double Attack, double Defense, double Health)
{
    /// <summary>What each of them is worth where numbers decide who has won.</summary>
    public long Power { get; init; }

    /// <summary>How much each of them carries home.</summary>
    public double Load { get; init; }

    public string? Type { get; init; }

    /// <summary>The types that they are made to fight.</summary>
    public IReadOnlyList<string> StrongAgainst { get; init; } = [];

    /// <summary>The types that they had better avoid.</summary>
    public IReadOnlyList<string> WeakAgainst { get; init; } = [];
}

/// <summary>One side of a battle.</summary>
/// <param name="Troops">Everyone but the hero.</param>
/// <param name="Hero">Who leads them, if anybody does.</param>
public sealed record Army(IReadOnlyList<Fighters> Troops, Fighters? Hero = null)
{
    /// <summary>The health that a city's turrets take from attackers before any trooper moves.</summary>
    public double Turrets { get; init; }
}
