/*
 * Checks how the map shows another player's march: the ship's place, the owner's sign, the engine
 * sound and the battle at the end. Read builds player 7 with march 1 from JSON, going from (102,
 * 120) to (108, 124) in 1000 seconds. Send spawns it, steps the game once and returns the map's
 * march, and the tests then change, update or remove it by those two ids. Each case has its own
 * game, so the fixed ids do not clash between cases.
 */
namespace Solvane.Game.Tests.WorldMap;

public sealed class MarchTests : IDisposable
{
    private const int X = 100;
    private const int Y = 120;

    private readonly TestGame game = NewCity.Open();

    public MarchTests() => OpenMap.Visit(game, X, Y);

    private static WorldMapController Map => WorldMapController.Get()!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The share is counted from the start tile to the destination. Marching at 25 percent gives
    /// 0.25, and returning at 25 percent gives 1 - 0.25 = 0.75. Interacting gives 1 whatever the
    /// percentage, and the way is drawn only while the troops are moving.
    /// </summary>
    [Theory]
    [InlineData(MarchStage.Marching, 25, true, 0.25f)]
    [InlineData(MarchStage.Marching, 100, false, 1)]
    [InlineData(MarchStage.Interacting, 25, false, 1)]
    [InlineData(MarchStage.Returning, 25, true, 0.75f)]
    public void Troops_are_where_their_march_is(MarchStage stage, int percent, bool showsWay, float share)
    {
        WorldMapMarch march = Send(MarchIntent.Gather, stage, percent);

        Vector3 ship = march.GetDropShip()!.Transform.Position;
        // The ship's own height is used for both ends, so only the distance across the map is
        // measured, with up to 8 units allowed.
        Vector3 expected = Vector3.Lerp(Map.GetPosition(X + 2, Y, ship.Y), Map.GetPosition(X + 8, Y + 4, ship.Y), share);
        Assert.InRange(Vector3.Distance(expected, ship), 0, 8);
        Assert.Equal(showsWay, march.GetWorldObject().Object.Get<MeshRenderer>()!.Enabled);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(1, "icon_alliance")]
    [InlineData(2, "icon_nap")]
    [InlineData(3, null)]
    public void Friends_and_partners_are_known_by_a_sign(int alliance, string? sign)
    {
        // The player belongs to alliance 1 and has a pact with 2, while 3 is neither. For a
        // stranger the sprite must be missing, which the null-conditional access turns into the
        // expected null.
        game.Player.allianceUID.SetUniqueId(1);
        game.Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 1 }""");
        game.Player.NetworkAlliance.AddNapAlliance(2, "Salt Road", "SRD", 1, 0, 0);

        Send(MarchIntent.Gather, MarchStage.Marching, 50, alliance);

        Assert.Equal(sign, game.Find("ownerIcon").Get<SpriteRenderer>()!.Sprite?.Name);
        Assert.False(game.IsShown("ownerOutline"));
    }

    [Fact]
    public void Troops_are_heard_when_they_set_out_and_when_they_turn_home()
    {
        const string engines = "amb_dropship_1_powerup";
        // A march first seen halfway has set out long ago and must stay silent.
        Send(MarchIntent.Gather, MarchStage.Marching, 50);
        Assert.DoesNotContain(engines, game.Sounds);
        // The next Send uses the same player and march ids, so the old march has to go first for
        // the new one to count as setting out.
        Map.MarchController.ClearMarches();

        March march = Send(MarchIntent.Gather, MarchStage.Marching, 0).March;
        Assert.Contains(engines, game.Sounds);
        march.SetInteracting(game.Session.Now, game.Session.Now + 3);
        game.Step();
        // Shows that the sound of setting out is gone, so that the check after Return can only be
        // met by a new one.
        Assert.DoesNotContain(engines, game.Sounds);
        march.Return();
        game.Step();
        Assert.Contains(engines, game.Sounds);
    }

    [Theory]
    [InlineData(MarchIntent.AttackMarch, MarchStage.Marching, true)]
    [InlineData(MarchIntent.AttackMarch, MarchStage.Returning, false)]
    [InlineData(MarchIntent.Gather, MarchStage.Marching, false)]
    public void A_march_that_ends_in_a_fight_leaves_explosions_for_a_while(MarchIntent intent, MarchStage stage, bool fights)
    {
        // The ship is kept before the march is removed, because its destruction is checked at the
        // end.
        MarchDropship ship = Send(intent, stage, 50).GetDropShip()!;

        Map.MarchController.RemoveMarch(7, 1);

        // Without a battle the pattern is false, which is what the two peaceful cases expect. With
        // one, it must stand at the destination (108, 124) at height 70.
        Assert.Equal(fights,
            Scenes.Active.Find<MarchBattle>() is { } battle && battle.Transform.Position == Map.GetPosition(X + 8, Y + 4, 70));
        game.Run(0.1f);
        Assert.Equal(fights, Scenes.Active.Find<CombatExplosion>() != null);
        game.Run(4);
        Assert.Null(Scenes.Active.Find<MarchBattle>());
        Assert.True(ship.IsDestroyed);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_fight_is_over_for_whoever_leaves_the_map_meanwhile()
    {
        Send(MarchIntent.AttackMarch, MarchStage.Marching, 50);
        Map.MarchController.RemoveMarch(7, 1);
        game.Step();
        Assert.NotNull(Scenes.Active.Find<MarchBattle>());

        // The map goes off and on again with no time between, so the battle must not depend on an
        // undisturbed run to be cleared away.
        Map.Object.SetActive(false);
        Map.Object.SetActive(true);
        game.Run(4);
        Assert.Null(Scenes.Active.Find<MarchBattle>());
        Assert.Empty(game.Errors);
    }

    /// <param name="stage">What is heard next of a march that has done half of its way, which takes 1000 seconds.</param>
    /// <param name="seconds">Since when it does that; below 0 for the time after its arrival.</param>
    /// <param name="fights">Whether there was a battle.</param>
    [Theory]
    [InlineData(MarchStage.Marching, 700, false)]
    [InlineData(MarchStage.Returning, 500, false)]
    [InlineData(MarchStage.Returning, -500, false)]
    [InlineData(MarchStage.Interacting, -10, true)]
    public void An_attack_that_is_sped_up_or_called_back_has_not_fought(MarchStage stage, int seconds, bool fights)
    {
        March march = Send(MarchIntent.AttackMarch, MarchStage.Marching, 50).March;

        // The seconds become a percentage for Read: 700 gives 70, a march from now - 700 to now +
        // 300, which arrives 200 seconds earlier than the one sent. -500 gives -50, a return that
        // starts 500 seconds from now, just when the outward march would have arrived.
        march.Update(Read(MarchIntent.AttackMarch, stage, seconds / 10).marches[0]);

        Assert.Equal((stage, fights), (march.Stage, Scenes.Active.Find<MarchBattle>() != null));
    }

    [Fact]
    public void A_fight_is_seen_once_from_the_arrival_on()
    {
        March march = Send(MarchIntent.AttackNpc, MarchStage.Marching, 100).March;

        march.SetInteracting(game.Session.Now, game.Session.Now + 3);
        march.FireEvent(MarchEventType.MarchArrival, silent: false);
        Assert.Single(Map.Passing.Children);

        // Interacting and removal could each start a battle too, so the count must still be one
        // after both.
        march.Interact();
        Map.MarchController.RemoveMarch(7, 1);
        Assert.Single(Map.Passing.Children);
    }

    /// <summary>Another player's march, as the map gets to know it.</summary>
    private WorldMapMarch Send(MarchIntent intent, MarchStage stage, int percent, int alliance = 0)
    {
        Player player = Read(intent, stage, percent, alliance);
        Map.MarchController.SpawnMarch(player, player.marches[0]);
        // One step lets the map act on the spawned march before a test looks at its ship, signs or
        // sounds.
        game.Step();
        return (WorldMapMarch)Map.MarchController.GetMarch(7, 1)!;
    }

    /// <summary>
    /// Only builds data and puts nothing on the map, so it also serves as a later message about the
    /// same march. At 25 percent the stage runs from now - 250 to now + 750; the two ends are
    /// always 1000 seconds apart.
    /// </summary>
    private Player Read(MarchIntent intent, MarchStage stage, int percent, int alliance = 0)
    {
        long now = TimerManager.GetServerTimeSeconds();
        return (Player)game.Session.Read<PlayerMold>($$"""
            { "uid": 7, "name": "Mira", "realm": 1, "alliance": {{alliance}}, "marches": [{ "id": 1, "intent": {{(int)intent}}, "stage": {{(int)stage}},
              "start_x": {{X + 2}}, "start_y": {{Y}}, "destination_x": {{X + 8}}, "destination_y": {{Y + 4}},
              "stage_start_ts": {{now - (percent * 10)}}, "stage_complete_ts": {{now + ((100 - percent) * 10)}} }] }
            """);
    }
}
