/*
 * Checks what players are told about events they have missed and about dangers to their city.
 * OfflineAttacks.Of sums up unread attacks and MissedNews.Of picks out other news, both from the
 * notifications that the tests add as short key=value texts through Add and AddAttack.
 * AttackReportPanel.Display shows the two together. The remaining tests raise city events or call
 * Hurt, and check which panel appears, waits or gives way to another. The constructor sets what
 * they build on: a last visit that ended at 100 and a city at full health.
 */
using System.Globalization;
using Solvane.Game.Gallery;
using Solvane.Game.HomeNews;

namespace Solvane.Game.Tests.HomeNews;

public sealed class HomeNewsTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public HomeNewsTests()
    {
        // By then the player has been told what they had missed.
        game.Run(2.1f);
        // News sent before 100 is old: the tests use 90 for an attack that must not count, and 190
        // or more for what is new.
        game.Player.lastSessionEndTs = 100;
        (game.Home().Health, game.Home().MaxHealth) = (5000, 5000);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Unread_attacks_since_the_last_visit_are_summed_up()
    {
        string dead = $"dead_defender_unit_tier_1_light_infantry_{game.Player.UniqueId}=40";
        AddAttack(200, $"{dead} saved_defender_unit_tier_1_light_infantry=15 city_subtype=home city_damage=300 currency_currency5=100");
        // Four of the ten stand again, and nobody finds them in the medical bay.
        string wall = $"dead_defender_unit_tier_0_defense_{game.Player.UniqueId}=10 saved_defender_unit_tier_0_defense=4";
        AddAttack(210, $"{wall} outcome=2 currency_currency4=7 currency_currency5=50 city_subtype=outpost city_damage=70");
        // Left out of the sum because it was sent before the last visit ended. The next attack is
        // recent enough but already read. Their 1000 would stand out in the total.
        AddAttack(90, "currency_currency5=1000");
        AddAttack(220, "currency_currency5=1000").Read = true;

        OfflineAttacks attacks = OfflineAttacks.Of(game.Player)!;

        // Two attacks count, one of them won. Of 40 dead 15 were saved, leaving 25 dead and 15
        // wounded. At the wall 10 - 4 = 6 died, and the 4 do not count as wounded. The 70 damage
        // hit an outpost, so the city's damage is 300.
        Assert.Equal((2, 1, 25 + 6, 15, 300), (attacks.Count, attacks.Won, attacks.Dead, attacks.Wounded, attacks.CityDamage));
        Assert.True(attacks.HasLackedBeds);
        // The losses of both battles are added up by resource, also those of the one that was won:
        // 100 + 50 = 150.
        Assert.Equal([("currency4", 7), ("currency5", 150)], attacks.ResourcesLost.Select(one => (one.subtype, one.Quantity)).Order());
    }

    [Fact]
    public void Where_only_allies_have_fought_what_they_could_not_hold_is_told()
    {
        const long ally = 77;
        AddAttack(200, "outcome=2 currency_currency5=100", ally);
        // An attack that allies have beaten off without the player's troops gives no report at
        // all.
        Assert.Null(OfflineAttacks.Of(game.Player));

        AddAttack(210, "outcome=1 currency_currency5=100 city_subtype=outpost city_life_remaining=0", ally);
        OfflineAttacks attacks = OfflineAttacks.Of(game.Player)!;
        AttackReportPanel.Display(attacks, []);
        game.Run(0.5f);

        // The earlier attack is still left out, or this would be 2 attacks and 200 lost.
        Assert.Equal((1, 100), (attacks.Count, attacks.ResourcesLost.Single().Quantity));
        Assert.Equal("Outpost destroyed", game.Text("worstLabel"));
    }

    [Fact]
    public void Whose_allies_fought_too_reads_how_many_of_the_losses_were_their_own()
    {
        const string lost = "dead_defender_unit_tier_1_light_infantry";
        // The player lost 10 and the ally 30, so the 10 dead and 30 wounded told below cover both,
        // and 10 is the player's own part.
        AddAttack(200, $"{lost}_{game.Player.UniqueId}=10 defender_unit_tier_1_light_infantry_77=50 {lost}_77=30");
        AttackReportPanel.Display(OfflineAttacks.Of(game.Player), []);
        game.Run(0.5f);
        Assert.Equal("Dead: 10, wounded: 30, yours among them: 10", game.Text("troopsLostValue"));
    }

    /// <summary>A sum of several battles takes the place of what the news of one would say of them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Earlier_wounded_who_had_to_make_room_and_died_are_told_beside_the_losses(bool isHere)
    {
        // An open window holds the battle news back, so that both battles are waiting when it
        // closes and can be told as one.
        game.Show<ItemsPanel>();
        // The losses of 300 and 7 must come out as the sum 307, by either way of telling.
        Notification[] attacks = [.. new[] { 300, 7 }.Select(lost => AddAttack(200 + lost, $"city_subtype=home lost_beds={lost}"))];
        if (isHere)
            Array.ForEach(attacks, one => BattleNewsPanel.Tell((CombatMarchNotification)new NotificationParser().Create(one)));
        else
            AttackReportPanel.Display(OfflineAttacks.Of(game.Player), []);
        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.Contains("Wounded who lost their beds to better troops, and died: 307.",
            game.Text(isHere ? "BattleNewsPanel/adviceText" : "worstLabel"), StringComparison.Ordinal);
    }

    [Fact]
    public void Troops_that_have_fallen_for_an_ally_are_told_before_the_player_s_own_battles()
    {
        Add(NotificationType.March, 190, "source=interact_attack_npc intent=5 outcome=1 subtype=black_ops_sector_3");
        Add(NotificationType.Misc, 200, "source=stationed_units_dead player_name=Ruth dead_unit_tier_1_light_infantry=40");
        AttackReportPanel.Display(OfflineAttacks.Of(game.Player), MissedNews.Of(game.Player));
        game.Run(0.5f);
        List<NotificationRow> rows = [];
        game.Find("AttackReportPanel").GetAll(rows);
        // The loss among lent troops comes first although it was sent later, at 200 against 190,
        // so the order is not one of time.
        Assert.Equal(["Losses among lent troops", "Victory"], rows.Select(row => row.Words.Title));
    }

    /// <summary>An army may be followed by single men, who kill the last few.</summary>
    [Fact]
    public void Of_troops_with_an_ally_all_that_have_fallen_there_are_told()
    {
        const string lost = "source=stationed_units_dead player_name=";
        Add(NotificationType.Misc, 190, $"{lost}Ruth x=5 y=6 dead_unit_tier_1_light_infantry=900 saved_unit_tier_1_light_infantry=100");
        Add(NotificationType.Misc, 200, $"{lost}Joel x=7 y=8 dead_unit_tier_1_light_infantry=30");
        // Joins Ruth's first report, from the same place: 900 + 1 + 2 = 903. The 100 saved are
        // counted beside the dead and not taken off them, unlike in the reports of attacks. Joel's
        // stays on its own.
        Add(NotificationType.Misc, 210, $"{lost}Ruth x=5 y=6 dead_unit_tier_1_light_infantry=1 dead_unit_tier_1_heavy_infantry=2");
        Assert.Equal(
            [("Ruth", 903, 100), ("Joel", 30, 0)],
            MissedNews.Of(game.Player).Cast<StationedUnitsDeadMiscNotification>()
                .Select(one => (one.playerName, one.GetTotalDeadUnits(), one.SavedUnits.GetTotalCount())));
    }

    /// <summary>One missile reaches both where they stand close together.</summary>
    [Fact]
    public void A_missile_that_has_hit_an_outpost_too_is_told_of_the_home_as_well()
    {
        Add(NotificationType.Misc, 190, "source=city_nuked city_uid=5 alliance_name=Rovers");
        Add(NotificationType.Misc, 200, "source=city_nuked city_uid=5 alliance_name=Rovers");
        Add(NotificationType.Misc, 200, "source=city_nuked city_uid=6 alliance_name=Rovers");
        // For city 5 only the later of two reports is told. City 6 has the same time and the same
        // alliance but is another city, so it is kept.
        Assert.Equal([(5, 200), (6, 200)],
            MissedNews.Of(game.Player).Cast<CityNukedMiscNotification>().Select(one => (one.cityUid, one.notification.SentTime)));
    }

    [Fact]
    public void Whoever_has_lost_the_region_or_bears_a_burden_since_the_last_visit_reads_it_at_once()
    {
        AddTitle("title_granted", 190, "realm_leader");
        AddTitle("title_revoked", 200, "realm_leader");
        AddTitle("title_granted", 210, "realm_debuff_slow");
        SharedTitleUtils.GrantTitleByAlliance(game.Player, "realm_debuff_slow", 77);
        // News of a title is told only while it fits what the player holds now. The grant of 190
        // was undone at 200, so it is left out.
        Assert.Equal([200, 210], MissedNews.Of(game.Player).Select(one => one.notification.SentTime));

        // What was taken and given back is no news.
        SharedTitleUtils.GrantTitleByAlliance(game.Player, "realm_leader", 77);
        // With the lead of the region held again, the grant of 190 fits once more. The loss of 200
        // does not, and the burden of 210 is not told any longer either.
        Assert.Equal([190], MissedNews.Of(game.Player).Select(one => one.notification.SentTime));

        void AddTitle(string source, long time, string title) =>
            Add(NotificationType.Misc, time, $"source={source} alliance_uid=77 alliance_name=Rovers title_subtype={title}");
    }

    [Fact]
    public void Whoever_has_lost_or_got_the_lead_of_the_alliance_since_the_last_visit_reads_it_at_once()
    {
        Add(NotificationType.Social, 190, "source=leader player_name=Ruth alliance_name=Rovers");
        Add(NotificationType.Social, 200, "source=demote player_name=Ruth alliance_name=Rovers leader_name=Joel new_rank=officer");

        game.Player.AllianceRank = AllianceRank.Create("officer");
        // The same rule as for titles: the present rank decides which of the two reports still
        // holds. An officer reads of the demotion, a leader of the promotion.
        Assert.Equal([200], MissedNews.Of(game.Player).Select(one => one.notification.SentTime));
        game.Player.AllianceRank = AllianceRank.GetLeaderRank();
        Assert.Equal([190], MissedNews.Of(game.Player).Select(one => one.notification.SentTime));
    }

    [Fact]
    public void A_report_with_a_number_that_makes_no_sense_keeps_no_other_from_being_told()
    {
        // One unreadable number stands in each kind of report, and both come before sound ones, so
        // a failure that ended the reading would lose those that follow.
        Add(NotificationType.Misc, 190, "source=stationed_units_dead player_name=Ruth dead_unit_tier_1_light_infantry=many");
        AddAttack(200, "currency_currency5=some");
        AddAttack(210, "currency_currency5=100");
        Add(NotificationType.March, 220, "source=interact_attack_npc intent=5 outcome=1 subtype=black_ops_sector_3");

        Assert.Equal(1, OfflineAttacks.Of(game.Player)!.Count);
        Assert.Equal(NotificationSource.InteractAttackNpc, Assert.Single(MissedNews.Of(game.Player)).source);
        // The unreadable attack is missing from the unread ones too, so whoever counts these gets
        // the same result as the summary.
        Assert.Equal([210], game.Player.GetUnread(NotificationSource.Attacked).Select(one => one.SentTime));
    }

    [Fact]
    public void A_city_about_to_fall_is_told_once_until_it_has_recovered()
    {
        // 1000 of 5000 is exactly 20%, which is not yet low enough. The 995 that follows is 19.9%
        // and is shown rounded as 20%.
        Hurt(1000);
        Assert.False(game.IsShown("CritialHealthPanel"));
        Hurt(995);
        Assert.Equal("Your city is down to 20%. It mends by itself when left in peace, and a shield keeps attackers away.",
            game.Text("CritialHealthPanel/message"));
        // 995 - 495 = 500, which is 10%. The open panel has to follow the health without a new
        // attack.
        game.Home().AdjustHealth(-495);
        game.Step();
        Assert.StartsWith("Your city is down to 10%.", game.Text("CritialHealthPanel/message"));
        ActivityManager.Close(false);

        // The city is as low as before, but the player has been told and has closed the panel, so
        // it stays away.
        Hurt(500);
        Assert.False(game.IsShown("CritialHealthPanel"));
        game.Home().Health = 3000;
        // Recovery to 60% together with this event lets the warning be given again.
        CorePlayerEvents.FireCityEvent(new CityEventArgs(game.Home(), CityEventType.Healed));
        game.Step(2);
        Hurt(500);
        Assert.True(game.IsShown("CritialHealthPanel"));
        // 500 + 1000 = 1500 is 30%, above the limit, so the panel closes by itself.
        game.Home().AdjustHealth(1000);
        game.Run(0.5f);
        Assert.False(game.IsShown("CritialHealthPanel"));
        Hurt(500);

        // A city that has fallen begins anew, whole, and nobody has to mend it.
        CorePlayerEvents.FireCityEvent(new CityEventArgs(game.Home(), CityEventType.DestroyedHome));
        game.Run(0.5f);
        Assert.Equal((false, true), (game.IsShown("CritialHealthPanel"), game.IsShown("CityTeleportedPanel")));
        ActivityManager.Close(false);
        // The fall of the city has also made the warning ready again, here without a Healed event.
        Hurt(500);
        Assert.True(game.IsShown("CritialHealthPanel"));
    }

    [Fact]
    public void A_lost_city_is_told_when_the_player_has_closed_all_windows()
    {
        game.Show<MedicalBayPanel>();
        CorePlayerEvents.FireCityEvent(new CityEventArgs(game.Home(), CityEventType.DestroyedHome));
        game.Step(2);
        // The medical bay is still open, and the news does not push in front of it.
        Assert.False(game.IsShown("CityTeleportedPanel"));

        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.True(game.IsShown("CityTeleportedPanel"));
    }

    [Theory]
    [InlineData(nameof(TeleportPanel))]
    [InlineData(nameof(RelocatePanel))]
    public void Nobody_spends_a_move_on_a_city_that_has_just_been_moved_to_safety(string window)
    {
        Assert.Null(WindowPreview.Show(window));
        game.Run(0.5f);
        CorePlayerEvents.FireCityEvent(new CityEventArgs(game.Home(), CityEventType.DestroyedHome));
        game.Run(0.5f);
        // Unlike the medical bay, these two windows do not hold the news back. They are closed and
        // it takes their place at once, because a move would be wasted now.
        Assert.Equal((false, true), (game.IsShown(window), game.IsShown("CityTeleportedPanel")));
    }

    [Fact]
    public void Whoever_reads_the_reports_first_is_told_the_rest_after_that()
    {
        AddAttack(200, "outcome=1");
        AttackReportPanel.Display(OfflineAttacks.Of(game.Player), []);
        // Raised while the attack report is open, so the news of the city has to wait for its
        // turn.
        CorePlayerEvents.FireCityEvent(new CityEventArgs(game.Home(), CityEventType.DestroyedHome));
        game.Run(0.5f);
        game.Click("viewReportsButton");
        game.Run(0.5f);
        // Going on to the reports counts as still reading: the city's news must not cover them,
        // and must not get lost either.
        Assert.Equal((true, false), (game.IsShown("NotificationsPanel"), game.IsShown("CityTeleportedPanel")));

        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.True(game.IsShown("CityTeleportedPanel"));
    }

    /// <summary>
    /// Adds a report of an attack on the player with 100 light infantry defending. They are the
    /// player's own unless another owner is given, who then stands there alone. The result is
    /// returned so that a test can mark it as read.
    /// </summary>
    private Notification AddAttack(long sent, string data, long? defender = null)
    {
        string owner = game.Player.UniqueId.ToString(CultureInfo.InvariantCulture);
        return Add(
            NotificationType.March, sent,
            $"source=attacked target_owner_uid={owner} defender_unit_tier_1_light_infantry_{defender ?? game.Player.UniqueId}=100 {data}");
    }

    /// <summary>
    /// Turns a text such as "outcome=1 city_subtype=home" into pairs of key and value and hands the
    /// notification to the player. Spaces part the pairs and = parts key from value, so neither may
    /// occur inside a value, and a piece without = fails with an index out of range.
    /// </summary>
    private Notification Add(NotificationType type, long sent, string data)
    {
        var news = new Notification(new NotificationMold
        {
            subtype = NotificationTypeConverter.Get(type),
            sent_ts = sent,
            data = [.. data.Split(' ').Select(pair => pair.Split('=')).Select(pair => new DataMold { key = pair[0], value = pair[1] })],
        });
        game.Player.AddNotification(news);
        return news;
    }

    private void Hurt(int health)
    {
        // The health is set before the report arrives, so that whatever the attack sets off
        // already finds the new value.
        game.Home().Health = health;
        AddAttack(300, "outcome=1");
        game.Run(0.3f);
    }
}
