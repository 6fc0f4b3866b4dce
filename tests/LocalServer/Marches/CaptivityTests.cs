/*
 * Follows a hero from defeat into another player's prison and out again, through time, release,
 * execution, a lost battle or the end of the region. SendCaptorsAsync stops while the captors are
 * still marching, so that a case can change something before they arrive, and CaptureAsync builds
 * on it and waits for the capture. A captivity has two sides, the hero in the captor's city and a
 * record with the owner, and several cases check that they agree. Commands about the prisoner go
 * through SendAboutHeroAsync, which needs exactly one.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Heroes who fall, are taken and come back.</summary>
public sealed class CaptivityTests : MarchWorld
{
    /// <summary>
    /// Serves both as the minutes of an hour and as the seconds of a minute. Wait counts minutes,
    /// so Wait(Minute) lets a whole hour pass.
    /// </summary>
    private const int Minute = 60;
    /// <summary>
    /// The level that Joel's hero gets before it is taken. The captor's hero gets twice as much,
    /// 60.
    /// </summary>
    private const int Executable = 30;
    private const int TwoDays = 2 * 24 * Minute;

    [Fact]
    public async Task A_hero_who_is_held_comes_home_after_two_days()
    {
        await CaptureAsync();
        // Two days are 2 * 24 * 60 = 2,880 minutes. After 2,875, and at most 3 since the capture,
        // the hero is still held; ten more go past the end.
        Wait(TwoDays - 5);
        Assert.Equal(HeroLocationType.Captured, Where(Joel));
        Wait(10);
        Assert.Equal(HeroLocationType.PrimaryHeroStructure, Where(Joel));
        Assert.Empty(Read(Mira, player => player.GetCapturedHeroes()));
    }

    [Fact]
    public async Task Whoever_holds_a_hero_may_let_it_go()
    {
        await CaptureAsync();
        (long, long) power = (Power(Mira), Power(Joel));
        await CommandAsync("release");
        // Release does not put the hero home at once: it has to travel, and arrives within the
        // three minutes below.
        Assert.Equal(HeroLocationType.March, Where(Joel));
        Wait(3);
        Assert.Equal(HeroLocationType.PrimaryHeroStructure, Where(Joel));
        // Wherever a hero is, it counts for its own player.
        Assert.Equal(power, (Power(Mira), Power(Joel)));
    }

    [Fact]
    public async Task The_owner_hears_of_a_new_name_and_the_hero_takes_it_home()
    {
        await CaptureAsync();
        // One item is given for two attempts, so the refused name must not use it up, or the
        // second attempt would fail.
        Visit(Mira, player => player.Inventory.AddItem("hero_rename", 1, ignoreMax: true));
        Assert.Equal((int)Error.SwearFilterFailure,
            (int)(await SendAboutHeroAsync("item", "&item_subtype=hero_rename&hero_name=M0derator"))["error"]);
        await CommandAsync("item", "&item_subtype=hero_rename&hero_name=Butterfly");
        JsonData heard;
        // Other events may reach Joel before the one about the new name, so the loop goes on
        // listening until it comes. It looks only at the last event of each answer.
        do
            heard = (await HearAsync(Joel, "event"))["events"]![^1]!;
        while ((string)heard["type"] != "player_prisoner_teleport");
        Assert.Equal("Butterfly", (string)heard["data"]!["hero_name"]);
        await CommandAsync("release");
        Wait(3);
        Assert.Equal("Butterfly", Read(Joel, player => player.GetHero()!.Name));
        Assert.Equal("Butterfly", Read(Joel, player => player.notifications.Find(one => one["source"] == "hero_released")!["hero_name"]));
    }

    [Fact]
    public async Task Others_know_a_player_by_the_face_of_the_hero_wherever_it_is()
    {
        Visit(Joel, player => player.Inventory.AddItem("hero_icon", 1, ignoreMax: true));
        long hero = Read(Joel, player => player.GetHero()!.UniqueIdObject.GetUniqueId());
        await CallAsync(Joel, $"/hero/item?hero_uid={hero}&item_subtype=hero_icon&hero_icon=4");
        Assert.Equal(4, await SeeAsync());

        await CaptureAsync();
        // The face belongs to the hero, so it has to be found even when the hero is in a prison
        // and no longer in its owner's city.
        Assert.Equal(4, await SeeAsync());

        async Task<int> SeeAsync() => (int)(await CallAsync(Mira, $"/player/lookup?lookup_uid={Joel}"))["data"]!["result"]!["player_icon"];
    }

    [Fact]
    public async Task An_executed_hero_lies_in_hospital_until_it_has_recovered()
    {
        await CaptureAsync();
        await CommandAsync("execute");
        Assert.Empty(Read(Mira, player => player.GetCapturedHeroes()));
        Assert.Equal(HeroLocationType.Hospital, Where(Joel));
        long seconds = Read(Joel, player => player.GetHero()!.CalculateReviveSeconds());
        Close(Joel);
        // The division drops the rest, and the added minute makes up for it: 130 seconds give 130
        // / 60 + 1 = 3 minutes.
        Wait((int)(seconds / Minute) + 1);
        // Others see it at once, though nobody has visited the player since.
        JsonData seen = (await CallAsync(Mira, $"/player/lookup?lookup_uid={Joel}"))["data"]!["result"]!;
        string place = (string)seen["cities"]![0]!["structures"]!.Items.Single(one => one!["heroes"]?.Count > 0)!["subtype"];
        // Joel's own state is read only after the lookup, because a visit to him could bring him
        // up to date and hide a stale answer. Single also makes sure that just one structure shows
        // a hero.
        Assert.Equal(Read(Joel, player => player.GetHome()!.GetPrimaryHeroStructure()!.subtype), place);
        Assert.Equal(HeroLocationType.PrimaryHeroStructure, Where(Joel));
    }

    /// <summary>A friend could revive theirs each time, and let it be taken again.</summary>
    [Fact]
    public async Task Only_the_first_executions_of_a_day_are_paid()
    {
        await CaptureAsync();
        // Kept so that the loop can put the same hero back into the prison after each execution.
        Hero hero = Read(Mira, player => player.GetCapturedHeroes().Single());
        Visit(Mira, player =>
        {
            // The challenge runs from second 1 without a practical end, so the time on the clock
            // does not matter.
            var running = new Challenge(MoldManager.Get()!.FindMold<ChallengeMold>("challenge_execute_heroes_event")!)
            {
                UniqueId = 7, StartTime = 1, EndTime = long.MaxValue,
            };
            (player.NetworkChallenges ??= ChallengeBoard.CreateEmpty()).activeChallenges.Add(running);
            player.InitChallenges();
        });
        // All twelve executions have to succeed, as CommandAsync checks each reply. The last two
        // are allowed but bring neither loot nor points.
        for (int i = 0; i < 12; i++)
        {
            await CommandAsync("execute");
            Visit(Mira, player => player.GetHome()!.AddCapturedHero(hero));
        }

        Assert.Equal(10, Read(Mira, player => player.Inventory.Quantity("bundle_crafting_loot_epic")));
        // An execution is worth the hero's level in points, so ten at level 30 make 300.
        Assert.Equal(10 * hero.Level, Read(Mira, player => player.GetChallengeContribution(7)!.Points));
    }

    [Fact]
    public async Task A_prison_may_move_with_its_prisoners()
    {
        await CaptureAsync();
        (int x, int y) = Home(Mira);
        Visit(Mira, player => player.GetHome()!.X = x + 3);
        // The city was moved by writing its coordinate. A command of Mira's, here a scout, comes
        // before the check that Joel's record has followed.
        await SendAsync(Mira, MarchIntent.AttackScout, Home(Joel));
        Assert.Equal((x + 3, y), Read(Joel, player => (player.NetworkCapturedHeroes![0].X, player.NetworkCapturedHeroes[0].Y)));
    }

    /// <summary>The captor leaves the prisoners behind, where their way home begins.</summary>
    [Fact]
    public async Task Captors_who_move_to_another_region_let_their_prisoners_go_where_they_were()
    {
        await CaptureAsync();
        (int, int) prison = Home(Mira);
        await EmigrateAsync(Mira);
        // The way home begins at the old prison, which the hero's march names as its destination,
        // like a march that comes back from there.
        Assert.Equal(prison, Read(Joel, player => (player.GetHeroMarch()!.DestinationX, player.GetHeroMarch()!.DestinationY)));
        Wait(3);
        Assert.Equal(HeroLocationType.PrimaryHeroStructure, Where(Joel));
    }

    /// <summary>Nobody could free them from there, and the captor may be away for long.</summary>
    [Fact]
    public async Task No_hero_is_held_in_a_region_that_has_closed()
    {
        await CaptureAsync();
        // With the captor gone, the hero's freedom must not depend on her next visit.
        Close(Mira);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        Wait(4);
        Assert.Equal(HeroLocationType.PrimaryHeroStructure, Where(Joel));
    }

    [Fact]
    public async Task A_victory_over_the_captor_frees_the_hero()
    {
        await CaptureAsync();
        Visit(Mira, player =>
        {
            // Mira's captors are home again and have to go, or they would defend the prison. Her
            // hero falls from level 60 to 1 for the same reason.
            player.GetHome()!.units.Clear();
            Teach(player, 1);
        });
        // Joel's troops were cleared before the capture, so these 200 are all he has, and all of
        // them march.
        Visit(Joel, player => player.GetHome()!.AddUnits(Unit.Create(Infantry, Joel, 200)));
        await SendAsync(Joel, MarchIntent.AttackPlayerRaid, Home(Mira), units: 200);
        Wait(3);
        Assert.Equal(HeroLocationType.PrimaryHeroStructure, Where(Joel));
        Assert.Empty(Read(Mira, player => player.GetCapturedHeroes()));
    }

    /// <summary>Prisoners of the sample are at home all the while, for all that their owners know.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Nobody_gets_a_second_hero_from_a_prison(bool isExecuted)
    {
        long own = Read(Joel, player => player.GetHero()!.UniqueIdObject.GetUniqueId());
        Visit(Mira, player =>
        {
            Build(player, "hostilecontainment");
            var prisoner = (Hero)MoldManager.Get()!.CloneMold<HeroMold>(Hero.DefaultHeroSubtype)!;
            // The prisoner has a uid of its own but names Joel as its owner, while his real hero
            // is at home. Neither way out of the prison may bring him this one as well.
            prisoner.UniqueIdObject.SetUniqueId(900_100);
            prisoner.OwnerUniqueId = Joel;
            prisoner.SetXpWithoutLevelUp(prisoner.GetLevelXp(Executable));
            player.GetHome()!.AddCapturedHero(prisoner);
            // For the execution the captor has level 60, twice that of the prisoner; for the raid
            // only level 1, so that Joel's 200 men win.
            Teach(player, isExecuted ? 2 * Executable : 1);
        });
        if (isExecuted)
        {
            await CommandAsync("execute");
        }
        else
        {
            Visit(Joel, player => player.GetHome()!.AddUnits(Unit.Create(Infantry, Joel, 200)));
            await SendAsync(Joel, MarchIntent.AttackPlayerRaid, Home(Mira), units: 200);
            Wait(3);
        }

        Assert.Empty(Read(Mira, player => player.GetCapturedHeroes()));
        // Looks into all structures of all of Joel's cities, so a second hero would show up in a
        // hospital as well as at home.
        Assert.Equal([own], Read(Joel, player => player.cities.SelectMany(city => city.structures).SelectMany(one => one.heroes)
            .Select(one => one.UniqueIdObject.GetUniqueId()).ToArray()));
    }

    [Fact]
    public async Task A_hero_who_falls_is_not_taken_where_the_prison_was_torn_down_before_the_attack()
    {
        await SendCaptorsAsync();
        // The prison goes while the captors are under way, so what counts is whether there is one
        // when they win, not when they set out.
        Visit(Mira, player => player.GetHome()!.structures.RemoveAll(one => one.IsPrison()));
        Wait(3);
        Assert.Equal(HeroLocationType.Hospital, Where(Joel));
    }

    [Fact]
    public async Task A_young_hero_is_not_taken()
    {
        await SendCaptorsAsync();
        // One level below the limit, and set only after the captors have left: the level at the
        // time of the fight decides.
        Visit(Joel, player => Teach(player, Hero.HeroCaptureLevel - 1));
        Wait(3);
        Assert.Equal(HeroLocationType.Hospital, Where(Joel));
    }

    /// <summary>
    /// Tells two states apart that look the same to Joel. In both his hero counts as captured, and
    /// an hour changes nothing, but only in one of them does Mira hold it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Whoever_comes_back_has_a_hero_again_whom_nobody_holds(bool isHeld)
    {
        if (isHeld)
            await CaptureAsync();
        else
            Visit(Joel, LoseTrack);
        Wait(Minute);
        Assert.Equal(HeroLocationType.Captured, Where(Joel));

        // Taking the snapshot is what settles it: a hero whom nobody holds sets out for home, with
        // a single notice to the owner, while one who is held stays where it is.
        Server.Change(store => Server.World.TakeSnapshot(store, Joel));
        Assert.Equal(isHeld ? HeroLocationType.Captured : HeroLocationType.March, Where(Joel));
        Wait(3);
        Assert.Equal(isHeld ? HeroLocationType.Captured : HeroLocationType.PrimaryHeroStructure, Where(Joel));
        Assert.Equal(isHeld ? 0 : 1, Read(Joel, player => player.notifications.Count(one => one["source"] == "hero_released")));
    }

    /// <summary>
    /// The owner believes that the hero is in a prison, as in worlds in which one was torn down before its captors arrived.
    /// </summary>
    private void LoseTrack(Player player)
    {
        // The hero is fetched before it leaves its structure, because the same object goes into
        // the record. Mira's city is not touched, and that is what makes the record wrong.
        Hero hero = player.GetHero()!;
        player.GetHome()!.GetPrimaryHeroStructure()!.RemoveHeroByUid(hero.UniqueIdObject.GetUniqueId());
        CapturedHeroes captivity = CapturedHeroes.Create(100, 100, Mira, "Mira");
        captivity.heroes.Add(hero);
        player.NetworkCapturedHeroes = [captivity];
    }

    private async Task CaptureAsync()
    {
        await SendCaptorsAsync();
        Wait(3);
        // Both sides are checked here, so that a capture that failed shows up at once and not as a
        // puzzling result later in a case.
        Assert.Equal(HeroLocationType.Captured, Where(Joel));
        Assert.Equal(Joel, Read(Mira, player => player.GetCapturedHeroes().Single().OwnerUniqueId));
    }

    /// <summary>
    /// The 150 men and Mira's first 50 make the 200 she sends, while Joel has no troops left to
    /// defend his hero. The march is still under way when this returns.
    /// </summary>
    private async Task SendCaptorsAsync()
    {
        Visit(Mira, player =>
        {
            player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, 150));
            Build(player, "hostilecontainment");
            Teach(player, 2 * Executable);
        });
        Visit(Joel, player =>
        {
            player.GetHome()!.units.Clear();
            Teach(player, Executable);
        });
        await SendAsync(Mira, MarchIntent.AttackPlayerCapture, Home(Joel), units: 200, hero: true);
    }

    /// <summary>
    /// Sets the experience to what the level needs instead of adding to it, so it can lower a hero
    /// as well as raise one.
    /// </summary>
    private static void Teach(Player player, int level) => player.GetHero()!.SetXpWithoutLevelUp(player.GetHero()!.GetLevelXp(level));

    private async Task CommandAsync(string verb, string more = "")
    {
        JsonData reply = await SendAboutHeroAsync(verb, more);
        // The whole reply is handed over as the message, so that a refusal shows its reason.
        Assert.True((string)reply["type"] == "success", reply.ToJson());
    }

    private Task<JsonData> SendAboutHeroAsync(string verb, string more)
    {
        // Single throws unless Mira holds exactly one hero, so this can only be used between a
        // capture and the end of it.
        long hero = Read(Mira, player => player.GetCapturedHeroes().Single().UniqueIdObject.GetUniqueId());
        return CallAsync(Mira, $"/hero/{verb}?hero_uid={hero}{more}");
    }

    /// <summary>
    /// Reckons the power from the player's state at the moment of the call, so that a hero who was
    /// left out while held would show as a difference.
    /// </summary>
    private long Power(long uid) => Read(uid, CorePlayerController.CalculatePowerFromPlayer);

    private HeroLocationType Where(long uid) => Read(uid, player => player.GetHeroLocation());
}
