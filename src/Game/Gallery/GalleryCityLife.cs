namespace Solvane.Game.Gallery;

/// <summary>
/// Lets everything happen over the city that otherwise waits for its reason: a delivery, a scout, the saucer and an air raid.
/// </summary>
public sealed class GalleryCityLife : Component
{
    private const float PatrolSeconds = 14;

    [Wired] private TrainController train = null!;
    [Wired] private ScoutEffectController scout = null!;
    [Wired] private SaucerAI saucer = null!;

    protected override void HandleStarted() => StartRoutine(Show());

    private IEnumerator<Wait> Show()
    {
        yield return Wait.Frame;
        scout.Begin(CarrierType.Speed, 3);
        CityAttackController.GetCityAttackController()?.StartAttack();
        saucer.SetSaucerState(SaucerAI.SaucerState.Patrol);
        Schedule(nameof(ShootSaucer), PatrolSeconds);
        while (true)
        {
            train.SetupTrain(Chance.Int(1, 23));
            train.TriggerTrain();
            yield return Wait.Seconds(1);
        }
    }

    private void ShootSaucer() => saucer.SetSaucerState(SaucerAI.SaucerState.ToKillZone);
}
