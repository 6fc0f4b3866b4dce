/*
 * Plays everybody else on the server around one player, through a table of named deeds that run on
 * one store change, one world and one Scene. A deed finds its actor among the neighbours' cities
 * or the alliance's members, and a finder that finds nobody gives 0, for which nothing happens.
 * Visit then changes a player's data directly, while Call hands a command to a server handler that
 * may refuse it. Size sets the strength and, by its remainders, also the variant, so the same
 * scene leads to the same choices.
 */
using System.Globalization;
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What others do on the server to a restless player, to a target of theirs or to their alliance.</summary>
internal sealed class RestlessOthers(StoreChange store, GameWorld world, RestlessOthers.Scene scene)
{
    private const long Victim = RestlessPlayer.Uid;
    private const string Infantry = "tier_1_light_infantry";
    private const int SingleMen = 20;

    /// <summary>
    /// The table is static and takes the instance as an argument, so one table serves any scene. A
    /// deed that stands here twice has double weight in an even draw. An actor of 0 is passed on
    /// purpose where a condition fails, as for the kick with a Size of 1000 or more, and Call then
    /// does nothing.
    /// </summary>
    public static readonly (string Name, Action<RestlessOthers> Do)[] deeds =
    [
        ("the target vanishes", one => one.RemoveTarget()),
        ("the target's player moves", one => one.VisitTarget((player, map) =>
            (player.GetHome()!.X, player.GetHome()!.Y) = map.FindFree(one.Realm, one.Target.X + 12, one.Target.Y, room: 1)!.Value)),
        ("the target hides", one => one.VisitTarget((player, _) => player.GetHome()!.ShieldExpireTime = one.Now + 20_000)),
        ("the target joins the alliance", one => one.Call<AllianceJoin>(one.FindTarget(), $"{WireWords.AllianceUid}={one.Alliance}")),
        ("the target leaves its alliance", one => one.Call<AllianceLeave>(one.FindTarget())),
        ("another gathers there", one => one.Gather()),
        ("an enemy comes", one => one.Attack()),
        ("an enemy comes", one => one.Attack()),
        ("an army comes", one => one.Attack(times: 200)),
        ("single men come", one => one.SendSingleMen()),
        ("an ally calls a rally", one => one.CallRally()), ("an ally calls a rally", one => one.CallRally()),
        ("an enemy attacks the march", one => one.Send(one.FindEnemy(), one.Target, MarchIntent.AttackMarch, one.Size)),
        ("an ally sends troops", one =>
            one.Send(one.FindAlly(), one.Home, one.Size % 2 == 0 ? MarchIntent.Assist : MarchIntent.JoinRally, 1 + (one.Size / 20))),
        ("the alliance sends the player away",
            one => one.Call<AllianceKick>(one.Size < 1000 ? one.FindLeader() : 0, $"{WireWords.TargetUid}={Victim}")),
        ("an ally sends goods", one => one.SendGoods()),
        ("the realm has new rulers", one => one.GivePlaces(one.Size % 3 > 0 ? one.Alliance : 0)),
        ("the player gets another rank", one => one.ChangeRank()),
        ("a neighbour founds an outpost", one => one.FoundOutpost()),
        ("an ally leaves", one => one.Call<AllianceLeave>(one.Alliance > 0 ? one.FindAlly() : 0)),
    ];

    private long Realm => scene.Realm;

    private long Alliance => scene.Alliance;

    private (int X, int Y) Home => scene.Home;

    private (int X, int Y) Target => scene.Target;

    /// <summary>
    /// Serves as strength and as a die. With 10, an ally assists (10 % 2 is 0) with 1 man (1 + 10 /
    /// 20), an attack has the intent after the raid (10 % 3 is 1) and takes a hero along (10 % 4 is
    /// 2).
    /// </summary>
    private int Size => scene.Size;

    /// <summary>
    /// In seconds, like the day that GivePlaces adds to it.
    /// </summary>
    private long Now => store.Now;

