namespace Solvane.Game.CityScene;

/// <summary>A dish that looks from one part of the sky to another.</summary>
public sealed class UplinkAI : Component
{
    public enum UplinkPosition
    {
        PositionA = 0,
        PositionB = 1,
    }

    [Wired] public Animator animator = null!;
    [Wired] public UplinkPosition uplinkPosition = UplinkPosition.PositionB;

    /// <summary>When it turns next.</summary>
    [Wired] public double idleTime = 4;

    public static double GetIdleTime() => Clock.Time + Chance.Range(1.5f, 5);

    protected override void HandleFrame()
    {
        if (Clock.Time <= idleTime)
            return;
        idleTime = GetIdleTime();
        bool isAtB = uplinkPosition == UplinkPosition.PositionB;
        animator.SetTrigger(isAtB ? "BtoA" : "AtoB");
        uplinkPosition = isAtB ? UplinkPosition.PositionA : UplinkPosition.PositionB;
    }
}
