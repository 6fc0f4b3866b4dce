/*
 * Checks that counter changes and structure events complete the right objective levels. The
 * constructor fakes the objective cache, which tells the listener the objectives to look at: two
 * for structures and "win" for counters. Each test then loads a player through Start, causes one
 * change, and reads the completed levels through Completed as text such as "win 1, win 2".
 */
namespace Solvane.GameModel.Tests;

public sealed class ObjectiveEventListenerTests : IDisposable
{
    /// <summary>
    /// The "win" levels ask for 5, 10 and 15 wins; the empty entry at index 0 keeps level numbers
    /// equal to indexes.
    /// </summary>
    private const string Molds = """
        {
          "counter": { "_subtypes": { "wins": {} } }, "requirement": {}, "objective_level": {}, "trial": {}, "city": { "_subtypes": { "home": {} } },
          "structure_level": {}, "structure": { "_subtypes": { "barracks": { "levels": [{}, {}] } } },
          "objective": { "_subtypes": {
            "win": { "levels": [{}, { "requirements": [{ "subtype": "counter", "target_subtype": "wins", "quantity": 5 }] },
              { "requirements": [{ "subtype": "counter", "target_subtype": "wins", "quantity": 10 }] }, { "requirements": [{ "subtype": "counter", "target_subtype": "wins", "quantity": 15 }] }] },
            "first_barracks": { "levels": [{}, { "requirements": [{ "subtype": "structure", "target_subtype": "barracks", "quantity": 1, "level": 1 }] }] },
            "two_barracks": { "levels": [{}, { "requirements": [{ "subtype": "structure", "target_subtype": "barracks", "quantity": 2, "level": 1 }] }] } } }
        }
        """;

    private readonly TestSession game = new(Molds);

    public ObjectiveEventListenerTests()
    {
        IReadOnlyList<PriorityObjective> objectives = [new("first_barracks", 1), new("two_barracks", 1)];
        game.ObjectiveCache = FakeService.Of<IObjectiveCache>(
            (nameof(IObjectiveCache.IsInitialised), true),
            (nameof(IObjectiveCache.GetObjectiveCategory), objectives),
            (nameof(IObjectiveCache.GetCounterObjectives), new List<string> { "win" }));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Only limits crossed by this change count, and only above the level already reached. From 4
    /// to 12 wins crosses 5 and 10, so both levels complete, or just level 2 if level 1 was done.
    /// From 12 to 13 crosses nothing, although 5 and 10 lie below.
    /// </summary>
    [Theory]
    [InlineData(0, 4, 8, "win 1, win 2")]
    [InlineData(0, 12, 1, "")]
    [InlineData(1, 4, 8, "win 2")]
    [InlineData(2, 4, 20, "win 3")]
    public void A_counter_may_complete_several_levels_at_once(int level, int before, int added, string completed)
    {
        Start(
            $$"""{ "counters": [{ "subtype": "wins", "quantity": {{before}} }], "devices": [{}], "objectives": [{{(level == 0 ? "" : $$"""{ "subtype": "win", "level": {{level}} }""")}}] }""");
        game.Player.AdjustCounter("wins", added);
        Assert.Equal(completed, Completed());
    }

    /// <summary>
    /// The count, new structure included, must equal the quantity asked for: the second barracks
    /// completes two_barracks but not first_barracks again, and a third completes neither.
    /// </summary>
    [Theory]
    [InlineData(1, "first_barracks 1")]
    [InlineData(2, "two_barracks 1")]
    [InlineData(3, "")]
    public void A_new_structure_completes_what_asks_for_as_many(int barracks, string completed)
    {
        Start(
            $$"""{ "cities": [{ "subtype": "home", "uid": 1, "structures": [{{string.Join(",", Enumerable.Range(1, barracks).Select(uid => $$"""{ "subtype": "barracks", "uid": {{uid}}, "level": 1 }"""))}}] }] }""");
        // The structure is already in the city when its event is raised, so it counts itself.
        Structure built = game.Player.GetHome()!.structures[^1];
        game.Events.InvokeStructureEvent(new StructureEventArgs(built, StructureEventType.StructureConstructionCompleted));
        Assert.Equal(completed, Completed());
    }

    private void Start(string player)
    {
        game.Player = (Player)game.Read<PlayerMold>(player);
        game.Player.EarlyInit();
        game.Player.Controller = new CorePlayerController();
        // Drops what loading the player raised, so that Completed sees only the effects of the
        // change under test.
        _ = game.Raised;
    }

    private string Completed()
    {
        // The frame runs first, so completions raised during it are read as well.
        game.Frame();
        return string.Join(", ", game.Raised.Select(one => one.Arguments[0]).OfType<ObjectiveEventArgs>()
            .Select(one => $"{one.Objective!.subtype} {one.objectiveLevelCompleted}"));
    }
}
