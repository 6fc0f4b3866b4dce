namespace Solvane.Tests.EndToEnd;

/// <summary>What chance brings to players who close the game before they have had the answer.</summary>
public sealed class WinningsTests : PlayedTests
{
    private const string Chest = "bundle_crafting_loot";
    private const string Title = "Won on your last visit";

    [Fact]
    public void Whoever_left_before_the_answer_hears_once_at_the_next_start_what_they_have_won()
    {
        game.Prepare(player =>
        {
            player.Inventory.AddItem(Chest, 3, ignoreMax: true);
            player.GetHome()!.resourceRewards.Clear();
            player.GetHome()!.resourceRewards.Add(
                new ResourceReward(MoldManager.Get()!.CloneMold<ResourceRewardMold>("city_find")!) { Active = true });
        });
        game.Restart();
        game.EnterCity();
        Func<BaseTask>[] deeds =
        [
            Open,
            () => new SpinTask(highSpin: false),
            () => new AllianceClaimCachesTaskSLV(1),
            () => new CollectPeriodicRewardTask(delayRewardGrant: true),
            () => new HeroExecuteTask(Player.GetCapturedHeroes().First(one => one.Level >= HeroExecuteTask.ExecuteLevel)),
            () => new CollectResourceRewardTask(Home.resourceRewards[0], Home),
        ];
        foreach (Func<BaseTask> create in deeds)
        {
            LeaveBeforeTheAnswer(create());
            game.EnterCity();
            game.Until(() => IsTold(Title));
            game.AssertInStep();
        }

        Assert.True(IsTold("Shards x 5"));

        // Whoever leaves again while the game starts has not heard of it yet.
        LeaveBeforeTheAnswer(Open());
        LeaveBeforeTheAnswer();
        game.EnterCity();
        game.Until(() => IsTold(Title));

        // What was seen is not told again, whatever the player has asked for since.
        game.Run(Open());
        game.Run(new PlayerCheckNameTask("Miranda"));
        game.Restart();
        game.EnterCity();
        game.Run(1);
        Assert.False(IsTold(Title));

        static BaseTask Open() => new UsePlayerItemTaskSLV(Player.Inventory.Get(Chest, 0)!, ActionType.OpenChest, ActionLocation.Inventory);
    }

    /// <summary>The answer has arrived, but chest and wheel make the player wait for it.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Whoever_leaves_while_the_prize_is_still_a_secret_hears_of_it_at_the_next_start(bool isWheel, bool isClosed)
    {
        game.Prepare(player => player.Inventory.AddItem(Chest, 2, ignoreMax: true));
        game.Restart();
        game.EnterCity();
        Begin();
        if (isClosed)
            ActivityManager.Close(false);
        game.Restart();
        game.EnterCity();
        game.Until(() => IsTold(Title));
        game.AssertInStep();

        Begin();
        game.Run(isWheel ? 20 : 5);
        Assert.True(game.IsShown(isWheel ? "CasinoRewardPanel" : "LootBoxRewardPanel/collectButton"));
        game.Restart();
        game.EnterCity();
        game.Run(1);
        Assert.False(IsTold(Title));

        void Begin()
        {
            if (isWheel)
            {
                game.Run(1);
                ActivityManager.Show(UIController.Window<CasinoPanel>()!, false);
                game.Run(0.5f);
                game.Click("spinButton");
            }
            else
            {
                Assert.True(LootBoxRewardPanel.Open(Player.Inventory.Get(Chest, 0)!, 1, ActionLocation.Inventory));
            }

            game.Settle();
            game.Run(0.1f);
        }
    }

