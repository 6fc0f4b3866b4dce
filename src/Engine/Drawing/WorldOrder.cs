using System.Runtime.InteropServices;

namespace Solvane.Engine;

/// <summary>Everything that cameras can see in the world, and the order in which one camera draws it.</summary>
internal sealed class WorldOrder
{
    // Sorting by a comparer object would make garbage in every frame.
    private static readonly Comparison<SortedDrawing> farFirst = SortedDrawing.Compare;
    private static readonly List<IWorldDrawing> all = [];

    // As they were found in this frame and the last one: as long as nothing else is found, the order stays.
    private List<SortedDrawing> found = [];
    private List<SortedDrawing> foundBefore = [];

    /// <summary>Farthest first.</summary>
    public List<SortedDrawing> Seen { get; } = [];

    public static void Add(IWorldDrawing drawing) => all.Add(drawing);

    public static void Remove(IWorldDrawing drawing) => all.Remove(drawing);

    public static void Reset() => all.Clear();

    /// <param name="camera">Whose layers and place count.</param>
    /// <param name="onlyTouchable">Takes only canvases that take touches.</param>
    public void Look(Camera camera, bool onlyTouchable = false)
    {
        (found, foundBefore) = (foundBefore, found);
        found.Clear();
        var (place, forward) = (camera.Transform.Position, camera.Forward);
        for (var i = 0; i < all.Count; i++)
        {
            var drawing = all[i];
            if (onlyTouchable && drawing is not Canvas { TakesTouches: true })
                continue;
            if ((camera.Mask & (1 << drawing.Component.Object.Layer)) == 0)
                continue;
            if (!camera.ShowsCanvases && drawing is Canvas)
                continue;
            var distance = Vector3.Dot(drawing.Component.Transform.Position - place, forward);
            if (distance >= 0)
                found.Add(SortedDrawing.Of(drawing, distance, i));
        }
        if (CollectionsMarshal.AsSpan(found).SequenceEqual(CollectionsMarshal.AsSpan(foundBefore)))
            return;
        Seen.Clear();
        Seen.AddRange(found);
        Seen.Sort(farFirst);
    }
}
