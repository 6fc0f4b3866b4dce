/*
 * Checks RayTree against a plain search: one tree holds 400 random triangles, while 400 trees of
 * one triangle each are asked in turn. Both must name the same nearest triangle for 500 rays.
 */
using System.Numerics;

namespace Solvane.Pictures.Tests;

public class RayTreeTests
{
    [Fact]
    public void Finds_the_triangle_that_a_search_of_all_finds()
    {
        var chance = new Random(7);
        Vector3 Place(float size) =>
            new((chance.NextSingle() - 0.5f) * size, (chance.NextSingle() - 0.5f) * size, (chance.NextSingle() - 0.5f) * size);
        Triangle[] triangles = [.. Enumerable.Range(0, 400).Select(_ => Place(10)).Select(middle => new Triangle(
            new Corner(middle + Place(2), default, default), new Corner(middle + Place(2), default, default),
            new Corner(middle + Place(2), default, default), null!))];
        var tree = new RayTree(triangles);
        // A tree of one triangle has nothing to choose from.
        RayTree[] single = [.. triangles.Select(triangle => new RayTree([triangle]))];

        var found = 0;
        for (var i = 0; i < 500; i++)
        {
            var (from, way) = (Place(20), Vector3.Normalize(Place(2)));
            // Tuples compare by distance first, so Min picks the nearest hit; a miss counts as
            // (100, -1), the search limit, and wins only when nothing nearer was hit.
            var nearest = single.Select((alone, at) => alone.Find(from, way, 100, false, out var hit) ? (hit.Distance, at) : (100, -1))
                .Min();
            var any = tree.Find(from, way, 100, false, out var first);

            Assert.Equal(nearest.Item2, any ? first.Triangle : -1);
            Assert.Equal(any, tree.Find(from, way, 100, true, out _));
            found += any ? 1 : 0;
        }
        // Some rays must hit and some must miss, or the comparison would prove little.
        Assert.InRange(found, 50, 499);
    }
}
