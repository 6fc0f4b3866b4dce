namespace Solvane.Game.Buffs;

/// <summary>Tells everyone in the second in which a protection of the city ends.</summary>
public sealed class CityBuffController : Component
{
    public CityBuffController()
    {
        this.Listen(hub => hub.CityBuffEvent, (_, args) =>
        {
            if (args.CityBuffEventType is CityBuffEventType.Add or CityBuffEventType.AddDuration)
                Await(args.CityBuffType);
            else if (args.CityBuffEventType == CityBuffEventType.Remove)
                Cancel(CallOf(args.CityBuffType));
        });
        this.Listen(() => GameClient.Session?.PlayerInitEvent, (_, _) => AwaitAll());
    }

    protected override void HandleStarted() => AwaitAll();

    private static string CallOf(CityBuffType type) => "Remove" + type;

    private static long GetExpireTime(City home, CityBuffType type) => type switch
    {
        CityBuffType.Shield => home.ShieldExpireTime,
        CityBuffType.AntiScout => home.AntiScoutExpireTime,
        _ => home.FakeArmyExpireTime,
    };

    private void AwaitAll()
    {
        foreach (CityBuffType type in Enum.GetValues<CityBuffType>())
            Await(type);
    }

    private void Await(CityBuffType type)
    {
        Cancel(CallOf(type));
        if (Player.GetCurrentHome() is { } home && GetExpireTime(home, type) - TimerManager.GetServerTimeSeconds() is > 0 and var left)
            Schedule(CallOf(type), left, () => Remove(type));
    }

    private void Remove(CityBuffType type)
    {
        if (Player.GetCurrentHome() is not { } home)
            return;
        if (TimerManager.GetServerTimeSeconds() >= GetExpireTime(home, type))
            CorePlayerEvents.FireCityBuffEvent(new CityBuffEventArgs(home, type, CityBuffEventType.Remove));
        else
            Await(type);
    }
}
