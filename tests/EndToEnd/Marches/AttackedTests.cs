/*
 * Lets other players march on the player's city, outpost and gatherers, and checks which alarms,
 * notices, windows and reports the player gets to see. A test picks an opponent with FindEnemy,
 * starts the fight with Attack, and plays in short frames until the awaited panel or state is
 * there. Tests that are about the time before the arrival put the march on the server themselves
 * with NeighbourMarch.Send, and may call it off with TurnAround. IsRed reads the alarm from the
 * colour of the inbox button.
 */
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What players see of attacks while they play.</summary>
public sealed class AttackedTests : EnemyTests
{
    /// <summary>It counts the attacks that have done harm.</summary>
    private const string HarmButton = "marchWarningHUDPanel/buttonPanel";

    /// <summary>
    /// With true the raid happens while the game is closed, so the offer must come from what is
    /// found on return; with false it happens during play.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_has_lost_all_troops_is_offered_help(bool isAway)
    {
        // Enemy and tile are read as plain numbers before the restart, because the callback that
        // uses them runs while the game is closed.
        long enemy = FindEnemy();
        (int x, int y) = (Home.X, Home.Y);
        game.Run(1);
        if (isAway)
        {
            game.Restart(3600, () => Attack(enemy, x, y, MarchIntent.AttackPlayerRaid));
            game.EnterCity();
        }
        else
        {
            Attack(enemy, x, y, MarchIntent.AttackPlayerRaid);
        }

        game.Until(() => Player.sales.Exists(one => one.subtype == "facility_zeroed_pack"), frame: 0.25f);
    }

    [Fact]
    public void Whoever_loses_the_city_sees_the_air_raid_and_not_a_battle_of_some_march()
    {
        // The old tile is kept because losing the city moves it: the attack needs the place, and
        // the check below compares with it.
        long enemy = FindEnemy();
        (int x, int y) = (Home.X, Home.Y);
        // AdjustHealth takes a difference, not a new value: a city with health 500 gets 1 - 500 =
        // -499 and is left with 1, so that one attack brings it down.
        game.Prepare(player => player.GetHome()!.AdjustHealth(1 - player.GetHome()!.Health));
        Attack(enemy, x, y, MarchIntent.AttackPlayerDestroy);

        game.Until(() => CityAttackController.GetCityAttackController()!.AttackActive, frame: 0.25f);

        Assert.NotEqual((x, y), (Home.X, Home.Y));
        Assert.False(game.IsShown("CombatDetectedPanel"));
    }

