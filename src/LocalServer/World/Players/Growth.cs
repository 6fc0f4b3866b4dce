using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Tells players of the levels that they and their heroes have reached, however that came.</summary>
internal sealed class Growth(Player player)
{
    private readonly int vipLevel = player.GetDisplayVipLevel();
    private readonly int? heroLevel = player.FindHero()?.Level;

    /// <summary>Tells what has been reached since this object was made.</summary>
    public void Tell(TellClient tell)
    {
        if (player.FindHero() is { } hero && hero.Level > heroLevel)
        {
            Tell(NotificationSource.HeroLevelup, new Report()
                .Add(Uid, hero.UniqueIdObject.GetUniqueId()).Add(Name, hero.Name).Add(Icon, hero.Icon).Add(Level, hero.Level)
                .Add(OldLevel, heroLevel.Value));
        }

        if (player.GetDisplayVipLevel() > vipLevel)
            Tell(NotificationSource.VipLevelup, new Report().Add(Level, player.GetDisplayVipLevel()));

        void Tell(NotificationSource source, Report report) => Inbox.Tell(player, NotificationType.Progress, source, report, tell);
    }
}
