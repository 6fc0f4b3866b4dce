using Solvane.LocalServer;
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <content>Orders that meet what allies do in the same moment.</content>
public sealed partial class LateOrderTests
{
    private const string Basic = "basic_alliance_cache";
    private const string Gold = "gold_alliance_cache";
    private const string Platinum = "platinum_alliance_cache";

    private static void HelpAll(LinklessGame game)
    {
        long[] allies = FindAllies(game, 5);
        LetAsk(game, allies[..3]);

        Order(game, new AllianceHelpAllTask());
        game.Do((store, world) =>
            Assert.True(store.Attempt(() =>
                new AllianceLeave().Handle(new CommandCall(allies[0], new FormParameters(""), store, world))).IsSuccess));

        LetAsk(game, allies[3..4]);
        Order(game, new AllianceHelpAllTask());
        LetAsk(game, allies[4..]);
    }

    private static void HelpAfterLeaving(LinklessGame game)
    {
        LetAsk(game, FindAllies(game, 2));
        SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!.LookupMembers();
        game.Settle();
        Order(game, new AllianceLeaveTask());
        Order(game, new AllianceHelpAllTask());
    }

    private static void HelpAsSentAway(LinklessGame game)
    {
        LetAsk(game, FindAllies(game, 2));
        Order(game, new AllianceHelpAllTask());
        SendAway(game);
    }

    /// <summary>The mission has not begun.</summary>
    private static void StartAllianceMission(LinklessGame game)
    {
        Mission mission = Player.missions.First(
            one => one.Category?.RequireAlliance == true && new MissionStartTask(one, isInstantComplete: false).Validate());
        Order(game, new MissionStartTask(mission, isInstantComplete: false));
        SendAway(game);
        Assert.False(mission.IsStarted());
    }

    /// <summary>It pays nothing, and waits in the list for whoever joins another alliance.</summary>
    private static void FinishAllianceMission(LinklessGame game)
    {
        Change(game, player =>
        {
            player.VipPoints = player.GetVipLevels()[^1].PointsRequired;
            player.SetVipExpireTime(TimerManager.GetServerTimeSeconds() + CommonTimeUtils.SecondsPerDay);
        });
        Order(game, new MissionStartTask(
            Player.missions.First(one => one.Category?.RequireAlliance == true && one.CanInstantFinish(Player)), isInstantComplete: true));
        SendAway(game);
    }

    /// <summary>Whoever is no member any more has no part in it.</summary>
    private static void ClaimAllianceEvent(LinklessGame game)
    {
        ChallengeContrib part = Player.challengeContrib.Where(one => one.RequireAlliance && one.IsActive()).MinBy(one => one.EndTime)!;
        Change(game, player => player.GetChallengeContribution(part.Challenge)!.AddPoints(1_000_000));
        game.PassTo(part.EndTime + CommonTimeUtils.SecondsPerMinute);
        Order(game, new PlayerReloadChallengesTask());
        game.Settle();
        Assert.True(SharedChallengeUtils.ClaimChallenge(Player.NetworkChallenges!.GetChallenge(part.Challenge)));
        game.Pass(TimeSpan.FromSeconds(0.1));
        SendAway(game);
    }

    /// <summary>The leader has had enough of the player.</summary>
    private static void SendAway(LinklessGame game)
    {
        (long alliance, string player) = (Player.GetAllianceUid(), $"{WireWords.TargetUid}={Player.UniqueId}");
        game.Do((store, world) =>
        {
            long leader = store.Documents.FindAllies(alliance)
                .Find(one => one.Document["alliance_rank"]?["subtype"].GetString(warn: false) == "leader").Id;
            Assert.True(store.Attempt(() =>
                new AllianceKick().Handle(new CommandCall(leader, new FormParameters(player), store, world))).IsSuccess);
        });
    }

    private static void HelpBehindLook(LinklessGame game)
    {
        LetAsk(game, FindAllies(game, 2));
        SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!.ForceAllianceRefresh();
        game.Pass(TimeSpan.FromSeconds(0.1));
        Order(game, new AllianceHelpAllTask());
        game.Pass(TimeSpan.FromSeconds(0.6));
        Assert.Empty(AllianceHelpAllTask.FindOpen(Player.NetworkAlliance, Player));
    }

    /// <summary>The player hears of it seconds later.</summary>
    private static void GetHelp(LinklessGame game)
    {
        Order(game, new ProduceUnitTask(Home.GetStructureByBuildingSubtype("barracks")!, Infantry, 5));
        GetHelp(game, Home.GetProductionQueue("infantry")!);
    }

    /// <summary>The player hears in the next minute who is well, and what they have eaten since.</summary>
    private static void GetHelpBeforeMinute(LinklessGame game)
    {
        game.PassTo(game.Now + CommonTimeUtils.SecondsPerMinute - 10);
        Order(game, Heal(20));
        GetHelp(game, Home.GetProductionQueue(ProductionQueue.HospitalSubtype)!, () => PassToEndOf(game, CommonTimeUtils.SecondsPerMinute));
    }

    private static void GetHelp(LinklessGame game, ProductionQueue queue, Action? wait = null)
    {
        Order(game, new RequestHelpTask(queue));
        game.Settle();
        wait?.Invoke();
        (long alliance, string request) = (Player.GetAllianceUid(), $"{WireWords.HelpRequestUid}={queue.HelpRequestId}");
        game.Link = new SlowLink(up: TimeSpan.Zero, down: TimeSpan.FromSeconds(3));
        game.Do((store, world) =>
        {
            long ally = AllianceRegister.FindNeighbours(store, alliance).First();
            Assert.True(new AllianceHelpMember().Handle(new CommandCall(ally, new FormParameters(request), store, world)).IsSuccess);
        });
        Assert.True(queue.IsEmpty());
    }