    /// <summary>Does something to a player; nothing for nobody.</summary>
    public static void Visit(GameWorld world, StoreChange store, long uid, Action<Player, RealmMap> step)
    {
        // The finders give 0 for nobody, so callers can pass their result on without a check.
        if (uid == 0)
            return;
        world.Visit(store, uid, player => step(player, world.OpenMap(store)));
        // Has to follow the step, so that it works on the state that the step has left.
        world.BringGuestsHome(store);
    }

    private void Visit(long uid, Action<Player, RealmMap> step) => Visit(world, store, uid, step);

    /// <summary>
    /// Does nothing unless a neighbour's city stands on the target, since FindTarget gives 0 for
    /// camps, empty tiles and other owners.
    /// </summary>
    private void VisitTarget(Action<Player, RealmMap> step) => Visit(FindTarget(), step);

    private void Call<T>(long uid, string command = "")
        where T : CommandHandler, new()
    {
        if (uid == 0)
            return;
        // The step is empty because only the visit itself and BringGuestsHome are wanted, before
        // the command meets the player's data.
        Visit(uid, (_, _) => { });
        // Only a refusal by the game's rules is swallowed, and the deed then ends without effect.
        // Any other exception still reaches the caller.
        try
        {
            store.Attempt(() => new T().Handle(new CommandCall(uid, new FormParameters(command), store, world)));
        }
        catch (RefusedException)
        {
            // Others may want too much too.
        }
    }

    /// <summary>
    /// The visit to the player only serves to get the map; what is removed is the location on the
    /// target tile.
    /// </summary>
    private void RemoveTarget() => Visit(Victim, (_, map) =>
    {
        // An empty tile gives null and is left alone, and so is the capital.
        if (map.LocationAt(Realm, Target.X, Target.Y) is { } location && !location.IsCapitalLandmark())
            map.Remove(location);
    });

    private void Gather()
    {
        // A 0 fails the pattern, which matters here because this march does not pass through the
        // check in Visit.
        if (FindEnemy() is > 0 and var rival)
            NeighbourMarch.Send(world, store, rival, Target, MarchIntent.Gather, _ => Size);
    }

    /// <summary>With many times the usual troops, the city falls, and its hero may be taken.</summary>
    private void Attack(int times = 1) =>
        Attack(MarchIntent.AttackPlayerRaid + (Size % 3), times * (scene.City.X == Home.X ? Size : Size * 10), hasHero: Size % 4 > 0);

    /// <summary>
    /// Both kinds of attack end here. The shorter overload multiplies first: with a Size of 50 and
    /// 200 times, 10,000 men come to the home, and 100,000 to a city elsewhere, where Size counts
    /// tenfold.
    /// </summary>
    private void Attack(MarchIntent intent, int troops, bool hasHero)
    {
        // Stays null when there is no enemy, because Visit then never runs the step.
        Journey? way = null;
        Visit(FindEnemy(), (player, _) =>
        {
            // May be null even if one is wanted, when the attacker's home has none to deploy; the
            // march then goes without.
            Hero? hero = hasHero ? player.GetHome()!.GetDeployableHero() : null;
            March attack = Leave(player, scene.City, intent, troops);
            attack.Hero = hero;
            way = Happening.Now(world, store).GoOn(player, attack);
            Radar.Warn(way, player, attack);
        });
        // Called only after the attacker's own visit has ended, so that the visits to others do
        // not run inside it.
        way?.VisitOthers();
    }

    /// <summary>Their news are worth little, and soon there is no room for more in the inbox.</summary>
    private void SendSingleMen()
    {
        // Of the 20 attacks, every third one from the first on scouts, which makes 7 scouts and 13
        // raids. Even turns bring 1 man, odd ones 1 + Size.
        for (int i = 0; i < SingleMen; i++)
            Attack(i % 3 == 0 ? MarchIntent.AttackScout : MarchIntent.AttackPlayerRaid, troops: 1 + (i % 2 * Size), hasHero: false);
    }

