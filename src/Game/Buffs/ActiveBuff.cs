namespace Solvane.Game.Buffs;

/// <summary>A line of what works for the player now.</summary>
/// <param name="Name">In the player's language.</param>
/// <param name="Description">In the player's language.</param>
/// <param name="Picture">Of a kind of item.</param>
/// <param name="ExpireTime">In seconds of the server; 0 for what stays.</param>
/// <param name="Duration">From its beginning, in seconds; 0 when nobody knows.</param>
public sealed record ActiveBuff(string Name, string Description, string? Picture, long ExpireTime, long Duration = 0)
{
    /// <summary>Whether it harms the player.</summary>
    public bool IsHarmful { get; init; }
}
