namespace Solvane.Game.CityScene;

/// <summary>
/// The saucer over the city. It circles while a reward waits in it, and once that has been collected it flies to where the city's turret
/// shoots it down.
/// </summary>
public sealed class SaucerAI : Component
{
    public enum SaucerState
    {
        Hide = 0,
        Patrol = 1,
        ToKillZone = 2,
        AtKillZone = 3,
    }

    public enum TargetCorner
    {
        NE = 0,
        SE = 1,
        SW = 2,
        NW = 3,
    }

    public SaucerAI() => this.Listen(hub => hub.PeriodicRewardEvent, (_, args) =>
    {
        if (args.eventType == PeriodicRewardEventType.RewardAvailableToClaim)
            SetSaucerState(SaucerState.Patrol);
        else if (args.eventType == PeriodicRewardEventType.RewardClaimed)
            SetSaucerState(SaucerState.ToKillZone);
    });

    /// <summary>Hears of a saucer that can be shot at, for how long, and how many seconds lie between two shots.</summary>
    public delegate void SaucerEvent(SaucerAI saucer, float killTime, float shotInterval);

    private const int CornerCount = 4;
    private const int SaucerExplosions = 6;
    private const float DriftShare = 0.5f;
    private const float Arrived = 1e-5f;

    private static readonly SingleComponent<SaucerAI> single = new();
    private static readonly Vector3 flat = new(90, 0, 0);

    [Wired] public SaucerState saucerState = SaucerState.Hide;

    /// <summary>Where it circles and where it is shot at: x, z, width and depth.</summary>
    [Wired] public Rect saucerRect;
    [Wired] public Rect killzoneRect;

    [Wired] public float saucerSpeed = 60;

    /// <summary>How much the heading can change in a second.</summary>
    [Wired] public float saucerTurnSpeed = 1;

    /// <summary>In each frame it may turn to another corner: when a number below the first one is above the second.</summary>
    [Wired] public int chanceRange = 250;
    [Wired] public int successValue = 248;

    [Wired] public float killTime = 1.5f;
    [Wired] public float shotInterval = 0.15f;
    [Wired] public Vector3 hidePosition = new(-700, 946, -800);
    [Wired] public float targetHeight = 946;
    [Wired] public ExplosionMomentum explosionTemplate = null!;
    [Wired] public ExplosionMomentum impactTemplate = null!;

    public Vector3 currentHeading = Vector3.UnitZ;
    public TargetCorner targetCorner = TargetCorner.NE;

    public static event SaucerEvent? SaucerInKillZone;

    /// <summary>The saucer of the city; null in other scenes.</summary>
    public static SaucerAI? Get() => single.Instance;

    public void SetSaucerState(SaucerState state) => saucerState = state;

    protected override void HandleCreated()
    {
        single.Take(this);
        Transform.Position = hidePosition;
    }

    // Neither shots nor news reach it while another view is shown.
    protected override void HandleEnabled()
    {
        if (Player.GetCurrentPlayer()?.CanCollectPeriodReward() == true)
            SetSaucerState(SaucerState.Patrol);
        else if (saucerState != SaucerState.Hide)
            Vanish();
    }

    protected override void HandleFrame()
    {
        switch (saucerState)
        {
            case SaucerState.Hide:
                MoveTowards(hidePosition);
                break;
            case SaucerState.Patrol:
                if (Chance.Int(0, chanceRange) > successValue)
                    targetCorner = AnyCorner();
                if (!MoveTowards(CornerOf(saucerRect)))
                    targetCorner = (TargetCorner)(((int)targetCorner + 1) % CornerCount);
                break;
            default:
                if (!MoveTowards(CornerOf(killzoneRect)))
                    targetCorner = AnyCorner();
                break;
        }
    }

    private static TargetCorner AnyCorner() => (TargetCorner)Chance.Int(0, CornerCount);

    private Vector3 CornerOf(Rect area) => new(
        targetCorner is TargetCorner.NE or TargetCorner.SE ? area.X + area.Width : area.X,
        targetHeight,
        targetCorner is TargetCorner.NE or TargetCorner.NW ? area.Y + area.Height : area.Y);

    /// <returns>Whether it is still on its way.</returns>
    private bool MoveTowards(Vector3 target)
    {
        Vector3 position = Transform.Position;
        Vector3 way = target - position;
        float length = way.Length();
        Vector3 turn = (length > Arrived ? way / length : Vector3.Zero) - currentHeading;
        float most = saucerTurnSpeed * Clock.Delta;
        currentHeading += turn.Length() > most ? Vector3.Normalize(turn) * most : turn;
        float step = saucerSpeed * Clock.Delta;
        if (length <= step)
        {
            CheckKillZoneArrival();
            return false;
        }

        Transform.Position = new Vector3(position.X + (step * currentHeading.X), targetHeight, position.Z + (step * currentHeading.Z));
        return true;
    }

    private void CheckKillZoneArrival()
    {
        // A window would hide the shots.
        if (saucerState != SaucerState.ToKillZone || ActivityManager.HasActivity())
            return;
        saucerState = SaucerState.AtKillZone;
        SaucerInKillZone?.Invoke(this, killTime, shotInterval);
        StartRoutine(TakeShots());
        StartRoutine(ShootDown());
    }

    private IEnumerator<Wait> TakeShots()
    {
        while (saucerState == SaucerState.AtKillZone)
        {
            yield return Wait.Seconds(shotInterval);
            Burst(impactTemplate);
            SoundManager.instance?.PlaySingleWorldSFX(ResourceManager.GetSoundFXResource("ui_combat_lasershot_1"));
        }
    }

    private IEnumerator<Wait> ShootDown()
    {
        yield return Wait.Seconds(killTime);
        Burst(explosionTemplate);
        Vanish();
        SoundManager.instance?.PlaySingleWorldSFX(
            ResourceManager.GetSoundFXResource(SoundUtils.WorldExplosions[Chance.Int(0, SaucerExplosions)]));
    }

    private void Vanish()
    {
        Transform.Position = hidePosition;
        saucerState = SaucerState.Hide;
    }

    private void Burst(ExplosionMomentum template)
    {
        ExplosionMomentum burst = SceneObject.Clone(template);
        burst.Transform.Position = Transform.Position;
        burst.Transform.LocalAngles = flat;
        burst.SetMomentum(currentHeading, saucerSpeed * DriftShare);
    }
}
