/*
 * Keeps one countdown for each kind of city protection and fires a Remove event when its time is
 * over. The countdowns are set for all kinds at the start and whenever a player is initialised,
 * and for a single kind when it is added or extended. A Remove event, including the one fired
 * here, stops the countdown of its kind.
 */
namespace Solvane.Game.Buffs;

/// <summary>Tells everyone when the time of one of the city's protections is over, and the player of the one against attacks.</summary>
[LanguageKeys]
public sealed class CityBuffController : Component
{
    private const string ShieldEndedTitle = "shield_ended_title";
    private const string ShieldEndedInfo = "shield_ended_info";

    private readonly Dictionary<CityBuffType, Countdown> ends;

    public CityBuffController()
    {
        ends = Enum.GetValues<CityBuffType>().ToDictionary(type => type, type => new Countdown(this, "Remove" + type));
        this.Listen(hub => hub.CityBuffEvent, (_, args) =>
        {
            if (args.CityBuffEventType is CityBuffEventType.Add or CityBuffEventType.AddDuration)
                Await(args.CityBuffType);
            else if (args.CityBuffEventType == CityBuffEventType.Remove)
                ends[args.CityBuffType].Stop();
        });
        this.Listen(() => GameClient.Session?.PlayerInitEvent, (_, _) => AwaitAll());
    }

    protected override void HandleStarted() => AwaitAll();

    /// <summary>
    /// Every kind not named falls to the fake army, so a new kind needs its own arm.
    /// </summary>
    private static long GetExpireTime(City home, CityBuffType type) => type switch
    {
        CityBuffType.Shield => home.ShieldExpireTime,
        CityBuffType.AntiScout => home.AntiScoutExpireTime,
        _ => home.FakeArmyExpireTime,
    };

    private void AwaitAll()
    {
        foreach (CityBuffType type in ends.Keys)
            Await(type);
    }

    private void Await(CityBuffType type)
    {
        // The old countdown goes first, so none is left running when there is no home or the time
        // is already over. An expiry equal to the server's time counts as over.
        ends[type].Stop();
        if (Player.GetCurrentHome() is not { } home || GetExpireTime(home, type) <= TimerManager.GetServerTimeSeconds())
            return;
        ends[type].Until(
            () => GetExpireTime(home, type),
            text: null,
            () => End(home, type));
    }

    private static void End(City home, CityBuffType type)
    {
        CorePlayerEvents.FireCityBuffEvent(new CityBuffEventArgs(home, type, CityBuffEventType.Remove));
        // The other kinds end without a toast; only the event tells of them.
        if (type == CityBuffType.Shield)
            GenericToastPanel.Tell(ToastStyle.Alert, ShieldEndedTitle, ShieldEndedInfo);
    }
}
