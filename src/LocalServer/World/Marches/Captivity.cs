using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>What becomes of heroes in other players' prisons.</summary>
internal static class Captivity
{
    /// <summary>The ends of the times for which the player holds others' heroes.</summary>
    public static IEnumerable<MarchEntry> ListPrisoners(Player player) => player.GetCapturedHeroes().Where(hero => hero.ReturnTime > 0)
        .Select(hero => new MarchEntry(
            player.UniqueId, -hero.UniqueIdObject.GetUniqueId(), hero.ReturnTime, MarchStage.Staging, MarchIntent.Prisoner, 0, 0, 0, 0, 0));

    /// <summary>The player's own heroes, and who should hold them.</summary>
    public static IEnumerable<Guest> ListCaptives(Player player) => (player.NetworkCapturedHeroes ?? []).Where(one => one.PlayerUid > 0)
        .SelectMany(prison => prison.heroes.Select(hero =>
            new Guest(player.UniqueId, prison.PlayerUid, prison.X, prison.Y, hero.UniqueIdObject.GetUniqueId(), hero.Name)));

    /// <summary>Nobody is held for longer.</summary>
    public static void End(Journey journey)
    {
        (Hero hero, long realm) = journey.Visit(journey.Entry.Player, player =>
        {
            Hero held = FindHeld(player, -journey.Entry.Id)!;
            player.cities.ForEach(city => city.RemoveCapturedHero(held));
            return (held, player.GetRealmUid());
        });
        Release(journey, new Guest(hero.OwnerUniqueId, journey.Entry.Player, 0, 0) { Realm = realm }, NotificationSource.HeroReturned);
    }

    /// <summary>The captor has let the hero go or given it another name, the prison has moved with the hero, or there is none.</summary>
    public static void Follow(Happening happening, Guest prisoner)
    {
        (Hero? hero, City? prison) = happening.Visit(prisoner.Host, player =>
        {
            Hero? held = FindHeld(player, prisoner.Hero);
            return (held, held == null ? null : player.cities.Find(city => player.GetCapturedHeroes(city)?.Contains(held) == true));
        });
        if (hero == null || prison == null)
        {
            Release(happening, prisoner, NotificationSource.HeroReleased);
            return;
        }

        happening.Visit(prisoner.Owner, player =>
        {
            if (player.NetworkCapturedHeroes.At(0) is not { } captivity)
                return;
            (captivity.X, captivity.Y) = (prison.X, prison.Y);
            captivity.GetHero()?.Name = hero.Name;
            happening.Store.Events.Add(player.UniqueId, WireWords.PlayerPrisonerTeleport, new JsonData
            {
                ["player_uid"] = prisoner.Host,
                [WireWords.CityUid] = prison.GetUniqueId(),
                [WireWords.X] = prison.X,
                [WireWords.Y] = prison.Y,
                [WireWords.HeroName] = hero.Name,
            });
        });
    }

    /// <summary>Lets the hero march home, unless it is free already.</summary>
    /// <param name="happening">The moment at which this happens.</param>
    /// <param name="prisoner">Whose hero it is, and who has held it.</param>
    /// <param name="source">Whether it was let go, or its time was over.</param>
    private static void Release(Happening happening, Guest prisoner, NotificationSource source) => happening.Visit(prisoner.Owner, player =>
    {
        if (player.NetworkCapturedHeroes.At(0) is not { } captivity || captivity.GetHero() is not { } hero)
            return;
        // Captors who move to another region leave the hero behind.
        City home = player.GetHome()!;
        March way = March.Create(player, home.X, home.Y, captivity.X, captivity.Y, MarchIntent.Prisoner);
        happening.Tell(player, source, Report.From(player, way).AddRealmLeft(player, prisoner.Realm)
            .AddHero("", hero).AddCaptor(happening.Map.ReadPlayer(prisoner.Host)!));
    });

    /// <summary>
    /// Somebody else has freed the hero, who is at home at once. An alliance is proud of what its members do for each other.
    /// </summary>
    public static void Rescue(Happening happening, Hero hero, Player rescuer) => happening.Visit(hero.OwnerUniqueId, player =>
    {
        // Clients look for their own number, and show the name as that of the rescuer.
        happening.Tell(player, NotificationType.Social, NotificationSource.AllyRescue, new Report()
            .Add(PlayerUid, player.UniqueId).Add(PlayerName, rescuer.Name).Add(PlayerIcon, rescuer.PlayerIcon).AddHero("", hero));
        if (player.IsFriendlyWith(rescuer))
        {
            happening.TellAlliance(player, NotificationSource.Rescue, Report.By(rescuer)
                .Add(OwnerUid, player.UniqueId).Add(OwnerName, player.Name).AddHero("", hero));
        }
    });

    /// <summary>Brings the executed hero to its owner's hospital.</summary>
    public static void Mourn(Happening happening, Hero hero, Player captor) => happening.Visit(hero.OwnerUniqueId, player =>
        happening.Tell(player, NotificationType.Misc, NotificationSource.HeroExecuted, new Report().AddHero("", hero).AddCaptor(captor)));

    private static Hero? FindHeld(Player captor, long hero) =>
        captor.GetCapturedHeroes().Find(one => one.UniqueIdObject.GetUniqueId() == hero);
}
