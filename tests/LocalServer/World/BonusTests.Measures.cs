/*
 * Turns bonuses into numbers that can be compared: a helper brings a player's city, troops, march
 * or hero into a known state, asks the game's rules, and returns what comes of it. The rows of
 * effects call these helpers after Prepare has run once, and Judge repeats the same measure on the
 * same player. So what an earlier call left has to be cleared, overwritten or put back, or the
 * numbers would drift.
 */
namespace Solvane.LocalServer.Tests;

/// <content>What players notice of their bonuses.</content>
public sealed partial class BonusTests
{
    /// <summary>Gives a player one of everything that bonuses are for, and a hero who has learned nothing.</summary>
    private static void Prepare(Player player)
    {
        foreach (string one in (string[])["turret", "securitystation", "factory",
            "medicalbay", "alloyrefinery", "blackmarket", "outpost_harvest", "globalnetwork"])
            Add(player, one, level: 1);
        player.GetHero()!.SetXpWithoutLevelUp(1_000_000);
        player.GetHero()!.Energy = Many;
    }

    /// <summary>
    /// Relies on Build putting the new structure last in the list, where [^1] picks it up to set
    /// its level.
    /// </summary>
    private static void Add(Player player, string subtype, int level)
    {
        Build(player, subtype);
        Home(player).structures[^1].Level = level;
    }

    private static City Home(Player player) => player.GetHome()!;

    /// <summary>
    /// A tier of 0 takes the first mold of the kind, whatever its tier; if none fits, First throws.
    /// </summary>
    private static Unit Find(string kind, int tier = 0) => Unit.Create(
        All<UnitMold>().First(one => one.unit_type?.subtype == kind && (tier == 0 || one.tier == tier)).subtype, Mira, Many)!;

    private static double Fight(Player player, string kind, string quality)
    {
        // Otherwise Troops[0] could be a kind that an earlier measure left behind.
        Home(player).units.Clear();
        Home(player).AddUnits(Find(kind));
        return Read(Armies.Of(Home(player)).Troops[0], quality);
    }

    private static double Read(Fighters one, string quality) => quality switch
    {
        "attack" => one.Attack,
        "defense" => one.Defense,
        "health" => one.Health,
        _ => throw new ArgumentOutOfRangeException(nameof(quality), quality, null),
    };

    private static March March(
        Player player, MarchIntent intent, bool hero = false, MarchStage stage = MarchStage.Staging, string kind = Infantryman)
    {
        City home = Home(player);
        // The full name is needed because March alone means the method here.
        March march = GameModel.Data.March.Create(home, player, home.X + 400, home.Y, intent);
        march.units.Add(Find(kind));
        (march.Hero, march.Stage) = (hero ? player.GetHero() : null, stage);
        return march;
    }

    /// <summary>
    /// The inverse makes a bonus on speed grow in proportion: a march cut from 600 to 400 is 1.5
    /// times as fast.
    /// </summary>
    private static double Speed(March march) => 1.0 / march.CalculateMarchDuration();

    /// <summary>What a minute brings, beside what troops eat.</summary>
    private static double Produce(Player player, string[] currency)
    {
        Home(player).units.Clear();
        Structure producer = Home(player).structures.Find(one => one.GetResourceProduction()?.subtype == currency[0])!;
        // From 0, so that the quantity read afterwards is the yield of this one run.
        producer.CurrencySet.SetCurrency(currency[0], 0, RewardSource.Unknown);
        new ResourceAndUpkeepGenerator().GenerateResources();
        return producer.CurrencySet.Quantity(currency[0]);
    }

    /// <summary>Who of the fallen cannot be saved.</summary>
    private static double Lose(Player player, string[] tier)
    {
        string defence = All<UnitMold>().First(one => one.tier == int.Parse(tier[0]) && ((Unit)one).IsDefenseUnit()).subtype;
        var fallen = new Casualties(new Fighters(defence, Mira, Many, 1, 1, 1), Many);
        // If 300 of the 1000 fallen come back as wounded, 700 are lost.
        return Many - Wounded.Of(player, new ArmyResult([fallen], 0, 0)).Sum(one => one.Quantity);
    }

    private static bool CanSend(Player player, long goods, long stock)
    {
        // Set on each call, so that no answer depends on the stock of the call before.
        player.CurrencySet.SetCurrency("currency4", stock, RewardSource.Unknown);
        return SharedMarchValidationUtils.CanAffordDelivery(player, [Currency.Create("currency4", goods)!]);
    }

    /// <summary>What a hero has forgotten who comes out of the hospital.</summary>
    private static double Forget(Player player, string[] _)
    {
        (Hero hero, Structure post) = (player.GetHero()!, Home(player).GetPrimaryHeroStructure()!);
        post.RemoveHero(hero);
        Home(player).structures.Find(one => one.IsHospital())!.AddHero(hero);
        (hero.ReturnTime, long xp) = (1, hero.Xp);
        // Many lies above the threshold of level 50, the same amount that the row of this measure
        // takes as its whole.
        hero.SetXpWithoutLevelUp(hero.GetLevelXp(50) + Many);
        Infirmary.Release(player, (_, data) => data);
        long lost = hero.GetLevelXp(50) + Many - hero.Xp;
        hero.SetXpWithoutLevelUp(xp);
        return lost;
    }

    private static double Rest(Player player, string[] _)
    {
        Hero hero = player.GetHero()!;
        // From 0, what is there after regenerating is the gain; the tuple below reads it before
        // energy returns to what Prepare gave.
        hero.Energy = 0;
        hero.RegenerateEnergy(1);
        (double gained, hero.Energy) = (hero.Energy, Many);
        return gained;
    }

    private static MarchValidationResult Hunt(Player player, int hits)
    {
        var staging = new StagingMarch(player.GetRealmUid(), new RealmVector(1, 1), MarchIntent.Hunt, (Player?)null);
        staging.SetOrigin(Home(player));
        staging.SetTarget(Location.Create("invader_1"));
        staging.CreateMarch()!.Hero = player.GetHero();
        staging.March!.ChainAttack = hits;
        return SharedMarchValidationUtils.ValidateHuntIntent(staging);
    }

    /// <summary>The largest number that is still allowed.</summary>
    private static int FindMost(int limit, Predicate<int> isAllowed)
    {
        // Nothing asks whether 0 is allowed, so 0 also comes back when no number is. Whatever lies
        // below an allowed number must be allowed too.
        int least = 0;
        for (int step = limit; step > 0; step /= 2)
        {
            // A step may be needed twice, since halving drops remainders. With limit 50 and 11 as
            // the most, the steps 50, 25 and 12 fail, 6 and 3 lead to 9, and 1 is taken twice to
            // reach 11.
            while (least + step <= limit && isAllowed(least + step))
                least += step;
        }

        return least;
    }
}
