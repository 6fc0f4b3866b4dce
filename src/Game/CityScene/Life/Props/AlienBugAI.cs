/*
 * Once the cooldown has passed, each frame rolls against idleChance, and a hit plays an idle
 * animation or a turn to a random heading.
 */
namespace Solvane.Game.CityScene;

/// <summary>A small creature that moves and turns by chance.</summary>
public sealed class AlienBugAI : Component
{
    private const float IdleCooldownTime = 10;
    private const float RotateAnimTime = 0.5f;

    [Wired] public Animator animatorModel = null!;
    [Wired] public Figure figure = null!;

    /// <summary>The chance of each frame to do something.</summary>
    [Wired] public float idleChance = 0.05f;

    public bool isAlive = true;
    public double nextIdleTime;

    protected override void HandleStarted() => figure.Facing = Chance.Range(0, 360);

    protected override void HandleFrame()
    {
        // At 0.05 about one frame in twenty passes, so after the ten seconds the wait averages
        // some twenty frames.
        if (!isAlive || Clock.Time < nextIdleTime || Chance.Range(0, 1) >= idleChance)
            return;
        nextIdleTime = Clock.Time + IdleCooldownTime;
        // Three of the four numbers idle; only 0 turns.
        if (Chance.Int(0, 4) != 0)
        {
            animatorModel.SetTrigger("Idle2");
            return;
        }

        animatorModel.SetTrigger("Turn");
        figure.TurnTo(Chance.Range(0, 360), RotateAnimTime);
    }
}
