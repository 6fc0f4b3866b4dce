/*
 * Exposes its animator so that MarchBattle can destroy each clone after its current animation.
 */
namespace Solvane.Game.WorldMap;

/// <summary>Bursts once.</summary>
public sealed class CombatExplosion : Component
{
    [Wired] public Animator explosionAnimator = null!;
}
