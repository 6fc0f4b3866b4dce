namespace Solvane.Game.Marches;

/// <summary>What one kind of fighters looks like on the battlefield, and how they shoot and burn.</summary>
public sealed class CombatLook : Component
{
    /// <summary>One of them, looking where attackers go.</summary>
    [Wired] public Sprite? Attacker { get; set; }

    [Wired] public Sprite? AttackingHero { get; set; }

    /// <summary>One of them, looking at whoever comes.</summary>
    [Wired] public Sprite? Defender { get; set; }

    [Wired] public Sprite? DefendingHero { get; set; }

    /// <summary>Of their shots.</summary>
    [Wired] public Colour Colour { get; set; } = Colour.White;

    /// <summary>How they go up.</summary>
    [Wired] public CombatExplosion Explosion { get; set; } = null!;

    /// <summary>They shoot with light instead of bullets.</summary>
    [Wired] public bool IsAlien { get; set; }
}
