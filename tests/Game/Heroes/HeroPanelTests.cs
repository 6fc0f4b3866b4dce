/*
 * Plays through the hero's windows in a simulated city and reads back what they show, which
 * buttons are enabled and what was sent to the server. Many tests first call Bring to make the
 * hero free, dead or captured, then click, and let the game run so that the windows can catch up.
 * Bring changes the data without raising an event, so where an open window has to react, the test
 * raises the event itself. The server is played by hand too: an answer comes when a test gives it
 * with Reply or Refuse.
 */
namespace Solvane.Game.Tests.Heroes;

/// <summary>The hero's windows in a new player's city.</summary>
public sealed class HeroPanelTests : IDisposable
{
    /// <summary>
    /// Not readonly, because one test needs a city without a hero and puts another game here.
    /// Dispose then closes whichever game is held last.
    /// </summary>
    private TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(HeroSituation.Free, "facilityContainer", null)]
    [InlineData(HeroSituation.Dead, "hospitalContainer", "revivalTimer")]
    [InlineData(HeroSituation.Captured, "capturedContainer", "releaseTimer")]
    public void The_window_tells_where_the_hero_is_and_offers_what_helps(HeroSituation situation, string block, string? timer)
    {
        Bring(Player.GetCurrentHero()!, situation);

        game.Click("heroButton");
        game.Run(0.5f);

        Assert.Equal(situation, HeroContext.Situation);
        // Compares the whole list of shown blocks, so a second block left visible fails as well as
        // a missing one.
        Assert.Equal([block], ((string[])["facilityContainer", "hospitalContainer", "capturedContainer"]).Where(game.IsShown));
        bool isFree = situation == HeroSituation.Free;
        foreach (string button in (string[])["addheroXPButton", "addHeroEnergyButton", "heroEditButton"])
            Assert.Equal(isFree, game.IsEnabled(button));
        Assert.Equal(!isFree, game.IsShown("heroStateIcon"));
        Assert.Equal("Ada", game.Text("heroName"));
        // A free hero waits for nothing, so that case has no timer to read.
        if (timer == null)
            return;
        // Checks that the timer moves while the window stays open, not what it reads.
        string before = game.Text(timer);
        game.Wait(61);
        Assert.NotEqual(before, game.Text(timer));
    }

    [Fact]
    public void Whoever_pays_for_a_fallen_hero_in_vain_hears_of_it()
    {
        Bring(Player.GetCurrentHero()!, HeroSituation.Dead);
        // Enough currency that the purchase goes through here and is turned down only by the
        // server.
        game.Player.CurrencySet.SetCurrency("currency1", 1_000_000, default);
        game.Click("heroButton");
        game.Run(0.5f);
        game.Click("revivalTimeBoostButton");
        game.Run(0.8f);
        game.Click("instantReviveShardButton");
        game.Run(0.5f);
        // The window closes before the server has answered. The refusal therefore comes when it is
        // gone, and has to appear as a note of its own.
        Assert.False(game.IsShown("HeroRevivePanel"));
        game.Server.Refuse(Error.SecurityLimit);
        game.Run(0.3f);
        Assert.True(game.IsShown("FrameNote"));
    }

    [Theory]
    [InlineData("Ada", "Ada")]
    [InlineData("~hero_general", "Commander")]
    public void A_hero_without_a_name_of_its_own_has_that_of_its_kind(string name, string shown)
    {
        Player.GetCurrentHero()!.Name = name;
        game.Click("heroButton");
        game.Run(0.5f);
        Assert.Equal(shown, game.Text("heroName"));
    }

    [Fact]
    public void Without_a_hero_the_player_is_told_how_to_get_one()
    {
        // The first game is closed before the second opens, as the field can hold only one of them
        // for Dispose.
        game.Dispose();
        // Swapping the command post for a research lab in the player's data leaves the city
        // without the building that the hero lives in.
        game = NewCity.Open(player => player.Replace("\"commandpost\"", "\"researchlab\"", StringComparison.Ordinal));
        game.Click("heroButton");
        game.Run(0.5f);
        Assert.False(game.IsShown("HeroPanel"));
        Assert.Equal(LanguageContext.GetText("panel_message_hero"), game.Text("messageText"));
    }

    [Fact]
    public void Who_has_learned_every_hunting_skill_has_no_points_left_to_spend()
    {
        Hero hero = Player.GetCurrentHero()!;
        foreach (HeroSkillMold one in HeroSkills.GetMolds(HeroSkillCategoryType.Vanquish))
        {
            // Works on a clone, so that setting the level does not change the shared mold.
            var skill = (HeroSkill)MoldManager.Get()!.CloneMold<HeroSkillMold>(one.subtype)!;
            skill.Level = skill.GetMaxLevel();
            hero.skills.Add(skill);
        }

        // Levels are used as indexes into the list, so the last one is Count - 1. The XP is set to
        // just what that level takes.
        hero.SetXpWithoutLevelUp(hero.GetLevelXp(hero.levels.Count - 1));
        // The two kinds of points are counted apart. The hunting points come out at exactly zero,
        // so the last level grants what all hunting skills cost together, while the general points
        // are untouched.
        Assert.Equal(0, hero.GetAvailableMonsterSkillPoints());
        Assert.True(hero.GetAvailableGeneralSkillPoints() > 0);
    }

    [Fact]
    public void A_hero_of_the_last_level_reads_of_all_points_to_spend_and_is_promised_no_next_level()
    {
        Hero hero = Player.GetCurrentHero()!;
        hero.SetXpWithoutLevelUp(hero.GetLevelXp(hero.GetMaxLevel()));
        game.Click("heroButton");
        game.Run(0.5f);
        // Makes sure of the premise: the number has at least three digits, so the next check would
        // notice a counter that is cut off at 99.
        Assert.True(hero.GetAvailableGeneralSkillPoints() > 99);
        Assert.Equal($"{hero.GetAvailableGeneralSkillPoints()}", game.Text("heroSkillsCounter"));
        game.Click("addheroXPButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("atHighestLevel"));
        Assert.False(game.IsShown("toNextLevel"));
    }

    [Fact]
    public void Points_open_the_way_down_the_tree_and_are_seen_in_the_hero_s_bonuses()
    {
        Hero hero = Player.GetCurrentHero()!;
        // Level 3 brings 6 general points, and the sums below all start from that number.
        hero.SetXpWithoutLevelUp(hero.GetLevelXp(3));
        Assert.Equal(6, hero.GetAvailableGeneralSkillPoints());
        double speed = game.Player.GetStatValue("structure_speed_modifier");
        game.Click("heroButton");
        game.Run(0.5f);
        game.Click("heroSkillsButton");
        game.Run(0.5f);

        // Nothing has been learned yet, so points alone do not help here: the button stays
        // disabled and the panel names the skill that has to come first.
        Choose("hero_skill_food_production_1");
        Assert.False(game.IsEnabled("selectedPanelAdd1PointButton"));
        Assert.Contains("Architect I", game.Text("missingSkill"), StringComparison.Ordinal);

        Choose("hero_skill_construction_1");
        game.Click("selectedPanelAdd1PointButton");
        game.Click("selectedPanelAddMaxPointButton");
        game.Step(2);
        // The first click adds 1 point and the second the 4 that still fit, so 5 of the 6 are
        // spent and 1 is left. As a point remains, it is the skill's own limit that ends it and
        // hides the button.
        Assert.Equal((5, 1), (hero.skills.Single().Level, hero.GetAvailableGeneralSkillPoints()));
        Assert.Equal("1", game.Text("remainingSkillPoints"));
        Assert.False(game.IsShown("selectedPanelAddMaxPointButton"));
        // Five points at 0.01 each make 0.05, measured against the value read before anything was
        // learned.
        Assert.Equal(speed + 0.05, game.Player.GetStatValue("structure_speed_modifier"), 5);

        // The last point fits where there is room for five.
        Choose("hero_skill_construction_2");
        // This spends the sixth point, so 6 - 5 - 1 = 0 are left. It counts 0.02, which together
        // with the 0.05 of the first skill gives the 0.07 expected below.
        game.Click("selectedPanelAddMaxPointButton");
        game.Step(2);
        Assert.Equal(HeroSkillButton.ButtonState.Unavailable, Find("hero_skill_food_production_1").State);

        // Both steps raise the same, which is one line.
        Assert.Equal(0.07, HeroStatsPanel.SumStats(hero).Single().Modifier, 5);
    }

    /// <summary>
    /// The cases cover three forms of the text: a bonus in per cent with a plus, a saving with a
    /// minus, and a plain amount without a per cent sign.
    /// </summary>
    [Theory]
    [InlineData("hero_skill_construction_1", "+ 1%")]
    [InlineData("hero_skill_energy_usage_1", "- 1%")]
    [InlineData("hero_skill_max_energy_1", "+ 50")]
    public void A_skill_tells_what_a_point_adds_or_saves(string skill, string gain) =>
        Assert.Equal(gain, HeroSkillLevelGrids.DescribeGain(skill));

    [Fact]
    public void Skills_can_be_chosen_anew_by_whoever_can_pay_for_it()
    {
        Hero hero = Player.GetCurrentHero()!;
        hero.SetXpWithoutLevelUp(hero.GetLevelXp(4));
        // Spends 5 points by running the task directly, without the window, so that there is
        // something to reset.
        new HeroSkillLevelUpTask(hero, null, "hero_skill_construction_1", 5).Execute();
        // Exactly the price of the reset, as the balance of 0 below shows.
        game.Player.CurrencySet.SetCurrency(CurrencyTypeConverter.Get(CurrencyType.Shards), 1000, default);
        game.Show<HeroSkillPanel>();
        game.Click("skillResetButton");
        game.Run(0.5f);

        game.Click("skillResetItem/buyButton");
        game.Run(0.5f);

        Assert.Empty(hero.skills);
        Assert.Equal(0, game.Player.CurrencySet.Quantity(CurrencyTypeConverter.Get(CurrencyType.Shards)));
        // The reset is bought and used up in one go, so none of it stays in the inventory.
        Assert.Equal(0, game.Player.Inventory.Quantity("hero_skill_reset"));
        Assert.False(game.IsShown("HeroSkillResetPanel"));
        // With no skill learned there is nothing to reset, and the button is disabled again.
        Assert.False(game.IsEnabled("skillResetButton"));
        // All points are back: the 5 that were spent and the 4 that were left make the 9 of level
        // 4.
        Assert.Equal("9", game.Text("remainingSkillPoints"));
    }

    /// <summary>The bag and the inbox lead to the hero's windows as well, however it fares.</summary>
    [Theory]
    [InlineData(HeroSituation.Free, true)]
    [InlineData(HeroSituation.Dead, false)]
    [InlineData(HeroSituation.Captured, false)]
    public void Only_a_hero_who_is_well_and_free_learns_and_gets_another_name(HeroSituation situation, bool isPossible)
    {
        Hero hero = Player.GetCurrentHero()!;
        // Gives the hero points to spend, so that a disabled button below is due to its situation
        // and not to a lack of points.
        hero.SetXpWithoutLevelUp(hero.GetLevelXp(3));
        Bring(hero, situation);
        Assert.All((string[])["hero_rename", "hero_icon"], item => Assert.Equal(isPossible, ItemPlaces.CanLead(Item.Create(item, 1)!)));

        game.Show<HeroSkillPanel>();
        Choose("hero_skill_construction_1");
        Assert.Equal(isPossible, game.IsEnabled("selectedPanelAdd1PointButton"));
        // Asks the task as well as the button, since the task can also be run without the window,
        // as other tests here do.
        Assert.Equal(isPossible, new HeroSkillLevelUpTask(Player.GetCurrentHero(), null, "hero_skill_construction_1", 1).Validate());
    }

    [Fact]
    public void Nobody_pays_for_the_name_that_the_hero_has()
    {
        Player.GetCurrentHero()!.Name = "Ada";
        // With the item already in the inventory nothing has to be bought first, so a request
        // could only be held back because of the name.
        game.Player.Inventory.AddItem("hero_rename", 1, ignoreMax: true);
        game.Show<HeroEditPanel>();
        int sent = game.Server.Sent.Length;
        // Each name fails in its own way: the same but for upper and lower case, a single letter,
        // two spaces in a row, and a punctuation mark.
        foreach (string name in (string[])["aDA", "A", "Ada  Voss", "Ada!"])
        {
            game.Find("heroNameInput/heroNameInput").Get<InputField>()!.Text = name;
            game.Click("heroRenamePanel/buyButton");
            game.Run(0.5f);
            // Leaves what the click has opened, so that the next name is typed into the edit
            // window again.
            ActivityManager.Back();
            game.Run(0.5f);
        }

        Assert.Equal(sent, game.Server.Sent.Length);
    }

    /// <summary>Some get it first, and choose the name or the portrait later.</summary>
    [Theory]
    [InlineData("heroRenamePanel", "hero_rename", true)]
    [InlineData("heroChangePanel", "hero_icon", false)]
    public void What_a_new_name_or_portrait_takes_can_be_bought_before_one_is_chosen(string row, string item, bool isOfferedThen)
    {
        game.Player.CurrencySet.SetCurrency("currency1", 1000, default);
        game.Show<HeroEditPanel>();
        game.Click(row + "/buyButton");
        game.Run(0.5f);
        Assert.StartsWith("/player/buy?item_subtype=" + item, game.Server.Sent[^1], StringComparison.Ordinal);
        // After the purchase the two rows differ: the button for the name can be clicked at once,
        // while the one for the portrait stays disabled as long as no other portrait is chosen.
        Assert.Equal(isOfferedThen, game.IsEnabled(row + "/buyButton"));
    }

    [Fact]
    public void Nobody_comes_back_from_the_store_to_edit_a_hero_who_is_lost()
    {
        Hero hero = Player.GetCurrentHero()!;
        game.Click("heroButton");
        game.Run(0.5f);
        game.Click("heroEditButton");
        game.Run(0.5f);
        ItemsPanel.OnCategoryButtonClickExternal(ShopCategoryType.HeroRename);
        game.Run(0.5f);

        Bring(hero, HeroSituation.Captured);
        // Bring has only moved the hero. The open windows learn of it through this event.
        SharedHeroUtils.Raise(hero, HeroEventType.Captured);
        game.Run(0.5f);
        // The store is not about the hero and stays open. Only the edit window beneath it goes, so
        // Back leads past it to the hero's main window.
        Assert.True(game.IsShown("ItemsCategoryPanel"));
        ActivityManager.Back();
        game.Run(0.5f);
        Assert.True(game.IsShown("capturedContainer"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_the_players_own_hero_closes_its_windows_with_a_new_name(bool isOwn)
    {
        game.Show<HeroEditPanel>();
        // Any hero that is not the player's will do, so an empty mold is enough.
        Hero renamed = isOwn ? Player.GetCurrentHero()! : new Hero(new HeroMold());
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroRenameEventArgs(renamed, "Voss")));
        game.Run(0.5f);
        Assert.Equal(!isOwn, game.IsShown(nameof(HeroEditPanel)));
    }

    /// <summary>Also while something lies over the window, which then closes alone.</summary>
    [Theory]
    [InlineData("heroSkillsButton", "HeroSkillPanel", "skillResetButton", "HeroSkillResetPanel")]
    [InlineData("heroEditButton", "HeroEditPanel", "inspectButton[2]", null)]
    [InlineData("addheroXPButton", "HeroAddXPPanel", null, null)]
    [InlineData("savedGearButton", "LoadoutsPanel", null, null)]
    public void What_is_done_with_the_hero_ends_when_it_is_lost(string button, string window, string? opens, string? over)
    {
        Hero hero = Player.GetCurrentHero()!;
        // Level 4 and 5 spent points are needed for the first case, because the reset button is
        // disabled while no skill is learned.
        hero.SetXpWithoutLevelUp(hero.GetLevelXp(4));
        new HeroSkillLevelUpTask(hero, null, "hero_skill_construction_1", 5).Execute();
        game.Click("heroButton");
        game.Run(0.5f);
        game.Click(button);
        game.Run(0.5f);
        if (opens != null)
            game.Click(opens);
        game.Run(0.5f);
        // Where the last argument is null, this checks the window itself, even if the click has
        // put something on top of it.
        Assert.True(game.IsShown(over ?? window));

        Bring(hero, HeroSituation.Captured);
        SharedHeroUtils.Raise(hero, HeroEventType.Captured);
        game.Run(0.5f);

        Assert.False(game.IsShown(window));
        if (over != null)
            Assert.False(game.IsShown(over));
        // In the edit window's case, what was opened on top has nothing to do with losing the hero
        // and stays. Back removes it, and the hero's main window must come next.
        if (opens != null && over == null)
            ActivityManager.Back();
        game.Run(0.5f);
        Assert.True(game.IsShown("capturedContainer"));
    }

    [Fact]
    public void Nobody_is_led_to_a_captor_who_has_moved_to_another_region_since_the_player_read_their_card()
    {
        game.Player.realmUID.SetUniqueId(1);
        Bring(Player.GetCurrentHero()!, HeroSituation.Captured);
        // Stores a card of the captor that still says region 1, the player's own, so going by the
        // card alone would lead the player there.
        Player.GetContainer(4)!.SetPlayer(new Player(new PlayerMold { uid = 4, realm_uid = 1 }));
        game.Click("heroButton");
        game.Run(0.5f);
        // Clears the requests that opening the window has left, so that the replies below go to
        // those of the locate button.
        game.Server.RefuseAll();
        game.Click("locateButton");
        game.Server.Reply("""{ "result": {} }""");
        game.Step(2);
        // The fresh answer says region 2 and must count for more than the stored card.
        game.Server.Reply("""{ "result": { "uid": 4, "realm": 2 } }""");
        game.Step(2);
        Assert.Equal(LanguageContext.GetText("player_profile_other_realm"), game.Text("noteText"));
    }

    /// <summary>Allies cannot be attacked, so no victory would free the hero.</summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(6, false)]
    public void Only_the_heroes_of_enemies_are_freed_by_a_victory(int captorsAlliance, bool isAlly)
    {
        game.Player.allianceUID.SetUniqueId(5);
        Bring(Player.GetCurrentHero()!, HeroSituation.Captured);
        game.Click("heroButton");
        game.Run(0.5f);
        // Until the server has told the captor's alliance, the window takes the captor for an
        // enemy, in both cases.
        Assert.True(game.IsShown("heldByEnemyInfo"));
        game.Server.Reply($$"""{ "result": { "uid": 7, "alliance": {{captorsAlliance}} } }""");
        game.Step(2);
        Assert.Equal((isAlly, !isAlly), (game.IsShown("heldByAllyInfo"), game.IsShown("heldByEnemyInfo")));

        // A change in the alliance makes the window ask again. The second reply gives the other
        // alliance: 5 and then 6 turns an ally into an enemy, 6 and then 5 the reverse.
        AllianceEventType change = isAlly ? AllianceEventType.MemberLeave : AllianceEventType.MemberJoin;
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(null, change));
        game.Step();
        game.Server.Reply($$"""{ "result": { "uid": 7, "alliance": {{(isAlly ? 6 : 5)}} } }""");
        game.Step(2);
        Assert.Equal((!isAlly, isAlly), (game.IsShown("heldByAllyInfo"), game.IsShown("heldByEnemyInfo")));
    }

    /// <summary>
    /// Names the hero Ada and moves it to where the situation wants it: it leaves its post unless
    /// free, then joins the home's dead or a captor's list. The home needs a hero structure, or
    /// this fails. No event is raised, so call it before opening a window or raise the event
    /// afterwards.
    /// </summary>
    private void Bring(Hero hero, HeroSituation situation)
    {
        hero.Name = "Ada";
        Structure post = game.Home().GetPrimaryHeroStructure()!;
        if (situation != HeroSituation.Free)
            post.RemoveHero(hero);
        if (situation == HeroSituation.Dead)
            game.Home().AddDeadHero(hero);
        if (situation != HeroSituation.Captured)
            return;
        // The release timer counts down to this moment, so it has to lie in the future.
        hero.ReturnTime = TimerManager.GetServerTimeSeconds() + Hero.HeroCaptureTime;
        CapturedHeroes captivity = CapturedHeroes.Create(4, 5, 7, "Joel");
        captivity.heroes.Add(hero);
        // Replaces the whole list, so the captor made here is the only one.
        game.Player.NetworkCapturedHeroes = [captivity];
    }

    private void Choose(string skill)
    {
        // It may stand below what the list shows.
        Find(skill).Object.GetInChildren<Button>()!.Click();
        // One step lets the panel of the selected skill change before anything is read from it.
        game.Step();
    }

    private HeroSkillButton Find(string skill) => game.Find(skill).Get<HeroSkillButton>()!;
}
