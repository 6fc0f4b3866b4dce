namespace Solvane.Game.CityScene;

/// <summary>A bomb that falls on the city and leaves a crater.</summary>
public sealed class CityAttackBomb : Component
{
    [Wired] public Animator animator = null!;
    [Wired] public SpriteRenderer holeSprite = null!;
    [Wired] public TrailRenderer trail = null!;
}
