/*
 * Checks how scenes follow one another, what survives a change, and how focus, sleep, time zone
 * and quitting reach the program. Scenes are defined as a name with a building action; Load and
 * LoadAsync only ask for a change, which the next host.Step carries out. Actors write what they
 * are told into the diary, and the host's platform plays the part of window and clock.
 */
namespace Solvane.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    private readonly HeadlessHost host = Actor.Stage();

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_old_scene_ends_whole_before_the_new_one_is_built()
    {
        Scenes.Define("city", () => Actor.Build("city(hud)"));
        Scenes.Define("map", () =>
        {
            Actor.Enter("map");
            Actor.Enter("camera");
        });
        Scenes.Loaded += scene => Actor.Diary.Add($"loaded {scene.Name}");
        Scenes.Load("city");
        host.Step();
        Assert.Equal("city created, hud created, city enabled, hud enabled, loaded city, city started, hud started", Actor.Read());

        // Makes a new object while the old scene is ending. It has to go as well before the map is
        // built, or it would end up in the new scene.
        Actor.Script["hud destroyed"] = _ => Actor.Enter("last words");
        Scenes.Load("city");
        // The later request replaces the one before, so city is not built a second time.
        var change = Scenes.LoadAsync("map");
        Assert.False(change.IsDone);
        host.Step();

        Assert.True(change.IsDone);
        Assert.Equal(
            "city disabled, hud disabled, city destroyed, hud destroyed, last words created, last words enabled, "
            + "last words disabled, last words destroyed, "
            + "map created, camera created, map enabled, camera enabled, loaded map, map started, camera started",
            Actor.Read());
        Assert.Equal(["map", "camera"], Scenes.Active.Roots.Select(r => r.Name));
    }

    [Fact]
    public void Kept_objects_outlive_their_scene_and_an_unknown_scene_changes_nothing()
    {
        Scenes.Define("next", () => { });
        var kept = Actor.Build("kept(child)");
        Actor.Enter("other");
        // Asked of the child, this keeps the whole tree, as the root must outlive the scene too.
        kept.Transform.Children[0].Object.KeepAcrossScenes();
        host.Step();
        Actor.Read();

        // There is nothing to wait for, so the change is done at once and leaves an error in the
        // log.
        Assert.True(Scenes.LoadAsync("nowhere").IsDone);
        host.Step();
        Assert.Equal("", Actor.Read());
        Assert.Single(host.Errors);

        Scenes.Load("next");
        host.Step();
        Assert.Equal("other disabled, other destroyed", Actor.Read());
        Assert.False(kept.IsGone());
        Assert.Empty(Scenes.Active.Roots);
    }

    [Fact]
    public void Focus_sleep_and_quit_are_told_to_active_objects()
    {
        Actor.Enter("a");
        Actor.Enter("hidden").Object.SetActive(false);
        host.Step();
        Actor.Read();

        host.Platform.Display.Focused = false;
        host.Step();
        Assert.Equal("a unfocused", Actor.Read());

        var before = (Clock.Time, Clock.RealTime);
        Actor.Script["a asleep"] = _ => Assert.Equal(before, (Clock.Time, Clock.RealTime));
        Actor.Script["a awake"] = _ => Assert.Equal(before.RealTime + 60, Clock.RealTime, 3);
        host.Pause(60);
        Assert.Equal("a asleep, a awake", Actor.Read());
        // Real time takes in the whole 60 s, but game time goes on by just 0.25 s, so the game
        // doesn't leap ahead after a sleep.
        Assert.Equal(before.Time + 0.25f, Clock.Time, 3);
        host.Pause(20);
        // A gap of 20 s is too short to count as sleep, and so is a mere shift of the clock below.
        Assert.Equal("", Actor.Read());
        host.Platform.Clock.Shift = TimeSpan.FromHours(2);
        host.Step();
        Assert.Equal("", Actor.Read());

        var mayQuit = false;
        Application.QuitRequested += () => mayQuit;
        host.Platform.Display.CloseRequested = true;
        host.Step();
        // One handler that answers false is enough to refuse the closing.
        Assert.False(Application.IsQuitting);
        host.Platform.Display.CloseRequested = false;
        mayQuit = true;
        Application.Quit();
        host.Step();
        Assert.True(Application.IsQuitting);
        Assert.Equal("a quit", Actor.Read());
        // An exception in a callback goes to the log, so this is what makes the checks within the
        // two scripts count.
        Assert.Empty(host.Errors);
        // Dispose runs once more after the test, so the host has to bear a second call.
        host.Dispose();
        Assert.Equal("a disabled, a destroyed, hidden destroyed", Actor.Read());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_back_from_elsewhere_has_the_time_of_the_place(bool sleeps)
    {
        // Each case leaves one way of coming back: without sleep the window regains its focus,
        // with sleep it had the focus all along.
        host.Platform.Display.Focused = sleeps;
        host.Step();
        // Fills the cache of the time zone, so that the new zone is seen only if the engine clears
        // it.
        _ = TimeZoneInfo.Local;
        string? before = Environment.GetEnvironmentVariable("TZ");
        Environment.SetEnvironmentVariable("TZ", "Asia/Tokyo");
        host.Platform.Display.Focused = true;
        host.Pause(sleeps ? 3600 : 0);
        TimeSpan offset = TimeZoneInfo.Local.BaseUtcOffset;
        // The old zone is put back before the check, as a failing one would otherwise leave the
        // other tests in the wrong zone.
        Environment.SetEnvironmentVariable("TZ", before);
        TimeZoneInfo.ClearCachedData();
        Assert.Equal(TimeSpan.FromHours(9), offset);
    }

    [Fact]
    public void A_computer_that_shuts_down_waits_for_no_answer()
    {
        // This handler would refuse a normal Quit, but QuitUnasked goes on regardless of it.
        Application.QuitRequested += () => false;
        Application.QuitUnasked();
        host.Step();
        Assert.True(Application.IsQuitting);
    }
}
