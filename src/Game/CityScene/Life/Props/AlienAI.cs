namespace Solvane.Game.CityScene;

/// <summary>An alien that does something by chance whenever its animation asks.</summary>
public sealed class AlienAI : Component
{
    [Wired] public Animator animator = null!;
    [Wired] public float idleChance = 0.25f;

    public void RollIdleChance()
    {
        if (Chance.Range(0, 1) < idleChance)
            animator.SetTrigger(Chance.Int(0, 2) == 0 ? "IdleTwo" : "IdleThree");
    }
}
