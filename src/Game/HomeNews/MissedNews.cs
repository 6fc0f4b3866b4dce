using Solvane.Game.Inbox;
using static Solvane.GameModel.Net.NotificationWords;
using static Solvane.GameModel.Notifications.NotificationSource;

namespace Solvane.Game.HomeNews;

/// <summary>What players want to know at once when they come back, beside the attacks on them. The inbox has all the rest.</summary>
public static class MissedNews
{
    /// <summary>After a long night the last ones are below the window's edge.</summary>
    private static readonly NotificationSource[] sources =
    [
        HeroExecuted, CityNuked, MarchNuked, StationedUnitsDead, Kick, Demote, Leader, Invite, TitleRevoked, TitleGranted,
        .. CombatMarchNotificationComponent.OwnBattles, HeroLevelup,
    ];

    /// <summary>
    /// The latest entry of each kind that is not out of date, losses first. Of troops with allies it tells all that have fallen in a city,
    /// of missiles the latest on each city: one that hits an outpost as well must not hide what has happened to the home.
    /// </summary>
    public static IReadOnlyList<BaseNotification> Of(Player player)
    {
        if (GameClient.Session?.GetNotificationParser() is not { } parser)
            return [];
        List<BaseNotification> news = [];
        IEnumerable<Notification> missed = player.GetMissed(sources).Where(entry => IsWorthTelling(player, entry));
        Guarded.Each(
            missed.GroupBy(FindKind).OrderBy(kind => Array.IndexOf(sources, kind.Key.Source)),
            kind =>
            {
                BaseNotification latest = parser.Create(kind.Last());
                if (latest is StationedUnitsDeadMiscNotification lost)
                {
                    foreach (Notification earlier in kind.SkipLast(1))
                        lost.Add(new StationedUnitsDeadMiscNotification(earlier));
                }

                news.Add(latest);
            });
        return news;
    }

    private static (NotificationSource Source, string? Place) FindKind(Notification entry) =>
        (entry.GetSource()!.Value, entry.GetSource() switch
        {
            StationedUnitsDead => $"{entry[X]} {entry[Y]}",
            CityNuked => entry[CityUid],
            _ => null,
        });

    private static bool IsWorthTelling(Player player, Notification entry) => entry.GetSource() switch
    {
        Kick => !player.HasAlliance(),
        // Whoever is away for weeks may lead no more, or lead now. What counts is the rank of today.
        Demote => player.AllianceRank is { } rank && rank.subtype == new DemoteSocialNotification(entry).newRank?.subtype,
        Leader => SharedAllianceUtils.IsLeader(player),
        Invite => !player.HasAlliance() && !new InviteSocialNotification(entry).IsUnwanted,
        // A hero who has fallen since then may have lost the level again.
        HeroLevelup => new HeroLevelupProgressNotification(entry).level == player.FindHero()?.Level,
        HeroExecuted => !player.IsHeroAlive(),
        StationedUnitsDead => new StationedUnitsDeadMiscNotification(entry).GetTotalDeadUnits() > 0,
        // Titles come and go while somebody is away. What counts is how it has ended.
        TitleRevoked => player.Title?.subtype != new TitleRevokedMiscNotification(entry).titleSubtype,
        TitleGranted => player.Title?.subtype == new TitleGrantedMiscNotification(entry).titleSubtype,
        _ => true,
    };
}
