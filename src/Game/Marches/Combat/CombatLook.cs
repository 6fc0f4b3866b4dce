namespace Solvane.Game.Marches;

/// <summary>What one kind of fighters looks like on the battlefield, and how they shoot and burn.</summary>
public sealed class CombatLook : Component
{
    /// <summary>
    /// One of each of the <see cref="UnitTypes"/>, looking where attackers go. The first stands for troops that nobody trains.
    /// </summary>
    [Wired] private List<Sprite> attackers = [];

    /// <summary>The same, looking at whoever comes.</summary>
    [Wired] private List<Sprite> defenders = [];

    [Wired] public Sprite? AttackingHero { get; set; }

    [Wired] public Sprite? DefendingHero { get; set; }

    /// <summary>Turns the lights of their city; null for the player's own.</summary>
    [Wired] public Material? City { get; set; }

    /// <summary>Of their shots.</summary>
    [Wired] public Colour Colour { get; set; } = Colour.White;

    /// <summary>How they go up.</summary>
    [Wired] public CombatExplosion Explosion { get; set; } = null!;

    /// <summary>Whether the troops shoot with light instead of bullets.</summary>
    [Wired] public bool IsAlien { get; set; }

    public Sprite? PictureOf(UnitTypes? kind, bool isAttacker)
    {
        List<Sprite> all = isAttacker ? attackers : defenders;
        return all.At((int)(kind ?? 0)) ?? all.At(0);
    }
}
