/*
 * Moves a figure from node to node with a state machine that runs once a frame. Walk heads for
 * exitData.nextNode and switches to GetExit on arrival; GetExit draws the next way and either
 * pauses in Idle or walks on, and Idle goes back to Walking when finishIdleTime has passed. Init
 * has to supply the first node before the first frame, because Walk and GetExit both rely on
 * nextNode being set.
 */
namespace Solvane.Game.CityScene;

public enum CharacterState
{
    Init = 0,
    Idle = 1,
    GetExit = 2,
    Walking = 3,
}

/// <summary>Wanders through the streets from crossing to crossing, for ever.</summary>
public sealed class Character : Component
{
    private const string AnimID = "AnimID";
    private const int TowardsViewer = 1;
    private const int AwayFromViewer = 2;
    /// <summary>
    /// Guards the division in Walk. When a frame takes no time, the step is 0 and a figure exactly
    /// on its node does not count as arrived; 0 / 0 would then turn its position into NaN.
    /// </summary>
    private const float Arrived = 1e-5f;

    [Wired] public Animator animator = null!;
    [Wired] public float movementSpeed = 5;

    /// <summary>The way that is being followed.</summary>
    public NodeExitData exitData = new();

    public double finishIdleTime;
    public CharacterState characterState = CharacterState.Idle;
    public float originalXScale = 1;

    private int shownAnimation;

    public void Init(PathNode startNode)
    {
        exitData.nextNode = startNode;
        characterState = CharacterState.Walking;
    }

    public void Walk()
    {
        float step = movementSpeed * Clock.Delta;
        Vector3 way = exitData.nextNode!.Transform.Position - Transform.Position;
        float length = way.Length();
        // Less than one step away counts as arrived, and the figure is not moved onto the node.
        // The small offset does not add up, since the next way is measured from where it stands.
        if (length < step)
            characterState = CharacterState.GetExit;
        else if (length > Arrived)
            Transform.Position += way / length * step;
    }

    public void GetExit()
    {
        // Without an exit the state stays GetExit, so the figure stands still and asks the node
        // again in the next frame.
        if (exitData.nextNode!.GetExitData() is not { } exit)
            return;
        exitData = exit;
        SetDirection();
        // The draw stops at 0.99, so a chance of 1 pauses every time, while a chance of 0 can
        // never exceed the draw. The figure has already turned, so it pauses facing its new way.
        if (exit.animationChance > Chance.Range(0, 0.99f))
        {
            finishIdleTime = Clock.Time + Chance.Range(exit.minDuration, exit.maxDuration);
            Play(exit.animID);
            characterState = CharacterState.Idle;
        }
        else
        {
            SetWalking();
        }
    }

    public void Idle()
    {
        if (Clock.Time > finishIdleTime)
            SetWalking();
    }

    public void SetWalking()
    {
        Play(SetDirection());
        characterState = CharacterState.Walking;
    }

    /// <summary>Turns to where the way leads. Each picture serves two ways, one of them mirrored.</summary>
    /// <returns>The animation of walking there.</returns>
    public int SetDirection()
    {
        bool isMirrored = exitData.direction is Direction.SouthEast or Direction.NorthWest;
        Transform.LocalScale = Transform.LocalScale with { X = isMirrored ? -originalXScale : originalXScale };
        return exitData.direction is Direction.NorthEast or Direction.NorthWest ? AwayFromViewer : TowardsViewer;
    }

    protected override void HandleCreated()
    {
        // Kept before the first turn, because SetDirection writes this width with either sign;
        // deriving it from a mirrored scale would swap the two sides.
        originalXScale = Transform.LocalScale.X;
        animator.Prepare();
    }

    // An animation starts afresh when its object was hidden.
    protected override void HandleEnabled() => animator.Set(AnimID, shownAnimation);

    protected override void HandleFrame()
    {
        switch (characterState)
        {
            case CharacterState.Idle:
                Idle();
                break;
            case CharacterState.GetExit:
                GetExit();
                break;
            case CharacterState.Walking:
                Walk();
                break;
        }
    }

    private void Play(int animation) => animator.Set(AnimID, shownAnimation = animation);
}
