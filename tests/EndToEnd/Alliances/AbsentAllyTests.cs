/*
 * Changes allies on the server while the player has a window open that shows them, and checks that
 * the window follows. Act carries out a command in the name of another player, and game.Visit
 * alters a player or the map directly. Three tests are about the trade window, where an ally is
 * chosen first and goods are loaded after; the last one renames an alliance while the ranking of a
 * silo is open.
 */
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Allies leave or take another name while the player is busy with them.</summary>
public sealed class AbsentAllyTests : PlayedTests
{
    [Fact]
    public void Whoever_loads_goods_for_an_ally_who_leaves_reads_so_and_chooses_another_one()
    {
        ActivityManager.Show(UIController.Window<TradePanel>()!, false);
        game.ClickThrough("ScrollElementAllianceMemberTrade[3]", "selectAllyPanel/nextButton");
        game.Run(0.5f);
        // The goods are shown now and the choice of allies is hidden, so the search has to include
        // inactive objects.
        Player ally = UIController.Window<TradePanel>()!.Object.GetInChildren<GlobalNetworkSelectAllyPanel>(inactive: true)!.Selected!;
        // Counted before the ally leaves; afterwards exactly one row has to be missing.
        int allies = FindRows().Count;
        Act<AllianceLeave>(ally.UniqueId);
        game.Run(0.5f);

        Assert.Equal((true, false), (game.IsShown("selectAllyPanel"), game.IsShown("selectResourcesPanel")));
        Assert.Equal(allies - 1, FindRows().Count);
        // The choice has to be cleared with the ally, so no row may still be marked.
        Assert.False(game.IsShown("radioOn"));
        Assert.EndsWith($"{ally.Name} has left the alliance.", game.Text("FrameNote"), StringComparison.Ordinal);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_goes_back_and_chooses_another_ally_reads_whose_goods_are_loaded()
    {
        ActivityManager.Show(UIController.Window<TradePanel>()!, false);
        game.ClickThrough("ScrollElementAllianceMemberTrade[1]", "selectAllyPanel/nextButton");
        game.Run(0.5f);
        string first = game.Text("selectResourcesPanel/receiverName");
        // This time the way forward is the header of the goods, not the next button, and the
        // receiver has to change all the same.
        game.ClickThrough("allyHeader", "ScrollElementAllianceMemberTrade[2]", "resourceHeader");
        game.Run(0.5f);

        Player ally = UIController.Window<TradePanel>()!.Object.GetInChildren<GlobalNetworkSelectAllyPanel>(inactive: true)!.Selected!;
        Assert.NotEqual(first, game.Text("selectResourcesPanel/receiverName"));
        Assert.Equal(PlayerTexts.GetName(ally), game.Text("selectResourcesPanel/receiverName"));

        // Where the ally lives is told when the player has gone back once more.
        var load = game.Find("selectResourcesPanel").Get<GlobalNetworkSelectResourcesPanel>()!;
        // Goods have to be chosen before the player can sensibly go on to send them.
        load.Object.GetInChildren<MarchTradeSelectionPanel>()!.SetAmount(1000);
        // Asks for the ally anew, so that going on has an answer to wait for.
        Player.GetContainer(ally.UniqueId)!.ForcePlayerLookup();
        StandardTab back = game.Find("allyHeader").Get<StandardTab>()!;
        // Going on and going back are raised one after the other with no time between, so the
        // answer can only come once the player has turned back. It must not pull them forward
        // again.
        load.Continued.Raise();
        back.TabClicked.Raise(back);
        game.Run(1);
        Assert.True(game.IsShown("selectAllyPanel"));
    }

    /// <summary>Their region has closed while they were away, and their city waits for them there.</summary>
    [Fact]
    public void Nobody_loads_goods_for_an_ally_in_another_region()
    {
        (long alliance, long region) = (Player.GetAllianceUid(), Player.NetworkRealm!.relocateAllowed.Single().Realm);
        long ally = game.Server.Change(store => AllianceRegister.FindNeighbours(store, alliance).First());
        // The ally is moved on the server before the window opens, so the list is loaded with them
        // already in the other region.
        game.Visit(ally, one => one.realmUID.SetUniqueId(region));
        ActivityManager.Show(UIController.Window<TradePanel>()!, false);
        game.Until(() => FindRows().Count > 0);
        // Rows are counted from 1 in the names used for clicking, from 0 in the list: the ally at
        // index 2 is "[3]". An ally who is missing would give 0.
        int row = 1 + FindRows().FindIndex(one => one.GetPlayer().UniqueId == ally);
        game.ClickThrough($"ScrollElementAllianceMemberTrade[{row}]", "selectAllyPanel/nextButton");
        game.Run(0.5f);

        Assert.Equal((true, false), (game.IsShown("selectAllyPanel"), game.IsShown("selectResourcesPanel")));
        Assert.Equal("This commander is in another region.", game.Text("FrameNote"));
    }

    /// <summary>Over the city nobody tells of the map.</summary>
    [Fact]
    public void An_open_ranking_of_a_silo_follows_the_new_name_of_its_holder()
    {
        long alliance = Player.GetAllianceUid(), realm = Player.GetRealmUid();
        (int X, int Y) tile = default;
        game.Visit(Player.UniqueId, (_, map) =>
        {
            // Gives the player's alliance 5 points at the first silo of the realm and hands the
            // silo back with Change. The place is kept outside the callback, because the game
            // looks the silo up by it.
            Location silo = map.FindSecurables(realm).First(one => one.IsMissileSilo());
            silo.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = alliance, Points = 5 });
            tile = (silo.X, silo.Y);
            map.Change(silo);
        });
        // The game has to ask again to learn of the points, and the window is opened only when the
        // silo names the alliance as leading.
        SecurableController.Get()!.RequestSecurables();
        game.Until(() => SecurableController.Get()!.GetSiloAt(tile.X, tile.Y)?.GetLeadingAllianceUid() == alliance);
        UIController.Show<SiloLeaderboardPanel>(window => window.Init(SecurableController.Get()!.GetSiloAt(tile.X, tile.Y)!));
        game.Run(0.5f);

