namespace Solvane.Game.CityScene;

/// <summary>A guard who looks around now and then.</summary>
public sealed class WalkerAI : Component
{
    private const float IdleMinTime = 10;
    private const float IdleMaxTime = 20;

    [Wired] public Animator animatorModel = null!;
    [Wired] public Figure figure = null!;

    /// <summary>When the next look is due.</summary>
    [Wired] public double nextIdleTime = 5;

    protected override void HandleStarted() => figure.Facing = -100 - (60 * Chance.Range(0, 1));

    protected override void HandleFrame()
    {
        if (Clock.Time < nextIdleTime)
            return;
        nextIdleTime = Clock.Time + Chance.Range(IdleMinTime, IdleMaxTime);
        animatorModel.SetTrigger("Look");
    }
}
