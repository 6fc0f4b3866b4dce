/*
 * Checks what becomes of an order when the server's player has lost what it needs before the order
 * arrives. Helpers build a pair from the client's player: the order, and an action that the deed
 * of DoLate applies through the world. Where the thing itself is gone, the error is fatal and the
 * game must be entered again; where only currency is missing, the session goes on.
 */
namespace Solvane.Tests.EndToEnd;

/// <content>Orders for something that the player has lost meanwhile, without having heard of it.</content>
public sealed partial class LateOrderTests
{
    /// <summary>
    /// Functions and not ready pairs, because the helpers read the current player, who is there
    /// only once the test has created its game.
    /// </summary>
    private static readonly Dictionary<string, Func<LinklessGame, (BaseTask Order, Action<Player> Lose)>> losses = new()
    {
        ["a hero who has been captured"] = _ => TeachHero(),
        ["an outpost that has been destroyed"] = _ => EmptyOutpost(),
        ["a piece of gear that is gone"] = _ => TakeGearApart(),
        ["a mission that is not in the list"] = game => ClaimMission(game, player => player.missions.Clear()),
        ["a mission that is still under way"] = game => ClaimMission(game, player => player.missions.ForEach(one => one.TakeStartBack())),
    };

    public static TheoryData<string> Losses => [.. losses.Keys];

    /// <summary>The client has paid or gained by then, and must not go on with that.</summary>
    [Theory]
    [MemberData(nameof(Losses))]
    public void An_order_for_what_is_lost_loads_the_game_anew(string lost)
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        (BaseTask order, Action<Player> lose) = losses[lost](game);
        long uid = Player.UniqueId;
        Assert.Equal(Error.FatalSyncError, game.DoLate(order, deed: (store, world) => world.Visit(store, uid, lose)));
        Assert.False(game.IsInStep);
        // Entering at the present time moves no clock, but loads the server's player in place of
        // the client's.
        game.EnterAt(game.Now);
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>A raid has taken what the order costs, and the player has yet to hear of it.</summary>
    [Theory]
    [InlineData("troops")]
    [InlineData("the wounded")]
    [InlineData("a structure")]
    [InlineData("an upgrade")]
    [InlineData("a research")]
    public void An_order_that_cannot_be_paid_any_more_is_taken_back(string wanted)
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        // One second after the last running upgrade ends, so that none of these is in the way of
        // the order. Max throws if nothing is being upgraded, so the sample player needs at least
        // one such structure.
        game.PassTo(Home.structures.Where(one => one.IsUpgrading()).Max(one => one.GetTimer()!.GetCompletionTime()) + 1);
        BaseTask order = wanted switch
        {
            "troops" => new ProduceUnitTask(Home.GetStructureByBuildingSubtype("barracks")!, Infantry, 50, false, ActionLocation.Structure, false),
            "the wounded" => Heal(5),
            "a structure" => Build(),
            "an upgrade" => Upgrade(FindSite()),
            _ => new UpgradeResearchTask(
                MoldManager.Get()!.GetMolds<ResearchMold>()!.First(one =>
                    SharedResearchUtils.ValidateUpgrade(one.subtype, false, false, false, false) == ResearchValidationResult.Success).subtype,
                false, ActionLocation.Research, false, -1),
        };
        long uid = Player.UniqueId;

        Assert.Equal(Error.Sync, game.DoLate(order, deed: (store, world) => world.Visit(store, uid, player =>
            player.CurrencySet.GetCurrencies().ForEach(one => one.SetQuantity(0)))));

        Assert.True(game.IsInStep);
        // Nothing is loaded anew here, so the client must have undone the order by itself when
        // these two seconds are over.
        game.PassTo(game.Now + 2);
        Assert.Empty(game.FindDifferences());

        static BuildStructureTaskSLV Build()
        {
            StructureMold farm = MoldManager.Get()!.FindMold<StructureMold>("hydroponicfarm")!;
            return new(farm.subtype, SensiblePlayer.FindPlot(farm), false, ActionLocation.Structure);
        }
    }

    private static (BaseTask Order, Action<Player> Lose) TeachHero()
    {
        Item lesson = Player.Inventory.GetItems().First(one => one.Category?.subtype == "category_heroxp");
        return (new UseHeroXpItemTask(lesson, Player.GetHero(), ActionLocation.Hero, 1), player => player.GetHome()!.GetPrimaryHeroStructure()!.RemoveHero(player.GetHero()!));
    }

    private static (BaseTask Order, Action<Player> Lose) EmptyOutpost()
    {
        City outpost = Player.cities.First(one => one.IsOutpost() && one.structures.Exists(HoldsGoods));
        // The outpost object is the client's. The action works on the player it is given, and
        // finds the same city there by its id.
        long uid = outpost.GetUniqueId();
        return (new CollectResourcesTask(outpost.structures.First(HoldsGoods)), player => player.cities.RemoveAll(one => one.GetUniqueId() == uid));

        static bool HoldsGoods(Structure one) => one.CurrencySet.GetCurrencies().Exists(goods => goods.Quantity > 0);
    }

    private static (BaseTask Order, Action<Player> Lose) TakeGearApart()
    {
        Item gear = Player.Inventory.GetItems().First(one => one.Slot != null);
        // Counted now, because the order may lower the client's quantity before the action runs.
        // The action has to take all pieces of this level.
        int owned = gear.Quantity;
        return (new DismantleItemTask(gear, ActionLocation.Forge), player => player.Inventory.TakeItem(gear.subtype, owned, level: gear.Level));
    }

    private static (BaseTask Order, Action<Player> Lose) ClaimMission(LinklessGame game, Action<Player> lose)
    {
        // A duration above zero gives the mission a timer to wait for. A mission without a
        // category is passed over too, as null does not equal false.
        Mission mission = Player.missions.First(one => one.Category?.RequireAlliance == false && one.Duration > 0);
        Order(game, new MissionStartTask(mission, isInstantComplete: false));
        game.Settle();
        // The mission is over for the client from here on; only the action makes the server see it
        // otherwise.
        game.PassTo(mission.GetTimer()!.GetCompletionTime() + 1);
        return (new MissionCollectTask(mission), lose);
    }
}
