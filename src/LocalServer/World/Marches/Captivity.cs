using static Solvane.ClientCore.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Tells players what becomes of their hero in another player's prison.</summary>
internal sealed class Captivity(GameWorld world, StoreChange store)
{
    /// <summary>The hero is free and marches home.</summary>
    /// <param name="owner">Whose hero it is.</param>
    /// <param name="captor">Who has held it.</param>
    /// <param name="source">Whether it was let go, or its time was over.</param>
    public void Release(long owner, Player captor, NotificationSource source) => Visit(owner, player =>
    {
        (City home, City prison) = (player.GetHome()!, captor.GetHome()!);
        March march = March.Create(player, home.X, home.Y, prison.X, prison.Y, MarchIntent.Prisoner);
        Tell(player, NotificationType.March, source, Report.From(player, march).AddCaptor(captor));
        world.OpenMap(store).Add(player, player.marches[^1]);
    });

    /// <summary>The hero was executed, and comes to the hospital to be revived.</summary>
    public void Mourn(Hero hero, Player captor) => Visit(hero.OwnerUniqueId, player =>
        Tell(player, NotificationType.Misc, NotificationSource.HeroExecuted, new Report().AddHero("", hero).AddCaptor(captor)));

    private void Visit(long owner, Action<Player> action) => world.VisitAt(store, owner, store.Now, player =>
    {
        action(player);
        return ServerReply.Success();
    });

    private void Tell(Player player, NotificationType type, NotificationSource source, Report report) =>
        Inbox.Tell(player, type, source, report, (kind, data) => store.Events.Add(player.UniqueId, kind, data));
}
