/*
 * Proves that the design checks name each known mistake in the game's tables. One group of tests
 * builds the real design, spoils it and looks for the expected sentence among the results of
 * DesignCheck.FindFaults. Another feeds text tables to DesignBuilder, which must refuse them with
 * a DesignException that says what is wrong. Faults are compared as text, so a change to a
 * message, or to a number in the tables that a message quotes, has to be repeated here.
 */
namespace Solvane.Tests.DesignData;

/// <summary>What would make the game look broken is refused before it is written.</summary>
public sealed class DesignCheckTests
{
    /// <summary>
    /// Read once and shared by the cases, which hand it to the checks as a read-only set.
    /// </summary>
    private static readonly IReadOnlySet<string> texts = ServerTexts.Read(Path.Combine(Repository.Content, "languages"));

    /// <summary>
    /// Pairs the sentence that must appear with the change that provokes it. The row named need not
    /// be the row changed: moving march_50_percent_boost to category_heroenergy is reported against
    /// invader_1. Some traps test both sides of a limit: mech_pack holds 465 % more, so a promise
    /// of 900 is too high, while 200 is too low beside its 380 % more shards. Figures that the
    /// change does not set, such as 465, 1000 or 11292, come from the design itself.
    /// </summary>
    public static TheoryData<string, Action<MoldManager>> Traps => new()
    {
        { "stat, structure_speed_modifier: must begin with 1, not 0", molds =>
            molds.FindMold<StatMold>("structure_speed_modifier")!.modifier = 0 },
        { "stat, march_speed_modifier: must begin with 0, not 1", molds => molds.FindMold<StatMold>("march_speed_modifier")!.modifier = 1 },
        { "stat, discard_refund_non_static_units_modifier: pays more for troops than healing them has cost",
            molds => molds.FindMold<StatMold>("discard_refund_non_static_units_modifier")!.modifier = 0.25 },
        { "counter, items_category_novelty_bought: progress would be lost without it", molds =>
            molds.Add(molds.NewTemplate<ItemCategoryMold>("category_novelty")) },
        { "counter, dailies_skipped: nothing in the game raises it, so nobody reaches an objective that waits for it", molds =>
        {
            // The trap takes two changes: the counter is added, then the last requirement of the
            // objective's last level is pointed at it, so that an objective really waits for it.
            molds.Add(molds.NewTemplate<CounterMold>("dailies_skipped"));
            molds.FindMold<ObjectiveMold>("objective_train_all")!.levels![^1].requirements![^1].target_subtype = "dailies_skipped";
        } },
        { "item, boost_1h: it needs a premium price, since others are priced by it", molds =>
            molds.FindMold<ItemMold>("boost_1h")!.item_costs = null },
        { "item, boost_2y: the client has no word for it: see ItemType and its table",
            molds => molds.Add(molds.NewTemplate<ItemMold>("boost_2y")) },
        { "alliance_permission, make_peace: nothing in the game asks for it: see Alliance.Permissions",
            molds => molds.Add(molds.NewTemplate<AlliancePermissionMold>("make_peace")) },
        { "structure, walls: needs level 0, level 1 and every one above", molds => molds.FindMold<StructureMold>("walls")!.levels = [] },
        { "production_queue, hospital: healed troops must not wait to be fetched", molds =>
            molds.FindMold<ProductionQueueMold>("hospital")!.collection = true },
        { "player, player: no visitor's reward suits headquarters level 25", molds =>
            molds.GetBaseMold<PlayerMold>()!.period_rewards![^1].max_core_level = 0 },
        { "item, bundle_escape_chest: costs 5000 and holds what is sold for 1000", molds =>
            molds.FindMold<ItemMold>("bundle_escape_chest")!.item_costs![0].costs![0].quantity = 5000 },
        { "item, new_missions_category2: costs 10000 currency8, and its missions bring 11292", molds =>
            molds.FindMold<ItemMold>("new_missions_category2")!.item_costs![1].costs![0].quantity = 10000 },
        { "location, invader_1: leaves energy for the hunter's allies, so two who hunt would never run out of it", molds =>
            molds.FindMold<ItemMold>("march_50_percent_boost")!.category = molds.FindMold<ItemCategoryMold>("category_heroenergy") },
        { "purchase, mech_pack: promises 900 % more than usual and holds 465 %",
            molds => molds.FindMold<PurchaseMold>("mech_pack")!.extra_value = 900 },
        { "purchase, mech_pack: promises 200 % more than usual, less than its 380 % more shards",
            molds => molds.FindMold<PurchaseMold>("mech_pack")!.extra_value = 200 },
        { "reward, reward: the template of all rewards must be empty", molds => molds.GetBaseMold<RewardMold>()!.hero_xp = 5 },
        { "currency, currency7: no structure stores it, so none can be kept", molds => Empty(molds, "currency7") },
        {
            "research, operationsresearch: level 1 is out of reach: it needs structure researchlab 99",
            molds => molds.FindMold<ResearchMold>("operationsresearch")!.levels![1].requirements!.Last().level = 99
        },
        { "mission, night_patrol_rarity1: no player is offered missions of its category", molds =>
            molds.FindMold<MissionMold>("night_patrol_rarity1")!.category!.quantity = 0 },
        {
            "tutorial, 1_build_hq: must end with premium currency, or the next chapter never starts",
            molds => molds.FindMold<TutorialMold>("1_build_hq")!.steps![^1].reward = null
        },
    };

