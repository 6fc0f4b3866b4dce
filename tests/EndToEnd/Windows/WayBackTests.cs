/*
 * Plays through the game's windows and checks that going back restores what was there: scroll
 * places, open tabs, written text and the subject a window was filled with. Two tests walk
 * WindowPreview.Names, bring a window into a known state, let another window come between and
 * compare, gathering faults so that one run names them together. The other three stack chosen
 * windows and step back through them, comparing their texts. Rest and Meet let game time pass
 * between a change and what is read after it.
 */
using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

/// <summary>Going back leads to the window before as the player has left it.</summary>
public sealed class WayBackTests : PlayedTests
{
    /// <summary>
    /// All windows with a list that is longer than there is room for. Those that lose the player's place are told at once.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Lists_stand_where_the_player_had_scrolled_them(bool isCovered)
    {
        int tried = 0;
        List<string> faults = [];
        foreach (string name in WindowPreview.Names)
        {
            // Closing first keeps the window of the round before from lying beneath this one and
            // being taken for it.
            ActivityManager.Close(false);
            Assert.Null(WindowPreview.Show(name));
            Rest();
            // A window that did not stay open has nothing to scroll and is passed over without
            // being counted.
            if (ActivityManager.GetCurrentPanel() is not Component { IsDestroyed: false } window)
                continue;
            List<ScrollView> lists = [];
            window.Object.GetAll(lists);
            // A list stays if it scrolls vertically and its content exceeds the visible area by at
            // least 40. With a viewport 400 high, content of 439 is dropped and content of 440 is
            // kept. A list without a viewport is measured by its own rectangle.
            lists.RemoveAll(list =>
                !list.Vertical || list.Content == null || list.Content.Rect.Height < (list.Viewport ?? list.UIRect!).Rect.Height + 40);
            if (lists.Count == 0)
                continue;
            tried++;
            // 0.3 lies away from both ends. Even the shortest list kept here, with 40 to scroll,
            // stands 12 from one end and 28 from the other, so a jump to either end exceeds the
            // tolerance of 2 below.
            lists.ForEach(list => list.VerticalNormalizedPosition = 0.3f);
            game.Run(0.2f);
            // The places are read after the run, so what is compared later is where the lists came
            // to rest, not what was asked of them.
            float[] places = [.. lists.Select(list => list.Content.AnchoredPosition.Y)];
            if (isCovered)
                Cover(name);
            else
                GoOn();
            Rest();
            for (int i = 0; i < lists.Count; i++)
            {
                // IsDestroyed is asked first, because a list that was rebuilt has no content left
                // to read. A destroyed list counts as a lost place.
                if (lists[i].IsDestroyed || Math.Abs(lists[i].Content.AnchoredPosition.Y - places[i]) > 2)
                    faults.Add(
                        $"{name}/{(lists[i].IsDestroyed ? "destroyed" : lists[i].Object.Name)}: {places[i]} -> {(lists[i].IsDestroyed ? 0 : lists[i].Content.AnchoredPosition.Y)}");
            }
        }

        // Since windows may be skipped above, an empty list of faults proves little by itself. At
        // least 21 windows must really have been tried.
        Assert.True(tried > 20, $"Only {tried} windows have a long list.");
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>The page that was open, and what was written there. Windows that begin anew are told at once.</summary>
    [Fact]
    public void The_player_goes_on_where_another_window_came_between()
    {
        int tried = 0;
        List<string> faults = [];
        // Coordinates are for one jump, and a crane is led from the beginning.
        foreach (string name in WindowPreview.Names.Except(["NavigationPanel", "MoveStructurePanel"]))
        {
            ActivityManager.Close(false);
            Assert.Null(WindowPreview.Show(name));
            Rest();
            if (ActivityManager.GetCurrentPanel() is not Component { IsDestroyed: false } window)
                continue;
            // Taking the last tab that can be pressed means that a window which falls back to an
            // earlier one is caught by the IsOn check below.
            StandardTab? tab = FindAll<StandardTab>(window).LastOrDefault(one => one.Interactable);
            tab?.Click();
            Rest();
            // Chests are counted anew each time.
            List<InputField> fields = FindAll<InputField>(window)
                .FindAll(one => one.Interactable && one.Object.GetInParents<BoxCount>() == null);
            // The click may have led to another window, which would make the comparison
            // meaningless. A window with neither a tab nor a field has nothing to remember.
            if (ActivityManager.GetCurrentPanel() != window || (tab == null && fields.Count == 0))
                continue;
            tried++;
            foreach (InputField field in fields)
            {
                // Number fields get a digit and the others get letters. For numbers the end of
                // editing is raised by hand, so that the window reacts as it would when the player
                // leaves the field.
                field.Text = field.Kind == InputKind.Number ? "2" : "ABCD";
                if (field.Kind == InputKind.Number)
                    field.EndEdit.Raise(default);
            }

            // Read back from the fields rather than taken from the values set above, so a window
            // that corrects an entry, such as one lowering 2 to 1, is held to its own corrected
            // text.
            string[] written = [.. fields.Select(field => field.Text)];
            Cover(name);
            Rest();
            // Without a tab, `tab?.IsOn == false` is false and the fields alone decide. Destroyed
            // fields are looked for before any text is read from them.
            if (tab?.IsOn == false || fields.Exists(field => field.IsDestroyed)
                || !written.SequenceEqual(fields.Select(field => field.Text)))
                faults.Add(name);
        }

        Assert.True(tried > 20, $"Only {tried} windows have pages or fields.");
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>One card serves all players.</summary>
    [Fact]
    public void Windows_tell_of_the_same_as_before()
    {
        // The name is kept as plain text, because the card itself is about to be filled with
        // another player.
        string first = Meet(1_000_001);
        ActivityManager.Show(UIController.Window<VipPanel>(), false);
        // If both neighbours had the same name, the comparison at the end would hold even for a
        // card that was not filled again.
        Assert.NotEqual(first, Meet(1_000_002));
        // Two steps are needed: the first leaves the second player's card for the VipPanel, the
        // second leaves that for the first player's card.
        for (int steps = 0; steps < 2; steps++)
        {
            ActivityManager.Back();
            game.Run(0.3f);
        }

        Assert.Equal(first, game.Text("playerNameHeaderText"));
    }

    /// <summary>One window serves all who make troops, and keys lead to it from itself.</summary>
    [Fact]
    public void Keys_lead_from_one_maker_to_another_and_back()
    {
        Press(KeyCode.T);
        Assert.Equal("Troop training", Header());
        Press(KeyCode.F);
        Assert.Equal(("Vehicle production", "Armored Car"), (Header(), game.Text("UnitPanel/unitName")));
        game.Click("UnitPanel/selectButton");
        game.Run(0.4f);
        // Kept as the mark of the vehicle order, to be told from the troop order opened next and
        // found again on the way back.
        string order = game.Text("TroopBuildingPanel/headerLabel");
        Press(KeyCode.T);
        game.Click("UnitPanel/selectButton");
        game.Run(0.4f);
        Assert.NotEqual(order, game.Text("TroopBuildingPanel/headerLabel"));
        // By now the way holds troop training, vehicle production, the vehicle order, troop
        // training and the troop order. Three steps back therefore show troop training, the
        // vehicle order and vehicle production, in that order.
        ActivityManager.Back(false);
        Assert.Equal("Troop training", Header());
        ActivityManager.Back(false);
        Assert.Equal(order, game.Text("TroopBuildingPanel/headerLabel"));
        ActivityManager.Back(false);
        Assert.Equal("Vehicle production", Header());

        Press(KeyCode.K);
        game.Click("ComponentPanelDropship[3]");
        // The key is pressed again on top of what the click opened, so the upgrade must start from
        // the ship chosen there.
        Press(KeyCode.K);
        game.Click("HangerBayPanel/upgradeButton");
        game.Run(0.4f);
        Assert.Contains("Fast Dropship", game.Text("HangarBayUpgradeDropshipPanel"));

        string Header() => game.Text("UnitProductionPanel/headerLabel");

        void Press(KeyCode key)
        {
            game.Press(key);
            game.Run(0.4f);
        }
    }

    /// <summary>With its keys a player can open each of these windows again over itself, for something else.</summary>
    [Fact]
    public void The_way_back_leads_to_the_same_work()
    {
        Structure built = Home.structures.First(one => one.IsUpgrading());
        Structure farm = Home.GetStructureByBuildingSubtype("hydroponicfarm")!;
        // Two different pieces are needed, since gear[0] and gear[1] fill the same kind of window
        // twice. Fewer than two items with a slot would end the test at gear[1].
        Item[] gear = [.. Player.Inventory.GetItems().Where(item => item.Slot != null).Take(2)];
        Stack<string> seen = [];
        // Seven kinds of window are opened, then the same seven with other contents. A window that
        // kept just its latest contents would show the second filling when the way back reaches
        // the first.
        Open<HangarBayUpgradeDropshipPanel>(window => window.Init(Player.marchCarriers[1]));
        Open<ViewGearPanel>(window => window.SetGear(gear[0], crafting: false));
        Open<BaseConfirmPanel>(window => window.SetSlot(Home, SlotController.GetSlotController()!.Get(farm)!));
        Open<SpeedUpPanel>(window => window.Init(built));
        Open<MultipleUseItemPanel>(window => SpeedUp(window, built));
        Open<UnitOverviewPanel>(window => window.Init(ProductionQueueType.Vehicle));
        Open<ResearchPanel>(window => window.Init(ResearchCategoryType.Offensive));
        Open<HangarBayUpgradeDropshipPanel>(window => window.Init(Player.marchCarriers[2]));
        Open<ViewGearPanel>(window => window.SetGear(gear[1], crafting: false));
        Open<BaseConfirmPanel>(window => window.SetResearch("operationsresearch"));
        ProductionQueue vehicles = Home.GetProductionQueue("vehicle")!;
        Open<SpeedUpPanel>(window => window.Init(vehicles));
        Open<MultipleUseItemPanel>(window => SpeedUp(window, vehicles));
        Open<UnitOverviewPanel>(window => window.Init(ProductionQueueType.Infantry));
        Open<ResearchPanel>(window => window.Init(ResearchCategoryType.Operations));
        while (seen.Count > 0)
        {
            Assert.Equal(seen.Pop(), Read());
            // The entry is popped before the count is taken, so four left means the fifth window
            // opened is showing: the MultipleUseItemPanel for the structure. There the item is
            // used instead of stepping back, and the next round expects the SpeedUpPanel beneath
            // it.
            if (seen.Count == 4)
                game.Click("MultipleUseItemPanel/useButton");
            else
                ActivityManager.Back(false);
            game.Run(0.3f);
        }

        // The item must have served the structure, although the same window was filled for the
        // vehicles afterwards. The upgrade has to end more than 120 seconds before the vehicles
        // do.
        Assert.True(built.GetUpgradeTimeRemaining() < vehicles.GetRemainingProductionTime() - 120);
        Assert.Empty(game.Errors);

        void Open<T>(Action<T> fill)
            where T : WindowPanel
        {
            // MultipleUseItemPanel is shown as a popup, the others as windows. The result must be
            // true, or the stack of texts would no longer match the windows.
            Assert.True(UIController.Show(fill, typeof(T) == typeof(MultipleUseItemPanel) ? PanelType.Popup : PanelType.Window));
            game.Run(0.4f);
            seen.Push(Read());
        }

        static void SpeedUp(MultipleUseItemPanel window, IBoost work)
        {
            Item item = Player.Inventory.Get("boost_3m")!;
            // The task is built from the work captured here when a quantity is chosen, so the
            // window has to get back this very callback and not the latest one.
            window.SetItem(item, quantity => new UseBoostItemTask(item, work, ActionLocation.Shop, quantity), work);
        }

        // The first three active labels serve as the mark of a window and its contents. They are
        // compared as text, so they must read the same when the player returns.
        static string Read() =>
            string.Join(" | ", FindAll<Label>((Component)ActivityManager.GetCurrentPanel()!).Take(3).Select(one => one.Text));
    }

    /// <summary>
    /// Leaves out what is inactive or disabled, so that tabs and fields of a hidden page are
    /// neither pressed nor filled.
    /// </summary>
    private static List<T> FindAll<T>(Component window)
        where T : Component
    {
        List<T> found = [];
        window.Object.GetAll(found);
        return found.FindAll(one => one.IsActiveAndEnabled);
    }

    /// <summary>Another window comes and goes.</summary>
    private void Cover(string name)
    {
        // BuffPanel is covered by VipPanel and any other window by BuffPanel, so a window is not
        // covered by one of its own kind.
        ActivityManager.Show(UIController.Window(name == nameof(BuffPanel) ? nameof(VipPanel) : nameof(BuffPanel)), false);
        game.Run(0.2f);
        ActivityManager.Back(false);
    }

    /// <summary>
    /// Time runs on both sides of Settle, so that what settling brings about can also take effect
    /// before the test reads the window.
    /// </summary>
    private void Rest()
    {
        game.Run(0.2f);
        game.Settle();
        game.Run(0.2f);
    }

    private string Meet(long neighbour)
    {
        // The player is made from a uid alone. The name in the header must therefore be found by
        // the card itself, which the runs below leave time for.
        PlayerProfileCompact.Open((Player)new PlayerMold { uid = neighbour });
        game.Run(0.1f);
        game.Settle();
        game.Run(0.1f);
        return game.Text("playerNameHeaderText");
    }
}
