namespace Solvane.Game.CityScene;

/// <summary>An arm that swings from side to side and welds where it comes to rest.</summary>
public sealed class RobotArmAI : Component
{
    public enum ArmState
    {
        AtLeft = 0,
        AtRight = 1,
    }

    /// <summary>Seconds from the start of a swing to the first spark.</summary>
    public const float WaitDelay = 1.8f;

    [Wired] public Animator animator = null!;
    [Wired] public BuildingAudioController? buildingAudioController;
    [Wired] public ArmState armState = ArmState.AtRight;

    /// <summary>When it swings next.</summary>
    [Wired] public double stayTime = 10;

    /// <summary>Where it welds on each side.</summary>
    [Wired] public Vector3 toolPositionLeft = new(-0.03f, 0.73f, 0.1f);
    [Wired] public Vector3 toolPositionRight = new(0.29f, 0.6f, 0.1f);

    [Wired] public SceneObject toolEffect = null!;
    [Wired] public ParticleEffect toolSparks = null!;
    [Wired] public SpriteRenderer toolGlow = null!;

    /// <summary>Whether it also slides along its rail now and then.</summary>
    [Wired] public bool slideArms;
    [Wired] public bool lastSlideLeft;
    [Wired] public float slideChance = 0.5f;

    private Vector3 toolTarget;

    public static double GetStayTime() => Clock.Time + Chance.Range(3, 6);

    public void ToggleSlidePosition()
    {
        animator.SetTrigger(lastSlideLeft ? "ArmRight" : "ArmLeft");
        lastSlideLeft = !lastSlideLeft;
    }

    protected override void HandleFrame()
    {
        if (Clock.Time <= stayTime)
            return;
        if (armState == ArmState.AtRight)
            MoveArmPosition(ArmState.AtLeft, "ToLeft", toolPositionLeft);
        else
            MoveArmPosition(ArmState.AtRight, "ToRight", toolPositionRight);
    }

    private void MoveArmPosition(ArmState next, string trigger, Vector3 target)
    {
        (stayTime, armState, toolTarget) = (GetStayTime(), next, target);
        animator.SetTrigger(trigger);
        if (slideArms && Chance.Range(0, 1) < slideChance)
            ToggleSlidePosition();
        SoundManager.instance?.PlayTowerTurn1SFX(buildingAudioController?.GetAudioSource());
        toolSparks.Stop();
        toolGlow.Enabled = false;
        Schedule(nameof(MoveAndPlayToolEffect), WaitDelay);
    }

    private void MoveAndPlayToolEffect()
    {
        toolEffect.Transform.LocalPosition = toolTarget;
        toolSparks.Play();
        toolGlow.Enabled = true;
    }
}
