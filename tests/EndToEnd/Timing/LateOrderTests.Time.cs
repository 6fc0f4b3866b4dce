using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <content>Orders whose price or day is another one by the time they arrive, and clocks that do not go evenly.</content>
public sealed partial class LateOrderTests
{
    /// <summary>What the button said is what is paid.</summary>
    private static void RaiseHero(LinklessGame game)
    {
        Change(game, player =>
        {
            Hero fallen = player.GetHero()!;
            player.GetHome()!.GetPrimaryHeroStructure()!.RemoveHero(fallen);
            player.GetHome()!.AddDeadHero(fallen);
            fallen.ReturnTime = TimerManager.GetServerTimeSeconds() + CommonTimeUtils.SecondsPerHour;
        });
        Hero hero = Player.GetHero()!;
        string premium = SharedPlayerUtils.GetService<ICostService>()!.GetPremiumCurrencySubtype()!;
        while (GetPrice(game.Now) == GetPrice(game.Now + 1))
            game.PassTo(game.Now + 1);
        game.Pass(TimeSpan.FromSeconds(0.8));
        (long price, long owned) = (GetPrice(game.Now), Player.CurrencySet.Quantity(premium));
        Order(game, new HeroReviveTask(hero, premium));
        Assert.Equal(owned - price, Player.CurrencySet.Quantity(premium));

        long GetPrice(long second) => SharedCostUtils.GetTimeCost(hero.ReturnTime - second, unit: false);
    }

    private static void FinishAsVipEnds(LinklessGame game)
    {
        long end = FindLongestWork().GetTimer()!.GetCompletionTime();
        long vipEnd = end - 300;
        Change(game, player =>
        {
            player.VipPoints = player.GetVipLevels()[^1].PointsRequired;
            player.SetVipExpireTime(vipEnd);
        });
        game.PassTo(vipEnd - 1);
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(2.5), down: TimeSpan.FromSeconds(0.3));
        Order(game, new InstantFinishTask(FindLongestWork()));

        static Structure FindLongestWork() =>
            Home.structures.Where(one => one.IsUpgrading()).MaxBy(one => one.GetTimer()!.GetCompletionTime())!;
    }

    /// <summary>The pack pays something each day from the next one on.</summary>
    private static void TakeBonusEachDay(LinklessGame game)
    {
        Purchase pack = SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchases().Values.First(
            one => one.Reward is { BonusDailyDays: > 2 });
        PassToMidnight(game);
        Change(game, player => player.Controller!.GrantReward(pack.Reward!, RewardSource.Purchase));
        TakeEachDay(game, () => new CollectDailyBonusRewardTask());
    }

    /// <summary>For the server the new day has begun by then, so the reward counts as that one's.</summary>
    private static void ClaimTrial(LinklessGame game)
    {
        long uid = Player.UniqueId;
        Order(game, new CollectDailyRewardTask());
        game.Settle();
        PassToMidnight(game);
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(5), down: TimeSpan.Zero);
        Order(game, new ClaimDailyTrialTask("trial_daily_reward", doubleReward: false));
        game.PassTo(game.Now + 3);
        game.Do((store, world) => world.PassTime(store, uid));
        game.Settle();
        Assert.True(Player.dailyTrials.Get("trial_daily_reward")!.Claimed);
    }

    /// <summary>
    /// As on a computer that has slept: what a farm has produced since its upgrade counts with the new level, and no minute before.
    /// </summary>
    private static void JumpAhead(LinklessGame game)
    {
        game.PassTo(Home.structures.Where(one => one.IsUpgrading()).Min(one => one.GetTimer()!.GetCompletionTime()) + 1);
        Structure farm = Home.structures.First(one => one.GetCurrentLevel()?.GeneratedResources.Count > 0 && Upgrade(one).Validate());
        Order(game, Upgrade(farm));
        Order(game, Heal(5));
        game.Settle();
        game.Jump(TimeSpan.FromSeconds(farm.GetUpgradeTimeRemaining()) + TimeSpan.FromHours(2));
        Order(game, new CollectResourcesTask());
    }

    /// <summary>The client learns only with the next answer how late it is.</summary>
    private static void WakeUp(LinklessGame game)
    {
        game.Pass(TimeSpan.FromMinutes(30));
        game.Sleep(TimeSpan.FromSeconds(110));
        Order(game, new CollectResourcesTask());
    }

    /// <summary>The game asks by itself how late it is.</summary>
    private static void Doze(LinklessGame game)
    {
        game.PassTo(((game.Now / CommonTimeUtils.SecondsPerMinute) + 1) * CommonTimeUtils.SecondsPerMinute);
        game.Pass(TimeSpan.FromSeconds(50));
        game.Sleep(TimeSpan.FromSeconds(30));
        Order(game, new AskTimeTask());
    }

    /// <summary>Until when no shield is sold after it, both have to know.</summary>
    private static void RallyOnWakingUp(LinklessGame game)
    {
        CreateRallyTask rally = CallRally(game);
        game.Sleep(TimeSpan.FromSeconds(81));
        Order(game, rally);
    }

    /// <summary>The points for it stay, although the server has not given them yet.</summary>
    private static void LookEarly(LinklessGame game)
    {
        long end = Home.structures.Where(one => one.IsUpgrading()).Min(one => one.GetTimer()!.GetCompletionTime());
        game.PassTo(end - 3);
        TimerManager.Instance()!.SetServerTime(end);
        TimerManager.Instance()!.EndWhatIsDue();
        Order(game, new PlayerReloadChallengesTask());
        game.Settle();
        game.PassTo(end + 1);
        TimerManager.Instance()!.SetServerTime(game.Now);
    }

    /// <summary>The server has given the points for it already.</summary>
    private static void LookLate(LinklessGame game)
    {
        long player = Player.UniqueId;
        long end = Home.structures.Where(one => one.IsUpgrading()).Min(one => one.GetTimer()!.GetCompletionTime());
        game.PassTo(end - 5);
        // The next answer sets the clock, and what is told after that leaves it alone.
        TimerManager.Instance()!.SetServerTime(game.Now - 2);
        Order(game, new PlayerReloadNewsTask());
        game.Settle();
        TimerManager.Instance()!.SetServerTime(game.Now - 2);
        game.PassTo(end);
        game.Link = new SlowLink(up: TimeSpan.Zero, down: TimeSpan.Zero);
        game.Do((store, world) => world.PassTime(store, player));
        Order(game, new PlayerReloadChallengesTask());
        game.PassTo(end + 5);
    }

    /// <summary>Something that the player finds when the game is loaded.</summary>
    private static void Change(LinklessGame game, Action<Player> change)
    {
        long uid = Player.UniqueId;
        game.Do((store, world) => world.Visit(store, uid, change));
        game.EnterAt(game.Now);
    }
}