    [Fact]
    public void A_raid_that_the_city_has_beaten_is_told_as_a_victory_and_not_as_an_alarm()
    {
        // Ten troops are too few to beat the city, which makes the player the winner of this raid.
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid, troops: 10);

        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);

        Assert.Equal("Victory", game.Text("BattleNewsPanel/resultText"));
        Assert.False(game.IsShown(HarmButton));
        Assert.False(CityAttackController.GetCityAttackController()!.AttackActive);
    }

    [Theory]
    [InlineData(HudState.WorldMap)]
    [InlineData(HudState.PlayerBase)]
    public void Whoever_looks_at_the_map_or_at_a_window_reads_that_the_city_was_raided(HudState view)
    {
        if (view == HudState.WorldMap)
            HudStateManager.Get()!.ShowWorld();
        else
            UIController.Show<ItemsPanel>();
        // The attack starts only when the view has really changed, or the news might still be
        // shown by the city view.
        game.Until(() => HudStateManager.GetHudState() == view);
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid);
        if (view == HudState.PlayerBase)
        {
            // The window must stay open until the raid is under way; closed earlier, it would
            // leave the plain city view to be tested. On the map there is nothing to close, and
            // the news comes by itself.
            game.Until(() => CityAttackController.GetCityAttackController()!.AttackActive, frame: 0.25f);
            ActivityManager.Close(false);
        }

        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);

        Assert.Equal("Defeat", game.Text("BattleNewsPanel/resultText"));
    }

    [Theory]
    [InlineData(MarchIntent.AttackPlayerCapture, "Your hero was captured")]
    [InlineData(MarchIntent.AttackPlayerRaid, "Your hero has fallen")]
    public void Whoever_looks_at_the_city_reads_what_has_become_of_the_hero(MarchIntent intent, string fate)
    {
        // The capture case needs a hero of HeroCaptureLevel, so the experience is set to what that
        // level asks for. The raid case uses the same hero, and differs only in the intent and the
        // fate that is told.
        game.Prepare(player => player.GetHero()!.SetXpWithoutLevelUp(player.GetHero()!.GetLevelXp(Hero.HeroCaptureLevel)));
        Attack(FindEnemy(), Home.X, Home.Y, intent);

        game.Until(() => IsTold("Defeat"), frame: 0.25f);

        Assert.Contains(fate, game.Text("toastAreaPanel/messageText"), StringComparison.Ordinal);
        // The fate is told in the toast alone; no window may have opened over the city.
        Assert.False(ActivityManager.HasActivity());
    }

    /// <summary>The computer has slept during a purchase, or somebody has set its clock: the game goes on, and hears of all at once.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3600)]
    public void Nobody_is_warned_of_a_march_that_has_come_and_gone(int leap)
    {
        ActivityManager.NewActivity(UIController.Window<ItemsPanel>()!, false);
        game.Run(1);
        (long enemy, (int, int) home) = (FindEnemy(), (Home.X, Home.Y));
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, home, MarchIntent.AttackPlayerRaid, _ => 10)));
        // The clock jumps without a frame being played, so after 3600 seconds the next frame
        // learns of the march's coming and going together. With 0 nothing is skipped, and the
        // march is seen on its way.
        game.Clock.Advance(TimeSpan.FromSeconds(leap));

        // Notices wait for one another.
        bool isWarned = false;
        // Eighty frames of 0.25 make 20 seconds of play. The flag gathers what any frame has
        // shown, because a notice may be gone again before the loop ends.
        for (int i = 0; i < 80; i++)
        {
            game.Run(0.25f);
            isWarned |= IsTold("Enemies on the way");
        }

        // Checks both ways: without a leap the warning must have been seen, after an hour it must
        // not.
        Assert.Equal(leap == 0, isWarned);
    }

    [Fact]
    public void An_outpost_that_falls_is_told_at_once()
    {
        City outpost = Player.cities.Find(one => one.IsOutpost())!;
        // The difference is worked out from the client's outpost and applied to the city of the
        // same id that Visit hands over, which is left with health 1 if both agree.
        game.Visit(Player.UniqueId, player => player.GetCity(outpost.GetUniqueId())!.AdjustHealth(1 - outpost.Health));
        Attack(FindEnemy(), outpost.X, outpost.Y, MarchIntent.AttackPlayerDestroy);

        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);

        Assert.EndsWith("\nOutpost overrun", game.Text("storyText"), StringComparison.Ordinal);
        Assert.DoesNotContain(outpost, Player.cities);
    }

    [Fact]
    public void A_march_that_falls_behind_a_window_is_told_at_once_and_in_full_when_it_is_closed()
    {
        Location field = game.FindPlaces(one => one.IsResourceTile()).First();
        March march = game.March(MarchIntent.Gather, (field.X, field.Y), units: 200);
        // The troops must be at work on the field before the enemy is sent there, since
        // AttackMarch needs a march to meet.
        game.Until(() => march.Stage == MarchStage.Interacting, frame: 1);
        UIController.Show<ItemsPanel>();
        Attack(FindEnemy(), field.X, field.Y, MarchIntent.AttackMarch);

        // Two steps are checked in order: a short notice while the window is still open, then the
        // full report once it has been closed.
        game.Until(() => IsTold("Defeat"), frame: 0.25f);
        ActivityManager.Close(false);
        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);

        Assert.EndsWith($"! Your march ({field.X}, {field.Y})", game.Text("BattleNewsPanel/storyText"), StringComparison.Ordinal);
        // All 200 are lost, and half of them are only wounded: 200 / 2 = 100.
        Assert.Contains("Dead: 100, wounded: 100", game.Text("BattleNewsPanel/lossesText"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_notice_above_a_window_tells_what_the_city_has_suffered()
    {
        UIController.Show<ItemsPanel>();
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerDestroy);

        game.Until(() => IsTold("Defeat"), frame: 0.25f);

        // The toast consists of several labels, so it is enough that one of them names the damage.
        List<Label> lines = [];
        ToastAreaPanel.GetPanel()!.Object.GetAll(lines);
        Assert.Contains(lines, one => one.Text.Contains("damage taken", StringComparison.Ordinal));
    }

    [Fact]
    public void Gatherers_who_are_driven_from_their_field_bring_what_they_have()
    {
        Location field = game.FindPlaces(one => one.IsResourceTile()).First();
        (long before, long wounded) = (Player.GetCounterQuantity("currency_gathered"), CountWounded());
        // The counter and the hospitals were read before this march, as the city may have had
        // gathered goods and wounded already; the checks below use the differences.
        March march = game.March(MarchIntent.Gather, (field.X, field.Y), units: 200);
        game.Until(() => march.Stage == MarchStage.Interacting, frame: 1);
        // The attack begins while the field is still being worked, so whatever is brought home is
        // a part of a full load.
        Attack(FindEnemy(), field.X, field.Y, MarchIntent.AttackMarch, troops: 100);
        game.Until(() => march.IsCompleted(), frame: 1);

        Assert.True(Player.GetCounterQuantity("currency_gathered") > before);
        // Half of those who fell there are only wounded, and the report says so.
        var report = new AttackedNotification(Player.notifications.Last(one => one.GetSource() == NotificationSource.Attacked));
        // The report's deaths include the wounded. The division drops a remainder: of 101 who
        // fell, 50 would be in hospital.
        Assert.Equal(report.combatResult.defender.GetTotalDeaths() / 2, CountWounded() - wounded);
        Assert.Equal(CountWounded() - wounded, report.CountWoundedDefenders());
        game.AssertInStep();

        // Counts whoever lies in any hospital of the city, whatever battle they come from.
        static long CountWounded() => Home.structures.Where(one => one.IsHospital()).Sum(one => one.GetTotalUnitCount());
    }

    /// <summary>The player's own march has the same number, and goes on.</summary>
    [Fact]
    public void An_alarm_ends_when_the_enemies_turn_around()
    {
        (long enemy, (int, int) home) = (FindEnemy(), (Home.X, Home.Y));
        // This march must still be on its way at the end, to show that the recall of the enemy's
        // march has not touched it.
        March own = game.March(
            MarchIntent.Gather, game.FindPlaces(one => one.IsResourceTile()).Select(one => (one.X, one.Y)).Last(), units: 200);
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, home, MarchIntent.AttackPlayerRaid, _ => 1000)));
        game.Until(() => game.IsShown("CombatDetectedPanel"), frame: 0.25f);

        // The enemy's march takes the number of the player's own, so an alarm or a recall that
        // went by the number alone would hit the wrong one.
        TurnAround(enemy, own.Id);
        game.Until(() => !game.IsShown("CombatDetectedPanel"), frame: 0.25f);

        Assert.Equal((false, MarchStage.Marching), (IsRed(), own.Stage));
        game.AssertInStep();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_alarm_ends_when_the_city_has_moved_away(bool isOtherRegion)
    {
        (long enemy, (int X, int Y) home) = (FindEnemy(), (Home.X, Home.Y));
        // Single throws unless there is exactly one region to move to, so the test relies on a
        // player with just that choice.
        long next = Player.NetworkRealm!.relocateAllowed.Single().Realm;
        // Asked for early, so that the neighbouring region can arrive while the enemies are still
        // marching.
        RealmController.Get()!.GetRealmCache(next, autoRequestRealm: true);
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, home, MarchIntent.AttackPlayerRaid, _ => 1000)));
        game.Until(() => game.IsShown("CombatDetectedPanel") && IsRed(), frame: 0.25f);

        // The tile has the same numbers there.
        BaseTask move = isOtherRegion
            ? CityRelocateTask.Create(home.X, home.Y, next, RealmMold.DefaultRealmMold)!
            : new UseRandomTeleportTask(Home);
        Assert.True(move.Execute());
        // The left pair says whether the region is the new one and whether the tile numbers are
        // unchanged. A move to the other region keeps the numbers, giving (true, true); a random
        // teleport stays in the region and changes them, giving (false, false). Either way the
        // city must also have finished teleporting.
        game.Until(() => (Player.GetRealmUid() == next, (Home.X, Home.Y) == home) == (isOtherRegion, isOtherRegion) && !Home.Teleporting);
        game.Run(0.5f);

        Assert.Equal((false, false), (game.IsShown("CombatDetectedPanel"), IsRed()));
    }

    /// <summary>
    /// With true the enemies turn around, with false the gatherers are recalled; either must end
    /// the alarm.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_alarm_for_those_who_gather_lasts_until_they_or_the_enemies_leave(bool isEnemy)
    {
        (int X, int Y) field = game.FindPlaces(one => one.IsResourceTile()).Select(one => (one.X, one.Y)).Last();
        March own = game.March(MarchIntent.Gather, field, units: 200);
        // The alarm is for troops at a field, so they have to be there before the enemy sets out.
        game.Until(() => own.Stage == MarchStage.Interacting, frame: 1);
        long enemy = FindEnemy();
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, field, MarchIntent.AttackMarch, _ => 1000)));
        game.Until(IsRed, frame: 0.25f);

        // An event of the city has nothing to do with the field. It is raised to make listeners
        // look again, and the alarm must outlast that.
        SharedPlayerUtils.Raise(hub => hub.InvokeCityEvent(new CityEventArgs(Home, CityEventType.Healed)));
        game.Run(0.3f);
        Assert.True(IsRed());

        if (isEnemy)
            TurnAround(enemy, own.Id);
        else
            game.Do(new RecallMarchTask(own, ActionLocation.March));
        // Nothing but the departure just ordered has happened since the alarm was last seen, so
        // its end comes from that.
        game.Until(() => !IsRed(), frame: 0.25f);
    }

    [Fact]
    public void Harm_is_counted_until_the_player_has_looked_at_it()
    {
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid);
        game.Until(() => game.IsShown(HarmButton), frame: 0.25f);

        // The restart shows that the count does not live in the running client alone: the button
        // must be there to click afterwards.
        game.Restart();
        game.EnterCity();
        game.ClickThrough(HarmButton);

        game.Until(() => game.IsShown("NotificationsPanel") && !game.IsShown(HarmButton));

        // Remembers how many notifications there were, so that the wait below finds the second
        // raid and not the first.
        int known = Player.notifications.Count;
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid);
        game.Until(() => Player.notifications.Skip(known).Any(one => one.GetSource() == NotificationSource.Attacked), frame: 0.25f);
        // The second raid is reported while the list is open, and so counts as seen; closing the
        // window must not bring the button back.
        game.Run(0.5f);
        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.False(game.IsShown(HarmButton));
    }

    [Fact]
    public void The_players_card_counts_a_battle_that_is_won_while_it_is_open()
    {
        PlayerProfileExpanded card = UIController.Window<PlayerProfileExpanded>()!;
        card.Init(Player);
        ActivityManager.NewActivity(card, false);
        game.Run(0.1f);
        // The text is noted before the battle and serves as the mark that the wins have changed.
        string before = game.Text("totalCombatWins");

        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid, troops: 10);
        // This waits for the player's data, not for the window; the last check then shows that the
        // open card has followed without being opened again.
        game.Until(() => PlayerTexts.GetCombatWins(Player) != before, frame: 0.25f);
        game.Run(0.1f);

        Assert.Equal(PlayerTexts.GetCombatWins(Player), game.Text("totalCombatWins"));
    }

    [Fact]
    public void Prisoners_whom_the_enemy_frees_leave_the_open_windows()
    {
        ActivityManager.NewActivity(UIController.Window<ContainmentPanel>()!, false);
        // Opens the renaming of a prisoner on top of the list, so that two windows depend on a
        // hero who is about to leave.
        game.ClickThrough("renameButton");
        game.Until(() => game.IsShown("HeroRenamePanel"));

        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid);
        game.Until(() => Player.GetCapturedHeroes().Count == 0, frame: 0.25f);
        game.Run(0.5f);

        // The renaming must have closed by itself, and the list below may offer no release any
        // more.
        Assert.Equal((false, false), (game.IsShown("HeroRenamePanel"), game.IsShown("releaseButton")));
    }

    [Fact]
    public void A_scout_crosses_the_sky_in_the_ship_that_was_sent()
    {
        long enemy = FindEnemy();
        (int x, int y) = (Home.X, Home.Y);
        game.Visit(enemy, player =>
        {
            March march = March.Create(player.GetHome(), player, x, y, MarchIntent.AttackScout);
            // The ship's kind and its 3 are what the sprite's name is checked for at the end:
            // "dropship_3_speed".
            march.carriers.Add(new AssignedCarrier(1, "speed", 3, 0));
            player.AddMarch(march);
        });
        ScoutEffectController sky = Scenes.Active.Find<ScoutEffectController>()!;

        // The sprite is read only in this state, when the ship has been chosen and is flying.
        game.Until(() => sky.scoutState == ScoutEffectController.ScoutEffectState.Scouting, frame: 0.25f);

        Assert.Equal("dropship_3_speed", sky.dropshipSprite.Sprite!.Name);
    }

    [Fact]
    public void The_inbox_is_red_until_the_scouts_have_come_and_leads_to_whoever_sent_them()
    {
        (long enemy, (int, int) home) = (FindEnemy(), (Home.X, Home.Y));
        // Scouts come without troops, hence a count of 0 for every kind of unit.
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, home, MarchIntent.AttackScout, _ => 0)));
        game.Until(IsRed, frame: 0.25f);

        game.Until(() => Player.notifications.Exists(one => one.GetSource() == NotificationSource.Scouted), frame: 0.25f);
        // Gives the button a moment to change its colour after the report has arrived.
        game.Run(0.3f);

        Assert.False(IsRed());

        (int x, int y) theirs = default;
        // The enemy's home is read on the server, as the place the camera must reach when the
        // report's button is clicked.
        game.Visit(enemy, player => theirs = (player.GetHome()!.X, player.GetHome()!.Y));
        ActivityManager.Show(UIController.Window<NotificationsPanel>()!, false);
        game.Run(0.3f);
        game.ClickThrough("NotificationsPanel/ComponentPanelBasicNotification/button");
        game.Until(() => WorldMapController.Get()?.GetCameraTile() == new RealmVectorStruct(theirs.x, theirs.y));
    }

    /// <summary>The enemy's only march goes home, and has this number.</summary>
    private void TurnAround(long enemy, long id)
    {
        // Every march of the enemy gets the same number, so a second one would make the recall
        // ambiguous. FreeRecall is set along with it, before the recall is handled.
        game.Visit(enemy, player => player.marches.ForEach(march => (march.Id, march.FreeRecall) = (id, true)));
        // The recall runs through the same handler as a player's request, with the enemy as the
        // sender and the number as its text.
        game.Server.Change(store => Neighbours.Act(game.Server.World, store, enemy, $"march_id={id}", new MarchRecall().Handle));
    }

    /// <summary>
    /// Any colour but white counts as red. Inactive buttons are searched too, so the answer does
    /// not depend on whether the button is showing.
    /// </summary>
    private static bool IsRed() =>
        UIController.Part<NotificationsHUDPanel>()!.Object.GetInChildren<Button>(inactive: true)!.Looks.Normal != Colour.White;
}
