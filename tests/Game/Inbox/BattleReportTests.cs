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

    [Fact]
    public void Who_marched_in_a_rally_sees_the_own_share()
    {
        Show("interact_rally_npc");
        Assert.True(game.IsShown("rewardSplitContainer"));
        Assert.NotEmpty(Texts("rewardSplitTransform"));
    }

    [Fact]
    public void Everybody_who_falls_in_a_rally_against_monsters_is_wounded()
    {
        game.Session.Configure("""{ "combat": { "npc_dead_to_hospital": true } }""");
        Notification record = Find("interact_rally_npc");
        string[] keys = [.. Enumerable.Range(0, record.Count).Select(i => record[i])];
        record.SetData([.. keys, "dead_attacker_unit_tier_1_light_infantry_80"], [.. keys.Select(key => record[key]!), "90"]);
        Assert.Equal(
            LanguageContext.GetText("dead_and_wounded_text", "0", "90"),
            CombatMarchNotificationComponent.DescribeLosses(new CombatDisplayData(new InteractRallyNPCNotification(record))));
    }

    [Fact]
    public void Experience_is_told_as_the_hero_has_got_it()
    {
        Show("interact_attack_npc");
        long plain = Read();
        game.Player.BuffManager.AddBuff(Buff.CreateBuff("hero_xp_modifier", BuffSourceType.Item, 0, 1, 3600, permanent: false), 1);
        Show("interact_attack_npc");
        Assert.InRange(Read(), (plain * 1.9) + 1, plain * 2);

        long Read() => BattleLoot.GetAllRewards(new CombatDisplayData(new InteractAttackNpcMarchNotification(Find("interact_attack_npc"))))
            .Where(line => line.Kind == RewardKind.HeroXp).Sum(line => line.Quantity);
    }

    private Notification Find(string source) => SampleInbox.Read(game.Player).Last(one => one.GetData("source") == source);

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