    /// <summary>An ally has written first, which is lost together with the answer.</summary>
    private static void WriteAsLinkBreaks(LinklessGame game)
    {
        long ally = FindAlly(game);
        game.Do(Write(ally, "Hello"));
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(0.3), down: TimeSpan.FromSeconds(3));
        game.AnswersToLose = 1;
        var answer = new ChatMessageTask(ChatRoomType.Message, ChatDisplayRoomType.Message, "Yes", ally);
        Assert.Equal(Error.None, game.DoLate(answer, deed: Write(ally, "Anybody here?")));
        Assert.Equal(["Hello", "Anybody here?", "Yes"],
            Player.conversations.Single(one => one.Target == ally).messages.Take(3).Select(one => one.Content));
    }

    /// <summary>What the player has not seen yet is still new to them.</summary>
    private static void ReadAsAnotherComes(LinklessGame game)
    {
        long ally = FindAlly(game);
        game.Do(Write(ally, "Hello"));
        Conversation letters = Player.conversations.Single(one => one.Target == ally);
        Assert.True(new MarkConversationReadTask(letters).Execute());
        game.Do(Write(ally, "Anybody here?"));
        Assert.Equal([true, false], letters.messages.Select(one => one.Read));
    }

    private static void ReadInboxAsNewsCome(LinklessGame game)
    {
        long uid = Player.UniqueId;
        game.Do(Tell);
        Player.notifications.ForEach(one => one.Read = true);
        foreach (NotificationCategory tab in Enum.GetValues<NotificationCategory>())
            Assert.True(new MarkNotificationsReadTask(tab).Execute());
        game.Do(Tell);
        Assert.False(Player.notifications[^1].Read);

        void Tell(StoreChange store, GameWorld world) => world.Visit(store, uid, player =>
            Inbox.Tell(store, player, NotificationType.Progress,
                NotificationSource.VipLevelup, new Report().Add(NotificationWords.Level, 1)));
    }

    private static long FindAlly(LinklessGame game)
    {
        (long alliance, long ally) = (Player.GetAllianceUid(), 0);
        game.Do((store, _) => ally = AllianceRegister.FindNeighbours(store, alliance).First());
        return ally;
    }

    private static Action<StoreChange, GameWorld> Write(long ally, string line)
    {
        var letter = new FormParameters($"{WireWords.TargetUid}={Player.UniqueId}&{WireWords.Chat}={line}");
        return (store, world) => Assert.True(new PlayerMessage().Handle(new CommandCall(ally, letter, store, world)).IsSuccess);
    }

    /// <summary>Which are the newest changes on the way.</summary>
    private static void OpenAsNewerComes(LinklessGame game)
    {
        Share(game, Gold);
        game.Pass(TimeSpan.FromSeconds(2));
        Order(game, new AllianceClaimCachesTaskSLV(1));
        Share(game, Platinum);
    }

    /// <summary>The server still has some of the kind, which keep their place.</summary>
    private static void OpenAsMoreCome(LinklessGame game)
    {
        Share(game, Basic);
        Share(game, Gold);
        Cache first = Player.caches.Get(Basic)!;
        Order(game, new AllianceCacheTask(first, Player.caches.IndexOf(first), first.Quantity));
        Share(game, Basic);
        Cache next = Player.caches.Get(Gold)!;
        Order(game, new AllianceCacheTask(next, Player.caches.IndexOf(next), next.Quantity));
    }

    private static void OpenInLastSecond(LinklessGame game)
    {
        Share(game, Gold);
        Cache last = Player.caches.Get(Gold)!;
        game.PassTo(last.CreatedTime + last.Duration - 1);
        game.Pass(TimeSpan.FromSeconds(0.8));
        Order(game, new AllianceCacheTask(last, Player.caches.IndexOf(last), 1));
        game.Settle();
        Assert.DoesNotContain(last, Player.caches);
    }

    private static void DismissAsNextRunsOut(LinklessGame game)
    {
        Share(game, Gold);
        game.Pass(TimeSpan.FromSeconds(1));
        Share(game, Platinum);
        Cache next = Player.caches[^1];
        game.PassTo(next.CreatedTime + next.Duration - 1);
        game.Pass(TimeSpan.FromSeconds(0.8));
        Order(game, new AllianceDismissCachesTask());
        game.Settle();
        Assert.Contains(next, Player.caches);
        game.Pass(TimeSpan.FromSeconds(2));
        Order(game, new AllianceCacheTask(next, Player.caches.IndexOf(next), AllianceCacheTask.CacheTaskType.Dismiss));
    }

    private static long[] FindAllies(LinklessGame game, int count)
    {
        long alliance = Player.GetAllianceUid();
        long[] allies = [];
        game.Do((store, _) => allies = [.. AllianceRegister.FindNeighbours(store, alliance).Take(count)]);
        return allies;
    }

    private static void LetAsk(LinklessGame game, long[] allies) => game.Do((store, world) =>
        Array.ForEach(allies, ally => NeighbourRequests.AskForHelp(world, store, new Plan(1, store.Now, ally, NeighbourRequests.Ask, ""))));

    /// <summary>An ally has won a cache for everybody.</summary>
    private static void Share(LinklessGame game, string kind)
    {
        long alliance = Player.GetAllianceUid();
        game.Do((store, world) =>
        {
            var found = (Cache)MoldManager.Get()!.GetMold<CacheMold>(kind)!;
            found.Quantity = 1;
            var later = new List<Action>();
            world.Visit(store, AllianceRegister.FindNeighbours(store, alliance).First(), hunter =>
                Spoils.Share(world, store, store.Now, hunter, [found], (ally, step) => later.Add(() => world.Visit(store, ally, step))));
            later.ForEach(visit => visit());
        });
    }
}