    private void Send(long from, (int X, int Y) goal, MarchIntent intent, int troops) =>
        Visit(from, (player, _) => Leave(player, goal, intent, troops));

    /// <summary>
    /// The men are created here and not taken out of the city, so a neighbour can send any number,
    /// however few it has at home. The march is returned so that Attack can add a hero and move it
    /// on.
    /// </summary>
    private static March Leave(Player player, (int X, int Y) goal, MarchIntent intent, int troops)
    {
        March march = March.Create(player.GetHome(), player, goal.X, goal.Y, intent);
        march.AddUnits([Unit.Create(Infantry, player.UniqueId, troops)!]);
        player.AddMarch(march);
        return march;
    }

    /// <summary>Against the nearest camp, so that the player can join in.</summary>
    private void CallRally()
    {
        // FindAlly falls back on an enemy when the player has no alliance, so the alliance is
        // checked first; a rally needs a real ally.
        long leader = Alliance > 0 ? FindAlly() : 0;
        string command = "";
        Visit(leader, (player, map) =>
        {
            // Without a rally room above level 0, or a place with units in the box of 30 around
            // the home, the command stays empty and no rally is called.
            if (SharedRallyUtils.FindRoom(player) is not { Level: > 0 } room
                || store.Places.In(Realm, TileBox.Around(Home.X, Home.Y, 30)).Where(one => one.IsLocation)
                    .Select(one => map.LocationAt(Realm, one.X, one.Y)).FirstOrDefault(one => one?.HasUnits() == true) is not { } camp)
                return;
            // The price is given beforehand, so that the rally does not fail for want of money.
            player.CurrencySet.Add(
                SharedRallyUtils.GetRallyStartCostCurrencySubtype(), SharedRallyUtils.GetRallyStartCost(), RewardSource.Unknown);
            command = string.Create(CultureInfo.InvariantCulture,
                $"{WireWords.StructureUid}={room.GetUniqueId()}&x={camp.X}&y={camp.Y}&seconds={SharedRallyUtils.GetRallyDurations()![0]}");
        });
        // Sent only here because Call makes a visit of its own, which must not start within the
        // one above.
        if (command.Length > 0)
            Call<StructureRally>(leader, command);
    }

    /// <summary>
    /// The purse gets twice the load before the march is added, 100 for a Size of 50, so even a
    /// poor sender can cover it. Without an alliance, the sender is the neighbour that FindEnemy
    /// gives.
    /// </summary>
    private void SendGoods() => Visit(FindAlly(), (player, _) =>
    {
        March trade = March.Create(player.GetHome(), player, Home.X, Home.Y, MarchIntent.Delivery);
        trade.AdjustCurrency("currency4", Size);
        player.CurrencySet.Add("currency4", 2 * Size, RewardSource.Unknown);
        player.AddMarch(trade);
    });