    /// <summary>The game was closed before the server heard that the answer had arrived, so it tells of the prize, too.</summary>
    [Fact]
    public void A_prize_that_both_device_and_server_remember_is_told_once()
    {
        game.Prepare(player => player.Inventory.AddItem(Chest, 1, ignoreMax: true));
        game.Restart();
        game.EnterCity();
        Assert.True(LootBoxRewardPanel.Open(Player.Inventory.Get(Chest, 0)!, 1, ActionLocation.Inventory));
        game.Until(() => StoredSettings.UnseenPrize.IsStored);
        (long player, JsonData? drawn) = (Player.UniqueId, JsonData.Parse(StoredSettings.UnseenPrize.Value)!["rewards"]);
        game.Restart(meanwhile: () => game.Server.Change(store => store.Documents.Write("_untold_winnings", player, drawn!)));
        game.EnterCity();
        game.Until(() => IsTold(Title));
        // A second toast would still be there.
        game.Run(5);
        Assert.False(IsTold(Title));
    }

    /// <summary>The window with the prizes of a season waits until all others are closed, and the game may be closed before that.</summary>
    [Fact]
    public void What_no_notice_has_room_for_is_listed_in_a_window_once()
    {
        RewardLines prizes = UnseenPrize.Keep([.. Player.GetActiveBattlePasses()![0].tiers.Select(tier => tier.Reward).OfType<Reward>()]);
        game.Restart();
        game.EnterCity();
        game.Until(IsListed);
        Assert.Equal(Title, game.Text("PurchasableRewardCompletePanel/itemName"));
        List<RewardItemPanel> rows = [];
        UIController.Window<PurchasableRewardCompletePanel>()!.Object.GetAll(rows);
        Assert.Equal(prizes.Count, rows.Count);
        game.Restart();
        game.EnterCity();
        game.Run(5);
        Assert.False(IsListed());

        // News and rewards of the day may come first.
        bool IsListed()
        {
            if (game.IsShown("PurchasableRewardCompletePanel"))
                return true;
            ActivityManager.Close(false);
            return false;
        }
    }

    /// <summary>Nobody sees what the game at home tells of it, also when that loads anew by itself after a sleep.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public async Task What_a_season_has_paid_to_a_game_that_was_left_open_is_told_at_the_next_start(bool isElsewhere, bool restartsServer)
    {
        long player = Player.UniqueId;
        game.Prepare(one => one.AddBattlePassPoints(500));
        BattlePass season = Assert.Single(Player.GetActiveBattlePasses()!);
        game.Restart(season.EndTime - TimerManager.GetServerTimeSeconds() - 20);
        game.EnterCity();
        game.Wait(160);
        Assert.Equal(2, Player.GetBattlePassContrib(season.UniqueId)!.ClaimedTier);
        game.Settle();
        if (restartsServer)
        {
            await game.WithoutServer(() => { });
            game.Until(() => game.Server.World.IsPresent(player), frame: 0.25f);
        }

        if (!isElsewhere)
        {
            for (int i = 0; i < 2; i++)
            {
                GameSession last = GameSession.GetCurrentSession()!;
                game.Sleep(3600);
                game.Until(() => GameSession.GetCurrentSession() != last);
                game.EnterCity();
                game.Until(() => IsTold(Title));
            }

            return;
        }

        other = new SecondGame(game.Server.Address);
        long stranger = long.Parse(other.Do("uid"));
        game.Server.Change(store => store.Players.MoveDevice(stranger, player));
        other.Do("sleep", "1");
        Assert.Equal(player.ToString(), other.Do("uid"));
        game.Until(() => other.Do("is-told", Title) == "True");

        // Whoever comes back has read it there.
        Player before = Player;
        game.Until(() => game.Notices.Count > 0);
        game.Answer();
        game.Until(() => Player.GetCurrentPlayer() is { } now && now != before);
        game.EnterCity();
        game.Run(0.25f);
        Assert.False(IsTold(Title));
    }

    /// <param name="task">What the player does last; null for nothing but coming back.</param>
    private void LeaveBeforeTheAnswer(BaseTask? task = null)
    {
        game.Server.Switches.RepliesToLose = 1;
        Assert.True(task?.Execute() != false, task?.ToString());
        game.Until(() => game.Server.Switches.RepliesToLose == 0, frame: 0.001f);
        game.Restart();
    }
}
