using System.Globalization;
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Inbox;

public sealed class BattleReportTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("attacked", "Defeat", "Lost", "84K", "12K")]
    [InlineData("interact_attack_city", "Victory", "Gained", "240K", "36K")]
    [InlineData("interact_attack_npc", "Victory", "Gained")]
    [InlineData("interact_attack_march", "Draw", null)]
    public void A_report_tells_the_end_and_what_was_won_or_lost(string source, string end, string? heading, params string[] amounts)
    {
        Show(source);
        Assert.EndsWith(end, game.Text("resultText"), StringComparison.OrdinalIgnoreCase);
        Assert.Equal(heading != null, game.IsShown("rewardContainer"));
        if (heading != null)
            Assert.Equal(heading, game.Text("battleResult"));
        Assert.All(amounts, amount => Assert.Contains(amount, Texts("rewardPanel")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_came_for_a_hero_and_missed_them_has_captured_nobody()
    {
        Notification record = Find("interact_attack_city");
        record[NotificationWords.Intent] = $"{(int)MarchIntent.AttackPlayerCapture}";
        Show(record);
        Assert.Equal("VICTORY", game.Text("resultText"));
    }

    [Fact]
    public void The_defender_sees_the_own_troops_and_turrets_on_the_own_side()
    {
        Show("attacked");
        string[] ours = Texts("currentPlayerSide");
        Assert.Contains("Lost: 310", ours);
        Assert.Contains("Turret attack: 1,234", ours);
        Assert.Contains("Hero: <color=#FF2717>fallen</color>", ours);
        string[] theirs = Texts("enemySide");
        Assert.Contains("Vex [RUST]", theirs);
        Assert.Contains("<color=#6CDE96>78</color>% health", theirs);
        Assert.DoesNotContain(theirs, text => text.StartsWith("Turret", StringComparison.Ordinal));
        Assert.False(game.IsShown("retributionPanel"));
    }

    [Theory]
    [InlineData("Vale", "Private Vale, ")]
    [InlineData("~hero_general", "Commander, ")]
    public void Only_a_hero_whom_somebody_has_named_bears_a_rank(string name, string shown)
    {
        Notification record = Find("interact_attack_city");
        record["hero_name"] = name;
        Show(record);
        Assert.StartsWith(shown, game.Text("currentPlayerSide/heroName"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("attacked")]
    [InlineData("interact_attack_city")]
    public void Only_whoever_was_there_reads_of_own_troops(string source)
    {
        Notification record = Find(source);
        Show(record);
        Assert.StartsWith("Your troops", game.Text("currentPlayerSide/header"), StringComparison.Ordinal);
        game.Player.UniqueId = 12345;
        Show(record);
        Assert.StartsWith("Allied troops", game.Text("currentPlayerSide/header"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_led_a_rally_or_marched_in_it_sees_the_own_share(bool hasLedOnly)
    {
        Notification record = Find("interact_rally_npc");
        if (hasLedOnly)
            Change(record, keys =>
                keys.Where(key => !key.EndsWith($"attacker_unit_tier_1_light_infantry_{game.Player.UniqueId}", StringComparison.Ordinal)));
        Show(record);
        Assert.True(game.IsShown("rewardSplitContainer"));
        Assert.NotEmpty(Texts("rewardSplitTransform"));

        // The news of the battle and its end after watching promise no more than that.
        var fight = new CombatDisplayData(new InteractRallyNPCNotification(Find("interact_rally_npc")));
        Assert.Equal(Quantities(BattleLoot.GetShare(fight, game.Player)), Quantities(BattleLoot.GetGains(fight)));
        Assert.NotEqual(Quantities(BattleLoot.GetAllRewards(fight)), Quantities(BattleLoot.GetGains(fight)));

        static long[] Quantities(IEnumerable<RewardLine> lines) => [.. lines.Select(line => line.Quantity)];
    }

    [Fact]
    public void Of_what_a_rally_takes_from_a_city_everyone_sees_the_own_share()
    {
        const string ally = "attacker_unit_tier_1_light_infantry_80", loot = "player_currency_currency4";
        Notification record = Find("interact_rally");
        Change(record, keys => [.. keys.Where(key => !key.StartsWith("dead_attacker", StringComparison.Ordinal)), ally, loot]);
        (record["outcome"], record[ally], record[loot]) = ("1", "900", "901");

        Show(record);

        Assert.Equal(["451"], Texts("rewardSplitTransform"));
        Assert.Equal(451, Assert.Single(BattleLoot.GetGains(Read())).Quantity);

        // Also whoever followed an ally and has lost all troops.
        string own = $"attacker_unit_tier_1_light_infantry_{game.Player.UniqueId}";
        Change(record, keys => [.. keys, "dead_" + own]);
        (record["dead_" + own], record["owner_uid"]) = (record[own], "80");
        Assert.Equal(450, Assert.Single(BattleLoot.GetGains(Read())).Quantity);

        CombatDisplayData Read() => new(new CombatMarchNotification(record));
    }

    /// <summary>Others' hospitals take them, so the report does not list them among the saved.</summary>
    [Theory]
    [InlineData("interact_rally_npc", "dead_attacker_unit_tier_1_light_infantry_80", "0")]
    [InlineData("attacked", "dead_defender_unit_tier_1_light_infantry_80", "310")]
    public void Friends_who_fall_against_monsters_or_for_the_city_are_wounded(string source, string fallen, string dead)
    {
        game.Session.Configure("""{ "combat": { "npc_dead_to_hospital": true } }""");
        Notification record = Find(source);
        Change(record, keys => keys.Append(fallen));
        record[fallen] = "90";
        Assert.StartsWith(
            LanguageContext.GetText("losses_and_own_text", LanguageContext.GetText("dead_and_wounded_text", dead, "90"), dead),
            BattleStory.DescribeLosses(Read()),
            StringComparison.Ordinal);

        // Unless the report tells for how many there was a bed.
        Change(record, keys => keys.Append("saved_allies"));
        record["saved_allies"] = "40";
        Assert.Equal(40, Read().wounded);

        CombatDisplayData Read() => CombatDisplayData.Of((CombatMarchNotification)new NotificationParser().Create(record));
    }

    [Fact]
    public void Defenses_that_stand_again_are_neither_dead_nor_wounded()
    {
        Notification record = Find("attacked");
        Add(record, $"dead_defender_unit_tier_0_defense_{game.Player.UniqueId}", "100");
        Add(record, "saved_defender_unit_tier_0_defense", "30");
        Add(record, "saved_defender_unit_tier_1_light_infantry", "250");

        var fight = CombatDisplayData.Of((CombatMarchNotification)new NotificationParser().Create(record));
        Assert.StartsWith("Dead: 130, wounded: 250", BattleStory.DescribeLosses(fight), StringComparison.Ordinal);
    }

    [Fact]
    public void Beside_the_losses_stands_whether_the_own_hero_has_fallen()
    {
        string fallen = LanguageContext.GetText("your_hero_fallen_text");
        Assert.EndsWith(fallen, Describe(Find("attacked")), StringComparison.Ordinal);
        Notification attack = Find("interact_attack_city");
        Assert.DoesNotContain(fallen, Describe(attack), StringComparison.Ordinal);
        attack["attacker_hero_health"] = "0";
        Assert.EndsWith(fallen, Describe(attack), StringComparison.Ordinal);

        static string Describe(Notification record) =>
            BattleStory.DescribeLosses(
                CombatDisplayData.Of((CombatMarchNotification)new NotificationParser().Create(record)));
    }

    /// <summary>A march that came for a hero has brought nothing else.</summary>
    [Theory]
    [InlineData("interact_attack_city", true, "Hero captured: Rex")]
    [InlineData("attacked", true, "Your hero was captured")]
    [InlineData("interact_attack_city", false, "No hero was captured. Below level 20 they get away, and some are not at home.")]
    public void The_news_of_a_battle_tell_whether_a_hero_was_taken(string source, bool isTaken, string told)
    {
        Notification record = Find(source);
        record[NotificationWords.Intent] = $"{(int)MarchIntent.AttackPlayerCapture}";
        if (isTaken)
        {
            Change(record, keys => keys.Concat(["captured_hero_uid", "captured_hero_name", "captured_hero_xp", "captured_hero_icon"]));
            (record["captured_hero_uid"], record["captured_hero_name"], record["captured_hero_xp"],
                record["captured_hero_icon"]) = ("70", "Rex", "0", "1");
        }

        TestGame.Make<BattleNewsPanel>().Init(CombatDisplayData.Of((CombatMarchNotification)new NotificationParser().Create(record)));
        game.Show<BattleNewsPanel>();
        Assert.EndsWith(told, game.Text("storyText"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(true, "100", true)]
    [InlineData(false, "0", true)]
    [InlineData(false, "100", false)]
    public void The_news_of_a_defeat_tell_losses_in_red_only_where_there_are_any(bool hasTroops, string heroHealth, bool isRed)
    {
        Notification record = Find("attacked");
        record["defender_hero_health"] = heroHealth;
        if (!hasTroops)
            Change(record, keys => keys.Where(key => !key.Contains("defender_unit", StringComparison.Ordinal)));
        TestGame.Make<BattleNewsPanel>().Init(CombatDisplayData.Of((CombatMarchNotification)new NotificationParser().Create(record)));
        game.Show<BattleNewsPanel>();
        Assert.Equal(isRed, game.Text("lossesText").Contains(TextUtils.enemyHex, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Above a window it has two lines, and the losses of allies take their room.</summary>
    [Fact]
    public void The_notice_of_a_defeat_has_room_for_the_hero_who_was_taken()
    {
        Notification record = Find("attacked");
        foreach ((string key, string value) in new[]
        {
            ("captured_hero_uid", "1"), ("captured_hero_name", "Vale"), ("captured_hero_xp", "0"), ("captured_hero_icon", "1"),
            ("defender_unit_tier_1_light_infantry_88", "640000"), ("dead_defender_unit_tier_1_light_infantry_88", "123456"),
            ("player_88_name", "Joel"), ("city_damage", "123456"),
        })
            Add(record, key, value);
        game.Show<ItemsPanel>();

        BattleNewsPanel.Tell((CombatMarchNotification)new NotificationParser().Create(record));
        game.Run(0.5f);

        List<Label> labels = [];
        ToastAreaPanel.GetPanel()!.Object.GetAll(labels);
        Label notice = labels.Single(one => one.MaxLines == 2 && one.Object.ActiveInHierarchy);
        const string Captured = "Your hero was captured";
        notice.Text = notice.Text[..(notice.Text.IndexOf(Captured, StringComparison.Ordinal) + Captured.Length)];
        float room = notice.PreferredHeight;
        notice.MaxLines = 0;
        Assert.Equal(room, notice.PreferredHeight);
    }

    /// <summary>
    /// The last loss is told in full, and may be the least of them. Without a word about whose it was, players would take an enemy's city
    /// for their own.
    /// </summary>
    [Theory]
    [InlineData("attacked", "", "", "Your hero has fallen")]
    [InlineData("attacked", "captured_hero_uid", "1", "Your hero was captured")]
    [InlineData("attacked", "city_life_remaining", "0", "City overrun")]
    [InlineData("interact_attack_city", "rescued_hero_owner_uid_71", "@me", "Your hero is free again")]
    [InlineData("interact_attack_city", "city_life_remaining", "0", "lost: 0")]
    public void Battles_behind_a_window_are_told_with_what_no_number_says(string source, string key, string value, string told)
    {
        Notification earlier = Find(source);
        if (key != "")
            Add(earlier, key, value.Replace("@me", $"{game.Player.UniqueId}", StringComparison.Ordinal));
        Add(earlier, "rescued_hero_name_71", "Ada");
        game.Show<ItemsPanel>();
        foreach (Notification record in new[] { earlier, Find("attacked") })
            BattleNewsPanel.Tell((CombatMarchNotification)new NotificationParser().Create(record));
        ActivityManager.Close(false);
        game.Run(0.5f);

        string others = game.Text("BattleNewsPanel/adviceText");
        Assert.Contains(told, others, StringComparison.Ordinal);
        Assert.DoesNotContain("City destroyed", others, StringComparison.Ordinal);
    }

    /// <summary>Whoever has come for their own hero looks for it first.</summary>
    [Theory]
    [InlineData(false, false, "Heroes you have rescued: 1")]
    [InlineData(true, false, "Your hero is free again")]
    [InlineData(true, true, "Hero captured: Rex. Your hero is free again")]
    public void The_news_of_a_battle_tell_whether_the_own_hero_is_free(bool isOwn, bool isTaken, string told)
    {
        Notification record = Find("interact_attack_city");
        Add(record, "rescued_hero_name_71", "Ada");
        Add(record, "rescued_hero_owner_uid_71", $"{(isOwn ? game.Player.UniqueId : 12345)}");
        if (isTaken)
        {
            foreach ((string key, string value) in new[] { ("uid", "70"), ("name", "Rex"), ("xp", "0"), ("icon", "1") })
                Add(record, $"captured_hero_{key}", value);
        }

        CombatDisplayData fight = CombatDisplayData.Of((CombatMarchNotification)new NotificationParser().Create(record));
        TestGame.Make<BattleNewsPanel>().Init(fight);
        game.Show<BattleNewsPanel>();
        Assert.EndsWith(". " + told, game.Text("storyText"), StringComparison.Ordinal);
    }

    /// <summary>Whoever wants to capture a hero may free their own instead, and the defender needs no advice for the next attack.</summary>
    [Theory]
    [InlineData("interact_attack_city",
        "Your hero is free again\nNo hero was captured. Below level 20 they get away, and some are not at home.")]
    [InlineData("attacked", "Your hero is free again")]
    public void Whoever_comes_for_a_hero_in_vain_hides_nobody_who_is_free(string source, string told)
    {
        Notification record = Find(source);
        record[NotificationWords.Intent] = $"{(int)MarchIntent.AttackPlayerCapture}";
        record["outcome"] = $"{(int)CombatOutcome.VictoryAnnihilation}";
        Add(record, "rescued_hero_name_71", "Ada");
        Add(record, "rescued_hero_owner_uid_71", $"{game.Player.UniqueId}");
        TestGame.Make<BattleNewsPanel>().Init(CombatDisplayData.Of((CombatMarchNotification)new NotificationParser().Create(record)));
        game.Show<BattleNewsPanel>();
        Assert.EndsWith(told, game.Text("storyText"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("attacked", City.OutpostSubtype, "Outpost overrun")]
    [InlineData("interact_attack_city", City.HomeSubtype, "City destroyed")]
    public void The_news_of_a_battle_tell_what_has_fallen(string source, string city, string told)
    {
        Notification record = Find(source);
        foreach ((string key, string value) in new[] { (NotificationWords.CitySubtype, city),
            (NotificationWords.CityDamage, "5"), (NotificationWords.CityLifeRemaining, "0") })
            Add(record, key, value);
        TestGame.Make<BattleNewsPanel>().Init(CombatDisplayData.Of((CombatMarchNotification)new NotificationParser().Create(record)));
        game.Show<BattleNewsPanel>();
        Assert.EndsWith("\n" + told, game.Text("storyText"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("attacked", "-84K", "-12K")]
    [InlineData("interact_attack_city", "240K", "36K")]
    public void The_news_of_a_raid_tell_what_was_taken(string source, params string[] amounts)
    {
        TestGame.Make<BattleNewsPanel>().Init(
            CombatDisplayData.Of((CombatMarchNotification)new NotificationParser().Create(Find(source))));
        game.Show<BattleNewsPanel>();
        string[] shown = Texts("gains");
        Assert.All(amounts, amount => Assert.Contains(shown, text => text.Contains(amount, StringComparison.Ordinal)));
    }

    /// <summary>Else a victory over a place that still stands there, and has given nothing, would be a riddle.</summary>
    [Fact]
    public void A_victory_that_leaves_enemies_tells_how_many()
    {
        Notification record = Find("interact_attack_npc");
        (record["outcome"], record["dead_defender_unit_tier_2_light_infantry"]) = ($"{(int)CombatOutcome.VictoryPower}", "360");
        CombatDisplayData fight = CombatDisplayData.Of((CombatMarchNotification)new NotificationParser().Create(record));
        TestGame.Make<BattleNewsPanel>().Init(fight);
        game.Show<BattleNewsPanel>();
        Assert.Contains("\nEnemies still there: 40.", game.Text("storyText"), StringComparison.Ordinal);
    }

    /// <summary>"Dead: 302, wounded: 191" is a riddle for whoever does not know that the beds ran out.</summary>
    [Theory]
    [InlineData("attacked", CombatOutcome.VictoryPower, "battle_advice_shield", "battle_advice_beds")]
    [InlineData("attacked", CombatOutcome.DefeatPower, "battle_advice_beds")]
    [InlineData("interact_attack_city", CombatOutcome.DefeatPower, "battle_advice_scout")]
    [InlineData("interact_attack_npc", CombatOutcome.DefeatPower, "battle_advice_more_troops", "battle_advice_beds")]
    [InlineData("interact_attack_npc", CombatOutcome.VictoryAnnihilation, "battle_advice_beds")]
    public void Whoever_has_lost_reads_what_helps(string source, CombatOutcome outcome, params string[] advice)
    {
        game.Session.Configure("""{ "combat": { "npc_dead_to_hospital": true } }""");
        Notification record = Find(source);
        record["outcome"] = $"{(int)outcome}";
        Assert.Equal(string.Join(' ', advice.Select(key => LanguageContext.GetText(key))), Read());

        // With a bed for everybody only the defeat is left to talk about.
        string fallen = $"{(source == "attacked" ? "defender" : "attacker")}_unit_tier_1_light_infantry_{game.Player.UniqueId}";
        Add(record, "saved_" + fallen[..fallen.LastIndexOf('_')], record["dead_" + fallen] ?? "0");
        Assert.DoesNotContain(LanguageContext.GetText("battle_advice_beds"), Read(), StringComparison.Ordinal);

        game.Player.UniqueId = 12345;
        Assert.Equal("", Read());

        string Read()
        {
            Show(record);
            return game.Text("adviceText");
        }
    }

    /// <summary>Half of those who fall while they gather can be carried home.</summary>
    [Theory]
    [InlineData(154, true)]
    [InlineData(155, false)]
    public void Whoever_was_attacked_at_work_is_told_when_the_beds_ran_out(int saved, bool isTold)
    {
        const string fallen = "defender_unit_tier_1_light_infantry";
        game.Session.Configure("""{ "combat": { "gathering_dead_to_hospital": true } }""");
        Notification record = Find("attacked");
        Change(record, keys => keys.Where(key =>
            !key.StartsWith("city_", StringComparison.Ordinal) && !key.StartsWith("dead_defender", StringComparison.Ordinal)));
        Add(record, $"dead_{fallen}_{game.Player.UniqueId}", "310");
        Add(record, $"saved_{fallen}", $"{saved}");
        Add(record, NotificationWords.OriginalIntent, $"{(int)MarchIntent.Gather}");
        Show(record);
        Assert.Equal(isTold ? LanguageContext.GetText("battle_advice_beds") : "", game.Text("adviceText"));
    }

    [Fact]
    public void Whoever_has_scouted_and_lost_is_not_told_to_scout()
    {
        Notification record = Find("interact_attack_city");
        record["outcome"] = $"{(int)CombatOutcome.DefeatPower}";
        Notification scouting = Find("interact_scout");
        foreach (string key in (string[])["destination_x", "destination_y", "target_owner_uid"])
            scouting[key] = record[key];
        game.Player.notifications.Add(scouting);
        Show(record);
        Assert.StartsWith("Come back with more troops or with allies.", game.Text("adviceText"), StringComparison.Ordinal);
    }

    /// <summary>It has neither shield nor shelter.</summary>
    [Fact]
    public void Whoever_has_lost_at_an_outpost_reads_what_helps_there()
    {
        Notification record = Find("attacked");
        record["city_subtype"] = City.OutpostSubtype;
        Show(record);
        Assert.StartsWith("Keep more troops in your outposts", game.Text("adviceText"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(CombatOutcome.DefeatAnnihilation, true)]
    [InlineData(CombatOutcome.VictoryPower, true)]
    [InlineData(CombatOutcome.VictoryAnnihilation, false)]
    public void A_place_can_be_attacked_again_while_enemies_hold_it(CombatOutcome outcome, bool isHeld)
    {
        Notification record = Find("interact_attack_npc");
        record["outcome"] = $"{(int)outcome}";
        Show(record);
        Assert.Equal((isHeld, false),
            (game.IsEnabled("attackButton"), game.IsEnabled("messageButton")));
    }

    [Fact]
    public void Experience_is_told_as_the_hero_has_got_it()
    {
        Show("interact_attack_npc");
        long plain = Read();
        string bonus = game.Player.GetStatValue(Hero.XpModifier).ToString(CultureInfo.InvariantCulture);
        game.Player.BuffManager.AddBuff(Buff.CreateBuff("hero_xp_modifier", BuffSourceType.Item, 0, 1, 3600, permanent: false), 1);
        Show("interact_attack_npc");
        Assert.InRange(Read(), (plain * 1.9) + 1, plain * 2);
        // What was gained before stays as it was.
        Assert.Equal(plain, Read(bonus));

        long Read(string? modifier = null) => BattleLoot.GetAllRewards(
            new CombatDisplayData(new InteractAttackNpcMarchNotification(FindWith(modifier))))
            .Where(line => line.Kind == RewardKind.HeroXp).Sum(line => line.Quantity);
    }

    [Theory]
    [InlineData("attacked", NotificationWords.TargetOwnerHomeRealmUid)]
    [InlineData("interact_attack_city", NotificationWords.OwnerHomeRealmUid)]
    public void A_battle_of_another_region_leads_to_nobody_who_lives_there_now(string source, string region)
    {
        Notification record = Find(source);
        Add(record, region, "3");
        foreach (long home in (long[])[3, 4])
        {
            game.Player.HomeRealm = home;
            Show(record);
            Assert.Equal(
                (home == 3, home == 3, true),
                (game.IsEnabled("goToButton"), game.IsEnabled("attackButton"), game.IsEnabled("messageButton")));
        }
    }

    private Notification Find(string source) => SampleInbox.Read(game.Player).Last(one => one.GetData("source") == source);

    private Notification FindWith(string? modifier)
    {
        Notification record = Find("interact_attack_npc");
        if (modifier != null)
            Add(record, NotificationWords.HeroXpModifier, modifier);
        return record;
    }

    private static void Add(Notification record, string key, string value)
    {
        Change(record, keys => keys.Append(key));
        record[key] = value;
    }

    private static void Change(Notification record, Func<IEnumerable<string>, IEnumerable<string>> change)
    {
        string[] keys = [.. change([.. Enumerable.Range(0, record.Count).Select(i => record[i])])];
        record.SetData(keys, [.. keys.Select(key => record[key] ?? "")]);
    }

    private void Show(string source) => Show(Find(source));

    private void Show(Notification record)
    {
        BattleReportPanel report = TestGame.Make<BattleReportPanel>();
        report.SetDisplayData(new NotificationParser().Create(record) switch
        {
            InteractRallyNPCNotification rally => new CombatDisplayData(rally),
            InteractAttackNpcMarchNotification attack => new CombatDisplayData(attack),
            var attack => new CombatDisplayData((CombatMarchNotification)attack),
        });
        game.Show<BattleReportPanel>();
        game.Run(0.3f);
    }

    private string[] Texts(string name)
    {
        if (!game.IsShown(name))
            return [];
        var labels = new List<Label>();
        game.Find(name).GetAll(labels);
        return [.. labels.Select(label => label.Text)];
    }
}
