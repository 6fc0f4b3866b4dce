/*
 * Lays out the game's own research and skill trees and checks that the result can be drawn: every
 * item is placed, places in a row do not overlap, and lines between rows do not cross. LayOut runs
 * the layout of either kind and returns it with the subtypes that should appear in it.
 */
namespace Solvane.Game.Tests.Widgets;

/// <summary>The trees of the game's own researches and skills.</summary>
public sealed class TreeLayoutTests
{
    public static TheoryData<string> Trees => [.. Enumerable.Range(1, 6).Select(one => $"research {one}"), "skill 1", "skill 2"];

    [Theory]
    [MemberData(nameof(Trees))]
    public void Everything_has_room_and_no_two_lines_meet(string name)
    {
        using var session = new TestSession(NewCity.Read("molds"));
        // Only the last character is used: "research 6" gives "category6". A tenth category would
        // need another way.
        string category = "category" + name[^1];
        (TreeLayout tree, List<string> items) = name[0] == 'r'
            ? LayOut(MoldManager.Get()!.GetMolds<ResearchMold>()!.FindAll(one => one.category?.subtype == category), ResearchUtils.LayOut)
            : LayOut(MoldManager.Get()!.GetMolds<HeroSkillMold>()!.FindAll(one => one.category?.subtype == category), HeroSkills.LayOut);

        // Comparing sorted lists finds missing items as well as doubled ones.
        Assert.Equal(items.Order(), tree.Places.Select(place => place.Subtype).Order());
        // Wider ones would not fit the window.
        Assert.InRange(tree.Columns, 1, 12);
        Assert.All(tree.Places.GroupBy(place => place.Row), row =>
            Assert.All(Neighbours(row.Select(place => place.Column).Order()), pair => Assert.True(pair.Second - pair.First >= 1)));
        Assert.All(tree.Places.Where(place => place.Former != null).GroupBy(place => place.Row), row =>
        {
            // Between two rows, the lines of each one keep to the columns from its first follower to its last.
            var spans = row.GroupBy(place => place.Former!)
                .Select(next => (Low: next.Min(one => one.Column), High: next.Max(one => one.Column), next.Key)).ToList();
            Assert.All(spans, span => Assert.InRange(span.Key.Column, span.Low, span.High));
            // Spans of 1 to 3 and 4 to 5 pass; 1 to 3 and 3 to 5 would touch.
            Assert.All(Neighbours(spans.OrderBy(span => span.Low)), pair => Assert.True(pair.First.High < pair.Second.Low));
        });
    }

    private static (TreeLayout Tree, List<string> Items) LayOut<TMold>(List<TMold> molds, Func<IReadOnlyList<TMold>, TreeLayout> layOut)
        where TMold : JsonGameMold => (layOut(molds), molds.ConvertAll(one => one.subtype));

    /// <summary>
    /// 1, 2, 4 gives (1, 2) and (2, 4); fewer than two items give no pair.
    /// </summary>
    private static IEnumerable<(T First, T Second)> Neighbours<T>(IEnumerable<T> items) => items.Zip(items.Skip(1));
}
