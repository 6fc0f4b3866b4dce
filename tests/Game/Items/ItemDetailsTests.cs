/*
 * Opens the details window on what upgrades bring and on what rewards can hold, and checks that a
 * name and a description are shown. One test goes through the screens by clicks, one calls the tap
 * action of each gain directly, and one feeds the window with data made from the molds. They read
 * the labels by name through the test game, which each test gets anew and disposes of at the end.
 */
namespace Solvane.Game.Tests.Items;

public sealed class ItemDetailsTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_tap_on_a_gain_tells_what_it_is()
    {
        game.Click("Headquarters0");
        game.Click("Upgrade");
        game.Run(0.5f);
        game.Click("rewardText");
        game.Run(0.5f);

        Assert.IsType<ItemDetailsPanel>(ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel());
        Assert.NotEqual("", game.Text("itemDescription"));
    }

    [Fact]
    public void Whatever_a_level_brings_is_told_by_its_own_name_or_cannot_be_tapped()
    {
        List<string> wrong = [];
        foreach (StructureMold structure in MoldManager.Get()!.GetMolds<StructureMold>()!)
        {
            StructureLevel? before = null;
            // Walks up from level 1 until there is no further level. The level just read becomes
            // the previous one for the next round, so gains are worked out as a difference; level
            // 1 has null before it.
            for (int level = 1; SharedUpgradeUtils.GetStructureLevel(structure.subtype, level) is { } target; level++, before = target)
                Read(LevelGains.Of(StructureTypeConverter.Get(structure.subtype), target, before));
        }

        // Research is read at its first level alone, hence no previous level.
        foreach (ResearchMold research in MoldManager.Get()!.GetMolds<ResearchMold>()!)
            Read(LevelGains.Of(research.subtype, SharedUpgradeUtils.GetResearchLevel(research.subtype, 1)!, previous: null));

        Assert.Empty(wrong);
        Assert.Empty(game.Errors);

        // Gains without a Details action cannot be tapped and are left out. The action must fill
        // the window at once, as the labels are read with no step of the game in between. The name
        // need only be a part of the gain's text, so the text may also carry an amount.
        void Read(IEnumerable<LevelGain> gains)
        {
            foreach (LevelGain gain in gains.Where(one => one.Details != null))
            {
                gain.Details!();
                if (!gain.Text.Contains(game.Text("itemName"), StringComparison.Ordinal) || game.Text("itemDescription") == "")
                    wrong.Add($"{gain.Text}: {game.Text("itemName")}, {game.Text("itemDescription")}");
            }
        }
    }

    [Fact]
    public void Everything_that_rewards_hold_is_described_and_chests_list_what_is_in_them()
    {
        ItemDetailsPanel window = game.Show<ItemDetailsPanel>(PanelType.Popup);
        MoldManager molds = MoldManager.Get()!;
        // The casts turn a mold into the data that a reward would hold. Units without costs are
        // left out, and so are items with a slot.
        GameData[] goods =
        [
            .. molds.GetMolds<CurrencyMold>()!.Select(one => (Currency)one),
            // Gear has a window of its own.
            .. molds.GetMolds<ItemMold>()!.Where(one => one.slot == null).Select(one => (Item)one),
            .. molds.GetMolds<UnitMold>()!.Where(one => one.costs?.Length > 0).Select(one => (Unit)one),
            .. molds.GetMolds<CacheMold>()!.Select(one => (Cache)one),
        ];
        List<string> silent = [];
        foreach (GameData data in goods)
        {
            // The same window takes one thing after another, so a label left over from the
            // previous one would hide a gap; an empty name or description is noted by subtype.
            window.HandleContents(data);
            if (game.Text("itemName") == "" || game.Text("itemDescription") == "")
                silent.Add(data.subtype);
        }

        Assert.Empty(silent);

        // The rows of the contents are counted after a step of the game, unlike the labels above,
        // which are read at once.
        window.HandleContents(Item.Create("bundle_resoure_chest", 1)!);
        game.Step();
        List<RewardItemPanel> rows = [];
        game.Find("contentsList").GetAll(rows);
        Assert.Equal(Item.Create("bundle_resoure_chest", 1)!.contains.Count, rows.Count);

        window.HandleContents(Item.Create("crafting_xenosaur_hide", 1)!);
        Assert.EndsWith("Found in: Xenosaur Crate, Evolved Crate", game.Text("itemDescription"));

        // No crate holds it.
        window.HandleContents(Item.Create("strider_alien_emitter", 1)!);
        Assert.EndsWith("Found in: Titanic Strider", game.Text("itemDescription"));
        // Allies leave it for each other.
        window.HandleContents(Item.Create("crafting_plastic", 1)!);
        Assert.EndsWith("Found in: Armory Crate, Small Alien Cache", game.Text("itemDescription"));

        // Owning an unopened crate that holds the item adds a line of its own after the list of
        // finds. The window has to be given the item again to show it.
        game.Player.Inventory.AddItem("bundle_crafting_loot_xenosaur", 1, ignoreMax: true);
        window.HandleContents(Item.Create("crafting_xenosaur_hide", 1)!);
        Assert.EndsWith("Evolved Crate\nUnopened among your items: Xenosaur Crate", game.Text("itemDescription"));
    }
}