        // The command is carried out in the name of the leader, who first gets the item that it
        // names.
        long leader = game.Server.Change(store => Neighbours.FindLeader(AllianceRegister.FindMembers(store, alliance)));
        game.Visit(leader, one => one.Inventory.AddItem(SharedItemDefines.AllianceRenameItem, 1, ignoreMax: true));
        string name = $"{WireWords.AllianceName}=Night Road&{WireWords.AllianceTag}=NRD";
        Act<LocalServer.Commands.AllianceItem>(leader, $"{WireWords.ItemSubtype}={SharedItemDefines.AllianceRenameItem}&{name}");
        game.Run(0.5f);

        // The game is not told to ask again after the renaming, so the open window has to take the
        // new tag and name by itself.
        Assert.Equal(("(NRD)", "Night Road"), (game.Text("rankedFirst/siloTag"), game.Text("rankedFirst/siloAlliance")));
    }

    /// <summary>
    /// Counts hidden rows as well, since the list is also read while the goods are shown in its
    /// place.
    /// </summary>
    private static List<ScrollElementAllianceMemberTrade> FindRows()
    {
        List<ScrollElementAllianceMemberTrade> rows = [];
        UIController.Window<TradePanel>()!.Object.GetAll(rows, inactive: true);
        return rows;
    }

    /// <summary>
    /// Runs the handler against the server's own world and store and asserts its success, so a
    /// command that is refused fails the test here and not in a later check of the window.
    /// </summary>
    private void Act<T>(long ally, string command = "")
        where T : CommandHandler, new() =>
        game.Server.Change(store => Assert.True(Neighbours.Act(game.Server.World, store, ally, command, new T().Handle).IsSuccess));
}
