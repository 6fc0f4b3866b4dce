/*
 * Checks how buffs are added, merged, timed out and applied to a stat by the BuffManager of a
 * player. Time moves through game.Wait, and game.Frame lets the session do its regular work, so
 * the tests can stand exactly on the second at which a buff ends. A buff is over at its end time
 * itself, not one second later.
 */
namespace Solvane.GameModel.Tests;

public class BuffTests
{
    [Fact]
    public void The_same_buff_lasts_longer_and_ends_when_its_time_is_over()
    {
        using var game = new TestSession("""{ "buff": {} }""");
        BuffManager buffs = game.Player.BuffManager;
        var told = new List<(string, BuffEventType)>();
        buffs.BuffEvent.Add((_, change) => told.Add((change.Buff.subtype, change.EventType)));

        // The first two have the same modifier and merge into one of 3,600 + 3,600 = 7,200
        // seconds. The third differs in its modifier, so it runs beside them and ends after 3,600.
        buffs.AddBuff(Speed(0.25), 1);
        buffs.AddBuff(Speed(0.25), 1);
        buffs.AddBuff(Speed(0.1), 1);
        game.Wait(3_600);

        Assert.Equal([(7_200, 0.25)], buffs.GetBuffs().Select(one => (one.Duration, one.Modifier)));
        // Now 7,199 seconds have passed, the last moment at which the merged buff still counts.
        game.Wait(3_599);
        Assert.Single(buffs.GetValidItemBuffs());
        game.Wait(1);
        game.Frame();
        Assert.Empty(buffs.GetBuffs());
        // The second AddBuff reports AddDuration instead of Add, and the merged buff is removed
        // once, so three additions lead to two removals.
        Assert.Equal(
            [BuffEventType.Add, BuffEventType.AddDuration, BuffEventType.Add, BuffEventType.Remove, BuffEventType.Remove],
            told.Select(one => one.Item2));

        static Buff Speed(double modifier) => new("speed") { Modifier = modifier, Duration = 3_600, Source = BuffSourceType.Item };
    }

    [Theory]
    [InlineData(0, 135)]
    [InlineData(100, 125)]
    [InlineData(-1, 125)]
    public void A_stat_takes_the_buffs_that_run_at_the_moment_asked_for(long offset, double value)
    {
        using var game = new TestSession("""{ "buff": {} }""");
        game.Player.BuffManager.AddBuff(new Buff("speed") { Modifier = 0.25, Permanent = true }, 1);
        game.Player.BuffManager.AddBuff(new Buff("speed") { Modifier = 0.1, Duration = 100 }, 1);
        game.Player.BuffManager.AddBuff(new Buff("luck") { Modifier = 9, Permanent = true }, 1);
        var stat = new Stat("stat", "speed") { Value = 100, Modifier = 1 };

        // Modifiers are summed: 100 * (1 + 0.25 + 0.1) = 135. At offset 100 the timed buff has
        // just ended, and at -1 it has not begun, which leaves 125; the permanent one counts at
        // both. "luck" has another subtype and must not add its 9.
        game.Player.BuffManager.ApplyRelativeBuffs(stat, offset);

        Assert.Equal(value, stat.CalculateValue());
    }

    [Fact]
    public void Buffs_that_came_with_the_player_end_too()
    {
        using var game = new TestSession("""{ "buff": {} }""");
        // "old" expires at this very moment and so is already gone after loading. The other two
        // end 1 and 10 seconds from now.
        game.Player = (Player)game.Read<PlayerMold>(
            $$"""
            { "buffs": [{ "subtype": "old", "expire_ts": {{game.Now}} }, { "subtype": "brief", "duration": 50, "expire_ts": {{game.Now + 1}} },
                        { "subtype": "speed", "duration": 50, "expire_ts": {{game.Now + 10}} }] }
            """);

        Assert.Equal(["brief", "speed"], Running());
        game.Wait(1);
        // Init drops buffs that have run out, here without a Frame in between.
        game.Player.BuffManager.Init();
        Assert.Equal(["speed"], Running());
        game.Wait(9);
        game.Frame();

        Assert.Empty(Running());
        // The given expire time decides: it has been reached, so the buff is not taken in,
        // although its duration is 50.
        game.Player.BuffManager.AddBuff(new Buff("late") { Duration = 50, ExpireTime = game.Now }, 1);
        Assert.Empty(Running());

        IEnumerable<string> Running() => game.Player.BuffManager.GetBuffs().Select(one => one.subtype);
    }
}
