/*
 * Lays out the tree of each of six categories and checks the result by its numbers alone, without
 * a window. Every research must have one place, places in a row may not overlap, and the lines
 * between two rows must keep apart.
 */
namespace Solvane.Game.Tests.CityPanels;

/// <summary>The trees of the game's own researches.</summary>
public sealed class ResearchTreeTests
{
    [Theory]
    [InlineData("category1")]
    [InlineData("category2")]
    [InlineData("category3")]
    [InlineData("category4")]
    [InlineData("category5")]
    [InlineData("category6")]
    public void Every_research_has_room_and_no_two_lines_meet(string category)
    {
        using var session = new TestSession(NewCity.Read("molds"));
        List<ResearchMold> researches = MoldManager.Get()!.GetMolds<ResearchMold>()!.FindAll(one => one.category?.subtype == category);

        var tree = new ResearchTree(researches);

        // Comparing sorted names finds a research that is missing as well as one that is placed
        // twice.
        Assert.Equal(researches.Select(one => one.subtype).Order(), tree.Places.Select(place => place.Subtype).Order());
        // Wider ones would not fit the window.
        Assert.InRange(tree.Columns, 1, 12);
        Assert.All(tree.Places.GroupBy(place => place.Row), row =>
            Assert.All(Neighbours(row.Select(place => place.Column).Order()), pair => Assert.True(pair.Second - pair.First >= 1)));
        Assert.All(tree.Places.Where(place => place.Former != null).GroupBy(place => place.Row), row =>
        {
            // Between two rows, each research's lines keep to the columns from its first follower to its last.
            var spans = row.GroupBy(place => place.Former!).Select(next => (Low: next.Min(one => one.Column), High: next.Max(one => one.Column), next.Key)).ToList();
            Assert.All(spans, span => Assert.InRange(span.Key.Column, span.Low, span.High));
            // Spans of 1 to 3 and 4 to 6 pass; 1 to 3 and 3 to 5 fail, as both would use column 3.
            // Sorted by their low ends, neighbours are enough to compare.
            Assert.All(Neighbours(spans.OrderBy(span => span.Low)), pair => Assert.True(pair.First.High < pair.Second.Low));
        });
    }

    /// <summary>
    /// Pairs each item with the next: 1, 2, 4 gives (1, 2) and (2, 4). A single item gives no pair,
    /// so a row with one place passes.
    /// </summary>
    private static IEnumerable<(T First, T Second)> Neighbours<T>(IEnumerable<T> items) => items.Zip(items.Skip(1));
}