    /// <summary>Gives the capital and the silos of the realm to an alliance.</summary>
    private void GivePlaces(long alliance) => Visit(Victim, (_, map) =>
    {
        // The ids are copied first, because Change below alters the places that are being listed.
        foreach (long uid in store.Places.OfKinds(Realm, RealmSecurable.GetKinds(world.Design)).Select(one => one.Uid).ToArray())
        {
            Location place = map.FindLocation(uid)!;
            // Clearing first leaves exactly one entry for each place. An alliance of 0 still gets
            // an entry, with 0 in it. Silos expire a day from now, while the other places get a
            // LockTime of 1 and no expiry.
            place.allianceControl.Clear();
            place.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = alliance });
            (place.LockTime, place.ExpireTime) = place.IsMissileSilo() ? (0, Now + CommonTimeUtils.SecondsPerDay) : (1, 0);
            map.Change(place);
        }
    });

    /// <summary>
    /// An even Size promotes, an odd one demotes. Without an alliance or another member, FindLeader
    /// gives 0 and nothing happens.
    /// </summary>
    private void ChangeRank()
    {
        string player = $"{WireWords.TargetUid}={Victim}";
        if (Size % 2 == 0)
            Call<AlliancePromote>(FindLeader(), player);
        else
            Call<AllianceDemote>(FindLeader(), player);
    }

    private void FoundOutpost() => Visit(FindAlly(), (player, map) =>
    {
        (int X, int Y) free = map.FindFree(Realm, Home.X, Home.Y, room: 1)!.Value;
        // Vehicle and a higher outpost maximum are handed out first, so that the march does not
        // depend on what the neighbour has achieved.
        player.Inventory.AddItem(SharedItemDefines.MobileOutpostVehicleItem, 1, ignoreMax: true);
        player.BuffManager.AddBuff(Buff.CreateBuff("outpost_maximum", BuffSourceType.Item, 9, 0, Size * 10, permanent: false), 1);
        player.AddMarch(March.Create(player.GetHome(), player, free.X, free.Y, MarchIntent.Build));
    });

    /// <summary>The neighbour whose city is the target; 0 when it is none.</summary>
    private long FindTarget() =>
        store.Places.At(Realm, Target.X, Target.Y) is { IsCity: true } city && Neighbours.IsNeighbour(city.Owner) ? city.Owner : 0;

    /// <summary>
    /// True sorts after false, so descending order puts the leader first. If the player leads,
    /// another member comes up instead, whose command may be refused; Call puts up with that.
    /// </summary>
    private long FindLeader() => Alliance < 1 ? 0 : store.Documents.FindAllies(Alliance)
        .Where(one => one.Id != Victim)
        .OrderByDescending(one => (string)one.Document["alliance_rank"]!["subtype"] == AllianceRank.GetLeaderRankSubtype())
        .Select(one => one.Id).FirstOrDefault();

    /// <summary>The nearest neighbour of the player's alliance, or of any other if the player has none.</summary>
    private long FindAlly() => Alliance > 0 ? FindNeighbour(alliance => alliance == Alliance) : FindEnemy();

    /// <summary>
    /// If the player has no alliance, own is 0, and only neighbours that do belong to one differ
    /// from it.
    /// </summary>
    private long FindEnemy()
    {
        long own = ReadAlliance(Victim);
        return FindNeighbour(alliance => alliance != own);
    }

    /// <summary>
    /// Distance is the sum of both axes: a city 3 and 4 tiles away counts 7 and comes after one
    /// that is 6 away on one axis. Sorting comes before the alliances are read, so documents are
    /// only read up to the first match. No match gives 0.
    /// </summary>
    private long FindNeighbour(Predicate<long> isOf) => store.Places.In(Realm, TileBox.Around(Home.X, Home.Y, 150))
        .Where(one => one.IsCity && Neighbours.IsNeighbour(one.Owner))
        .OrderBy(one => Math.Abs(one.X - Home.X) + Math.Abs(one.Y - Home.Y)).Select(one => one.Owner)
        .FirstOrDefault(one => isOf(ReadAlliance(one)));

    /// <summary>
    /// Reads the stored document without a visit, so that searching changes nothing. The player has
    /// to exist in the store.
    /// </summary>
    private long ReadAlliance(long player) => store.Documents.Read(WireWords.Player, player)!["alliance"].GetLong(warn: false);

    /// <param name="Realm">Where the player lives.</param>
    /// <param name="Alliance">Theirs; 0 for none.</param>
    /// <param name="Home">Where it stands.</param>
    /// <param name="City">Which of the player's cities an enemy wants.</param>
    /// <param name="Target">Where one of the player's marches is heading.</param>
    /// <param name="Size">How much others do.</param>
    public sealed record Scene(long Realm, long Alliance, (int X, int Y) Home, (int X, int Y) City, (int X, int Y) Target, int Size);
}