    /// <summary>
    /// Runs once for each entry of Traps.
    /// </summary>
    [Theory]
    [MemberData(nameof(Traps))]
    public void A_trap_is_named(string fault, Action<MoldManager> lay)
    {
        // Built anew for each case, because the trap alters the molds in place and would otherwise
        // leak into the next one.
        Design design = DesignBuilder.Build(Path.Combine(Repository.Content, "design"));
        lay(design.Molds);

        // The configuration is built after the trap is laid, so it is derived from the spoiled
        // molds. The sentence just has to be among the faults, since one change can cause several;
        // if it is missing, the failure lists those that were named.
        string[] told = [.. DesignCheck.FindFaults(design.Molds, ConfigurationBuilder.Build(design), texts)];
        Assert.True(told.Contains(fault), $"Expected: {fault}\nNamed: {string.Join('\n', told)}");
    }

    [Fact]
    public void Values_that_a_part_of_the_game_waits_for_are_missed()
    {
        Design design = DesignBuilder.Build(Path.Combine(Repository.Content, "design"));

        // The bare defaults take the place of the configuration built from the design, so entries
        // that the design would fill are still unset. The three asserts stand for three kinds of
        // demand: a list that is too short, a number that is not above 0 and a reward that is not
        // named.
        IReadOnlyList<string> faults = DesignCheck.FindFaults(design.Molds, ServerConfigKeys.Defaults(), texts);

        Assert.Contains("configuration, game.rally_seconds: needs 3 entries or more", faults);
        Assert.Contains("configuration, game.hero_icons: must be a number above 0", faults);
        Assert.Contains("configuration, game.mail_list_reward: must name a reward", faults);
    }

    [Theory]
    [InlineData("[item]\nsubtype  category\nboost_1h  category_none", "item_category, category_none: no table has it, or a later one")]
    [InlineData("[stat]\nsubtype  kind\nbuilders  crowd", "text, line 3: \"crowd\" is no kind of stat")]
    [InlineData("[currency]\nsubtype  word  load\ncurrency4  food  heavy", "text, line 3: \"heavy\" under load is no number")]
    [InlineData("[trial]\nsubtype  source\ntrial_heal  18", "text, line 3: \"18\" under source is no TrialSource")]
    [InlineData("[race]\nsubtype\nhuman  yes", "text, line 3: 2 cells stand under 1 columns")]
    public void A_cell_that_cannot_be_used_is_named_with_its_line(string tables, string fault)
    {
        // Types without any template take every subtype, so the table of categories needs a first one.
        tables = "[item_category]\nsubtype\ncategory_gear\n" + tables;

        // Goes through the text reader, so both parsing and building may be what refuses the
        // table.
        var refused = Assert.Throws<DesignException>(() => DesignBuilder.Build(DesignTables.ReadText(tables)));

        Assert.Equal(fault.Replace("line 3", "line 6"), refused.Message);
    }

    /// <summary>A tutorial that names something which the game does not have could never go on.</summary>
    [Theory]
    [InlineData("load_battle", "-", "the game does not run load_battle: there is no campaign, and no battle that players fight themselves")]
    [InlineData("open_battle_pass", "-", "the game does not run open_battle_pass: seasons have no window of their own")]
    [InlineData("await_thunder", "-", "no substep is called await_thunder")]
    [InlineData("upgrade_structure", "structure=barracks, level=high", "upgrade_structure takes no \"level=high\"")]
    [InlineData("select_structure", "taget=barracks", "select_structure takes no \"taget=barracks\"")]
    [InlineData("branching_step", "branches=elsewhere", "no way is called elsewhere")]
    public void What_a_tutorial_cannot_do_is_named(string kind, string keys, string fault) =>
        Assert.EndsWith(": " + fault, Refuse($"[tutorial_substep]\ntutorial  step  does  with\n31_items  3  {kind}  {keys}"));

    /// <summary>
    /// Each case puts an unknown word where a known condition belongs; the refusal must list the
    /// words that are allowed, so a new condition has to be added to these sentences too.
    /// </summary>
    [Theory]
    [InlineData("tutorial_prerequisite", "needs", "\"full_moon\" under needs is none of tutorial_complete, holds_item, review_due")]
    [InlineData("tutorial_validation", "step  rule", "\"full_moon\" under rule is none of initial_scene, holds_item")]
    public void What_a_tutorial_cannot_wait_for_is_named(string table, string columns, string fault)
    {
        // A validation row carries the number of a step before its rule, a prerequisite has the
        // condition alone.
        string row = columns == "needs" ? "full_moon" : "1  full_moon";

        // Just the end is compared, because the row comes after the game's own tables and its line
        // number shifts whenever they grow.
        Assert.EndsWith(": " + fault, Refuse($"[{table}]\ntutorial  {columns}\n31_items  {row}"));
    }

    /// <summary>The game's own tables with something more.</summary>
    private static string Refuse(string more)
    {
        // Ordinal order makes the joined text the same on each machine, whatever order the
        // directory is listed in. The extra rows come last, since a row may not refer to something
        // that a later table defines.
        string tables = string.Join('\n',
            Directory.GetFiles(Path.Combine(Repository.Content, "design"), "*.txt").Order(StringComparer.Ordinal).Select(File.ReadAllText));
        // Hands back the message of the refusal; if the tables are accepted, Throws fails the test
        // here.
        return Assert.Throws<DesignException>(() => DesignBuilder.Build(DesignTables.ReadText($"{tables}\n{more}"))).Message;
    }

    /// <summary>
    /// Takes one currency out of the storage of each structure level and leaves the other
    /// currencies alone. A level without storage stays null.
    /// </summary>
    private static void Empty(MoldManager molds, string currency)
    {
        foreach (StructureLevelMold level in molds.GetMolds<StructureMold>()!.SelectMany(one => one.levels!))
            level.storage = level.storage?.Where(one => one.subtype != currency).ToArray();
    }
}
