namespace Solvane.Game.WorldMap;

/// <summary>
/// Keeps the plates of the world map readable: they are as large beside the HUD at every zoom, and where they would cover each other, the
/// less important one moves aside, or waits until the player looks closer.
/// </summary>
public sealed class NamePlates : Component
{
    /// <summary>What the camera shows when plates are as large as they were made.</summary>
    private const float UsualView = 260;
    private const float Largest = 1.6f;

    /// <summary>Above, a plate covers a part of its place.</summary>
    private static readonly Leeway leeway = new(Aside: 0.8f, Up: 0.6f, Down: 0.8f);

    [Wired] private WorldSelectionController selection = null!;

    private readonly List<(NamePlate Plate, int Rank)> order = [];
    private readonly FreeRoom room = new();
    private Camera view = null!;
    private int arranged;

    protected override void HandleCreated() => view = Object.Get<Camera>()!;

    protected override void HandleFrame()
    {
        float scale = Math.Min(view.Size / UsualView, Largest) * (CoreCanvasScene.Current?.GetCanvas().ShareOfHeight ?? 1);
        int state = GetState(scale);
        if (state == arranged)
            return;
        arranged = state;
        Arrange(scale, selection.selection.GetSelection());
    }

    /// <summary>Changes with all that decides where plates lie.</summary>
    private int GetState(float scale)
    {
        var state = default(HashCode);
        state.Add(scale);
        state.Add(selection.selection.GetSelection());
        for (int i = 0; i < NamePlate.Shown.Count; i++)
        {
            state.Add(NamePlate.Shown[i].Tile);
            state.Add(NamePlate.Shown[i].Width);
        }

        return state.ToHashCode();
    }

    private void Arrange(float scale, RealmVector? chosen)
    {
        order.Clear();
        room.Clear();
        foreach (NamePlate plate in NamePlate.Shown)
            order.Add((plate, plate.Rank(chosen)));
        // The same ones give way at each visit.
        order.Sort(static (one, other) =>
            (other.Rank, one.Plate.Tile.x, one.Plate.Tile.y).CompareTo((one.Rank, other.Plate.Tile.x, other.Plate.Tile.y)));
        foreach ((NamePlate plate, int rank) in order)
            plate.Lay(room.Claim(plate.AreaAt(scale), leeway), scale, rank);
    }
}
