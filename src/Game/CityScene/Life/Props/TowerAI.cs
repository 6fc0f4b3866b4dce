/*
 * Turns a turret from side to side every 3 to 8 seconds until SaucerAI raises SaucerInKillZone.
 * StartAttackingSaucer then sets the times and the Shooting state, and HandleFrame calls Shoot
 * until killTime has passed. The idle cases can't match meanwhile, so no turn interrupts the
 * shooting.
 */
namespace Solvane.Game.CityScene;

/// <summary>A turret that looks left and right, and shoots at the saucer if it is the first one of the city.</summary>
public sealed class TowerAI : Component
{
    public enum TowerState
    {
        IdleL = 0,
        IdleR = 1,
        Shooting = 2,
    }

    [Wired] public Animator animator = null!;
    [Wired] public BuildingAudioController? buildingAudioController;
    [Wired] public ShortLived muzzleFlashTemplate = null!;
    [Wired] public TowerState towerState = TowerState.IdleL;

    /// <summary>When it turns next.</summary>
    [Wired] public double idleTime = 10;

    public StructureInstance? structureInstance;
    public double killTime;
    public double shotTime;
    public float shotInterval;

    public static double GetIdleTime() => Clock.Time + Chance.Range(3, 8);

    public void StartAttackingSaucer(SaucerAI saucer, float seconds, float interval)
    {
        // A turret without a structure or slot, or in a slot other than 0, ignores the saucer. One
        // that is shooting keeps its first killTime.
        if (structureInstance?.GetSlotInstance() is not { SlotPosition: 0 } || towerState == TowerState.Shooting)
            return;
        (killTime, shotInterval, shotTime) = (Clock.Time + seconds, interval, Clock.Time + interval);
        // Only a turret in IdleL plays the attack turn; one in IdleR shoots from where it is.
        if (towerState != TowerState.IdleR)
        {
            animator.SetTrigger("Attack");
            SoundManager.instance?.PlayTowerTurn1SFX(buildingAudioController?.GetAudioSource());
        }

        towerState = TowerState.Shooting;
    }

    protected override void HandleCreated()
    {
        structureInstance = Object.GetInParents<StructureInstance>();
        SaucerAI.SaucerInKillZone += StartAttackingSaucer;
        // The event is static and outlives the turret; without this it would go on calling a
        // destroyed one.
        this.WhenDestroyed(() => SaucerAI.SaucerInKillZone -= StartAttackingSaucer);
    }

    protected override void HandleFrame()
    {
        switch (towerState)
        {
            case TowerState.Shooting:
                Shoot();
                break;
            case TowerState.IdleL when Clock.Time > idleTime:
                (idleTime, towerState) = (GetIdleTime(), TowerState.IdleR);
                animator.SetTrigger("ToRight");
                SoundManager.instance?.PlayTowerTurn1SFX(buildingAudioController?.GetAudioSource());
                break;
            case TowerState.IdleR when Clock.Time > idleTime:
                (idleTime, towerState) = (GetIdleTime(), TowerState.IdleL);
                animator.SetTrigger("ToLeft");
                SoundManager.instance?.PlayTowerTurn2SFX(buildingAudioController?.GetAudioSource());
                break;
        }
    }

    private void Shoot()
    {
        // The end is checked before the next shot. Shooting ends in IdleR, so the next turn is to
        // the left.
        if (Clock.Time > killTime)
        {
            (idleTime, towerState) = (GetIdleTime(), TowerState.IdleR);
        }
        else if (Clock.Time > shotTime)
        {
            // Counts from this frame, not from when the shot was due, so delays add up: 1.5
            // seconds at an interval of 0.15 give at most nine flashes.
            shotTime = Clock.Time + shotInterval;
            // The structure can't be null here, as StartAttackingSaucer begins shooting only after
            // finding its slot.
            SceneObject.Clone(muzzleFlashTemplate).Transform.Position = structureInstance!.Transform.Position;
        }
    }
}
