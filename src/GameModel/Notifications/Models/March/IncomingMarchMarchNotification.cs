using System.Globalization;
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>Somebody marches against the player, as far as the radar can tell.</summary>
public sealed class IncomingMarchMarchNotification(Notification notification) : MarchNotification(notification)
{
    /// <summary>Without a radar nobody knows how long a march takes. Few take longer.</summary>
    private const long UsualWay = CommonTimeUtils.SecondsPerHour;

    public readonly long? targetPlayerUid = notification.ParseLongAllowNull(TargetPlayerUid);
    public readonly string? targetOwnerName = notification.GetData(TargetOwnerName);
    public readonly long? totalPower = notification.ParseLongAllowNull(TotalPower);
    public readonly bool? heroPresent = notification.ParseBooleanAllowNull(HeroPresent);

    /// <summary>The number of the portrait; null as long as the radar knows only that there is a hero.</summary>
    public readonly long? heroIcon = notification.ParseLongAllowNull(HeroIcon);
    public readonly long? totalUnits = notification.ParseLongAllowNull(TotalUnits);
    public readonly long? estimateTotalUnits = notification.ParseLongAllowNull(EstimateTotalUnits);
    public readonly long? secondsToArrival = notification.ParseLongAllowNull(SecondsToArrival);
    public readonly int radarLevel = notification.ParseInt(RadarLevel);
    public readonly List<MarchCarrier> incomingMarchCarriers = notification.ParseCarriers();
    public readonly List<Stat> stats = notification.ParseStats();

    /// <summary>The server's second in which it comes; null when there is no radar to tell it.</summary>
    public long? ArrivalTime => this.notification.SentTime + secondsToArrival;

    /// <summary>It is old news: the player was away, or the computer has slept.</summary>
    public bool IsOver => !MayCome(this.notification, TimerManager.GetServerTimeSeconds());

    /// <summary>The kind of city that it heads for.</summary>
    public readonly string? citySubtype = notification.GetData(CitySubtype);

    /// <summary>How many there are of each type.</summary>
    public readonly Dictionary<UnitType, long> unitTypes = notification.ParseUnitTypes(UnitPrefix);

    /// <summary>The player's marches that may turn back without an item because of this one.</summary>
    public readonly HashSet<long> freeRecallMarches = ParseFreeRecalls(notification);

    /// <summary>The radar shows no more than name and portrait.</summary>
    public override MarchHero? hero { get; } = notification.ParseBooleanAllowNull(HeroPresent) == null
        ? ParseLeader(notification)
        : new MarchHero(0, notification.GetData(HeroName), 0, notification.ParseInt(HeroIcon));

    /// <summary>Whether an announced march can still be on its way in a second.</summary>
    public static bool MayCome(Notification announced, long second) =>
        announced.SentTime + (announced.ParseLongAllowNull(SecondsToArrival) ?? UsualWay) > second;

    /// <summary>Whether an entry tells that an announced march has come or turned around.</summary>
    public static bool IsEnd(Notification later, Notification announced) =>
        later.GetSource() is NotificationSource.Attacked or NotificationSource.Scouted or NotificationSource.Recall
        && (later[OwnerUid], later[Id]) == (announced[OwnerUid], announced[Id]);

    private static HashSet<long> ParseFreeRecalls(Notification notification)
    {
        var marches = new HashSet<long>();
        foreach (var (id, free) in notification.ParseGroup(FreeRecallPrefix))
        {
            if (free != "1")
                continue;
            if (long.TryParse(id, CultureInfo.InvariantCulture, out long march))
                marches.Add(march);
            else
                LogUtils.LogError("Unable to parse march id");
        }

        return marches;
    }
}
