/*
 * Answers ray queries against a fixed set of triangles without testing each one. The constructor
 * sorts triangle indices into a tree through Split and BestSplit, then copies the geometry in that
 * order. Find walks the flat node list with a small stack, skips boxes that Enters rejects and
 * tests the triangles of leaves with Meets. Nodes refer to positions in the sorted arrays, so
 * order, corners, sides and others must stay aligned.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>Where a ray met a surface.</summary>
public struct Hit
{
    /// <summary>
    /// Measured in lengths of the ray's direction, so it is a true distance only when that
    /// direction has length 1.
    /// </summary>
    public float Distance;
    /// <summary>
    /// Index into the list given to the constructor, or -1 when nothing was met.
    /// </summary>
    public int Triangle;
    /// <summary>
    /// Weights of the triangle's corners B and C at the hit; A has the remaining 1 - U - V.
    /// </summary>
    public float U, V;
}

/// <summary>Finds the first triangle that a ray meets: a tree of boxes, each split where it separates its triangles best.</summary>
public sealed class RayTree
{
    private const int Bins = 12;
    private readonly List<Node> nodes = [];
    /// <summary>
    /// Maps a position in the tree to a triangle's index in the source list. BestSplit rearranges
    /// it so that each node covers one unbroken range.
    /// </summary>
    private readonly int[] order;
    private readonly Vector3[] corners, sides, others;

    private struct Node
    {
        public Vector3 Low, High;
        /// <summary>First triangle, or the second child: the first one follows its parent.</summary>
        public int Start;
        /// <summary>
        /// Zero marks an inner node; a leaf has at least one triangle.
        /// </summary>
        public int Count;
    }

    public RayTree(IReadOnlyList<Triangle> triangles)
    {
        order = [.. Enumerable.Range(0, triangles.Count)];
        var boxes = triangles.Select(triangle => (
            Low: Vector3.Min(triangle.A.Place, Vector3.Min(triangle.B.Place, triangle.C.Place)),
            High: Vector3.Max(triangle.A.Place, Vector3.Max(triangle.B.Place, triangle.C.Place)))).ToArray();
        if (triangles.Count > 0)
            Split(boxes, 0, triangles.Count);
        // Has to follow Split, which settles the order. The geometry is copied, so later changes
        // to the list do not reach the tree.
        corners = [.. order.Select(i => triangles[i].A.Place)];
        sides = [.. order.Select(i => triangles[i].B.Place - triangles[i].A.Place)];
        others = [.. order.Select(i => triangles[i].C.Place - triangles[i].A.Place)];
    }

    /// <summary>The nearest hit within <paramref name="reach"/>, or with <paramref name="any"/> just whether there is one.</summary>
    public bool Find(Vector3 from, Vector3 way, float reach, bool any, out Hit hit)
    {
        // The distance starts at the reach and shrinks with each hit, so one limit serves both
        // purposes. After a miss it still holds the reach.
        hit = new Hit { Distance = reach, Triangle = -1 };
        if (nodes.Count == 0)
            return false;
        // A zero component becomes an infinity, which leaves that axis unlimited when the ray
        // starts between the box's two planes.
        var inverse = new Vector3(1 / way.X, 1 / way.Y, 1 / way.Z);
        // Holds the second children still to be visited, at most one for each level of the tree
        // above the current node.
        Span<int> open = stackalloc int[64];
        var tree = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(nodes);
        var (count, at) = (0, 0);
        while (true)
        {
            ref readonly var node = ref tree[at];
            // Passing the best distance so far skips boxes that begin behind a hit already found.
            if (Enters(node, from, inverse, hit.Distance))
            {
                if (node.Count == 0)
                {
                    open[count++] = node.Start;
                    // Split writes the first child directly after its parent, so only the second
                    // needs a stored index.
                    at++;
                    continue;
                }
                // With any set, the first hit ends the search, and the hit handed back need not be
                // the nearest.
                for (var i = node.Start; i < node.Start + node.Count; i++)
                    if (Meets(i, from, way, ref hit) && any)
                        return true;
            }
            if (count == 0)
                break;
            at = open[--count];
        }
        return hit.Triangle >= 0;
    }

    private static bool Enters(in Node node, Vector3 from, Vector3 inverse, float reach)
    {
        // A negative direction swaps the two planes, hence the sorting. Starting at 0 drops boxes
        // behind the ray: for a box from x 2 to 3 and a ray from 0 towards -x, far is -2, which is
        // less than 0.
        var (low, high) = ((node.Low - from) * inverse, (node.High - from) * inverse);
        var (near, far) = (Vector3.Min(low, high), Vector3.Max(low, high));
        var enter = Math.Max(Math.Max(near.X, near.Y), Math.Max(near.Z, 0));
        return enter <= Math.Min(Math.Min(far.X, far.Y), Math.Min(far.Z, reach));
    }

    private bool Meets(int i, Vector3 from, Vector3 way, ref Hit hit)
    {
        var (side, other) = (sides[i], others[i]);
        var across = Vector3.Cross(way, other);
        var area = Vector3.Dot(side, across);
        // Near zero when the ray runs along the triangle's plane or the triangle has almost no
        // area. Using the absolute value lets both faces be hit.
        if (Math.Abs(area) < 1e-9f)
            return false;
        var (inverse, offset) = (1 / area, from - corners[i]);
        var u = Vector3.Dot(offset, across) * inverse;
        // A little tolerance, or rays slip through between neighbours.
        if (u is < -1e-4f or > 1.0001f)
            return false;
        var turned = Vector3.Cross(offset, side);
        var v = Vector3.Dot(way, turned) * inverse;
        var distance = Vector3.Dot(other, turned) * inverse;
        // The lower limit keeps a ray that starts on a surface from meeting it again at once. Of
        // equal distances, the first one found stays.
        if (v < -1e-4f || u + v > 1.0001f || distance <= 1e-4f || distance >= hit.Distance)
            return false;
        hit = new Hit { Distance = distance, Triangle = order[i], U = u, V = v };
        return true;
    }

    private void Split((Vector3 Low, Vector3 High)[] boxes, int start, int end)
    {
        var (low, high) = Bounds(boxes, start, end);
        var at = nodes.Count;
        // Every node begins as a leaf and stays one if it has three triangles or fewer, or if no
        // cut is found.
        nodes.Add(new Node { Low = low, High = high, Start = start, Count = end - start });
        if (end - start <= 3)
            return;
        var middle = BestSplit(boxes, start, end);
        if (middle <= start || middle >= end)
            return;
        Split(boxes, start, middle);
        // Must come between the two calls: only once the first half is written does nodes.Count
        // give the second child's index. Splitting 8 triangles into 3 and 5 at the root puts the
        // first child at 1 and the second at 2.
        nodes[at] = nodes[at] with { Start = nodes.Count, Count = 0 };
        Split(boxes, middle, end);
    }

    private int BestSplit((Vector3 Low, Vector3 High)[] boxes, int start, int end)
    {
        // Cuts are placed by the centres of the boxes, so the range covers centres and not whole
        // boxes.
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var i = start; i < end; i++)
        {
            var centre = Centre(boxes[order[i]]);
            (low, high) = (Vector3.Min(low, centre), Vector3.Max(high, centre));
        }
        var (bestCost, bestAxis, bestBin) = (float.MaxValue, -1, 0);
        Span<(Vector3 Low, Vector3 High, int Count)> bins = stackalloc (Vector3, Vector3, int)[Bins];
        for (var axis = 0; axis < 3; axis++)
        {
            var width = high[axis] - low[axis];
            // Centres this close together cannot be separated on this axis, and the width is a
            // divisor in Bin.
            if (width < 1e-6f)
                continue;
            bins.Fill((new Vector3(float.MaxValue), new Vector3(float.MinValue), 0));
            for (var i = start; i < end; i++)
            {
                var box = boxes[order[i]];
                ref var bin = ref bins[Bin(Centre(box)[axis], low[axis], width)];
                bin = (Vector3.Min(bin.Low, box.Low), Vector3.Max(bin.High, box.High), bin.Count + 1);
            }
            for (var cut = 1; cut < Bins; cut++)
            {
                var cost = Cost(bins[..cut]) + Cost(bins[cut..]);
                if (cost < bestCost)
                    (bestCost, bestAxis, bestBin) = (cost, axis, cut);
            }
        }
        // All centres nearly coincide; returning start tells Split to keep the leaf.
        if (bestAxis < 0)
            return start;
        var middle = start;
        // Moves triangles below the cut to the front of the range. It uses the same Bin formula as
        // the counting above, so both sides match the groups that were priced.
        for (var i = start; i < end; i++)
            if (Bin(Centre(boxes[order[i]])[bestAxis], low[bestAxis], high[bestAxis] - low[bestAxis]) < bestBin)
                (order[i], order[middle], middle) = (order[middle], order[i], middle + 1);
        return middle;
    }

    private static float Cost(Span<(Vector3 Low, Vector3 High, int Count)> bins)
    {
        var (low, high, count) = (new Vector3(float.MaxValue), new Vector3(float.MinValue), 0);
        foreach (var bin in bins)
            (low, high, count) = (Vector3.Min(low, bin.Low), Vector3.Max(high, bin.High), count + bin.Count);
        var size = high - low;
        // Half the box's surface times its triangles, an estimate of how often rays enter it and
        // what that costs. An empty group has an inverted box, so its size must not be used.
        return count == 0 ? 0 : count * ((size.X * size.Y) + (size.Y * size.Z) + (size.Z * size.X));
    }

    private (Vector3 Low, Vector3 High) Bounds((Vector3 Low, Vector3 High)[] boxes, int start, int end)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var i = start; i < end; i++)
            (low, high) = (Vector3.Min(low, boxes[order[i]].Low), Vector3.Max(high, boxes[order[i]].High));
        return (low, high);
    }

    /// <summary>
    /// The highest centre would land one past the end: with low 0 and width 6, value 3 gives bin 6,
    /// and value 6 gives 12, which is held to 11.
    /// </summary>
    private static int Bin(float value, float low, float width) => Math.Min(Bins - 1, (int)((value - low) / width * Bins));

    private static Vector3 Centre((Vector3 Low, Vector3 High) box) => (box.Low + box.High) / 2;
}
