/*
 * Runs a dropship through a cycle of Enter, Landing, Exit, Idle and Enter again. HandleFrame moves
 * it and ends the two flights by calling Land or Leave; these start WaitForNextState, which ends
 * the two waits. Sideways flight and height share currentSpeed, and SetTargetHeight sets it back
 * to zero, so the order of the calls matters. It stays Disabled until an airstrip is found or
 * completed.
 */
namespace Solvane.Game.CityScene;

/// <summary>Flies between the sky and the airstrip, once there is one.</summary>
public sealed class DropshipAI : Component
{
    public enum DropshipState
    {
        Disabled = 0,
        Enter = 1,
        Landing = 2,
        Exit = 3,
        Idle = 4,
    }

    private const float SoundFadeTime = 0.7f;
    private const float FlightHeight = 40;
    private const float Arrived = 1e-5f;

    [Wired] public DropshipState dropshipState = DropshipState.Disabled;

    /// <summary>The ship over its shadow. Its height is seen as a way up on the screen.</summary>
    [Wired] public SceneObject dropshipTransform = null!;
    [Wired] public Animator dropshipAnimator = null!;

    /// <summary>The engines, and what sounds once.</summary>
    [Wired] public AudioSource loopAudioSource = null!;
    [Wired] public AudioSource singleAudioSource = null!;

    [Wired] public float dropshipMaxSpeed = 40;
    [Wired] public float accelerationMultiplier = 2;

    /// <summary>Where it comes into view and leaves it.</summary>
    [Wired] public Vector3 enterPosition;

    /// <summary>Over the pad.</summary>
    [Wired] public Vector3 landPosition;

    [Wired] public float targetShipHeight = FlightHeight;

    public float currentAcceleration;
    public float currentSpeed;

    public DropshipAI() => this.Listen(hub => hub.StructureEvent, (_, args) =>
    {
        if (dropshipState == DropshipState.Disabled && args.EventType == StructureEventType.StructureConstructionCompleted
            && args.Structure.GetStructureType() == StructureType.Airstrip)
            dropshipState = DropshipState.Enter;
    });

    /// <summary>
    /// Without an airstrip the comparison sees null and with one under upgrade it sees true; both
    /// differ from false, so a Disabled ship stays away. Only a finished airstrip gives false and
    /// lets it start.
    /// </summary>
    protected override void HandleEnabled()
    {
        // Once it has flown, it also flies while the airstrip is raised.
        if (dropshipState == DropshipState.Disabled
            && Player.GetCurrentHome().GetStructureByBuildingType(StructureType.Airstrip)?.IsUpgrading() != false)
            return;

        // Its waits ended when the city was left.
        Transform.Position = enterPosition;
        SetTargetHeight(FlightHeight);
        dropshipState = DropshipState.Enter;
    }

    protected override void HandleFrame()
    {
        if (dropshipState == DropshipState.Disabled)
            return;
        MoveToHeight();
        switch (dropshipState)
        {
            case DropshipState.Enter:
                Accelerate();
                if (ApproachPosition(landPosition))
                    Land();
                break;
            case DropshipState.Landing:
                // Nothing moves sideways here, but MoveToHeight needs the speed: Land has just set
                // it to zero, and without this the ship would not sink.
                Accelerate();
                break;
            case DropshipState.Exit:
                Accelerate();
                if (ApproachPosition(enterPosition))
                    Leave();
                break;
        }
    }

    private void MoveToHeight()
    {
        Transform ship = dropshipTransform.Transform;
        float away = targetShipHeight - ship.LocalPosition.Z;
        float step = currentSpeed * Clock.Delta;
        // Moves only while more than one step is left, so it can't overshoot and swing about the
        // target; it may rest up to a step away from it.
        if (MathF.Abs(away) > step)
            ship.LocalPosition += new Vector3(0, 0, MathF.Sign(away) * step);
    }

    private void Accelerate()
    {
        // The acceleration itself grows, and is added to the speed once a frame. With a multiplier
        // of 2, a top speed of 40 and 60 frames a second, the speed after n frames is n(n+1)/60,
        // which reaches the limit at frame 49, after about 0.8 seconds.
        currentAcceleration += accelerationMultiplier * Clock.Delta;
        currentSpeed = MathF.Min(currentSpeed + currentAcceleration, dropshipMaxSpeed);
    }

    /// <returns>Whether it is there.</returns>
    private bool ApproachPosition(Vector3 target)
    {
        Vector3 way = target - Transform.Position;
        float length = way.Length();
        float step = currentSpeed * Clock.Delta;
        // The second test matters when the ship is at its target with no speed: 0 < 0 is false,
        // and the division below would then be 0 by 0.
        if (length < step || length <= Arrived)
        {
            Transform.Position = target;
            return true;
        }

        Transform.Position += way / length * step;
        return false;
    }

    private void Land()
    {
        dropshipAnimator.SetTrigger("Land");
        SetTargetHeight(0);
        dropshipState = DropshipState.Landing;
        StartRoutine(WaitForNextState(Chance.Range(5, 10), "Fly Out", DropshipState.Exit));
        SoundManager.instance?.PlayDropship1PowerDownSFX(singleAudioSource);
        Fade(0);
    }

    private void Leave()
    {
        dropshipState = DropshipState.Idle;
        StartRoutine(WaitForNextState(Chance.Range(2, 5), "Fly In", DropshipState.Enter));
        Fade(0);
    }

    /// <summary>
    /// Everything changes together after the wait, so the old state holds until then. Before Enter
    /// the ship is normally up already, and setting the height then serves to start the flight from
    /// a standstill.
    /// </summary>
    private IEnumerator<Wait> WaitForNextState(float seconds, string trigger, DropshipState next)
    {
        yield return Wait.Seconds(seconds);
        dropshipAnimator.SetTrigger(trigger);
        SetTargetHeight(FlightHeight);
        dropshipState = next;
        if (next == DropshipState.Exit)
            SoundManager.instance?.PlayDropship1PowerUpSFX(singleAudioSource);
        Fade(1);
    }

    private void SetTargetHeight(float height) => (currentAcceleration, currentSpeed, targetShipHeight) = (0, 0, height);

    private void Fade(float volume) => loopAudioSource.VolumeTo(volume, SoundFadeTime).Eased(Ease.InSine);
}
