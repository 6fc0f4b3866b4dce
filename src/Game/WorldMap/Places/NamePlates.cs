namespace Solvane.Game.WorldMap;

/// <summary>
/// Keeps the plates of the world map readable: they are as large on the screen at every zoom, and where they would cover each other, the less
/// important one moves aside, or waits until the player looks closer.
/// </summary>
public sealed class NamePlates : Component
{
    /// <summary>What the camera shows when plates are as large as they were made.</summary>
    private const float UsualView = 260;
    private const float Largest = 1.6f;

    // How far a plate may move, in shares of its size.
    private const float MostAside = 0.8f;
    private const float MostAway = 0.8f;
    private const float Gap = 2;

    [Wired] private WorldSelectionController selection = null!;

    private readonly List<(NamePlate Plate, int Rank)> order = [];
    private readonly List<Rect> taken = [];
    private Camera view = null!;
    private int arranged;

    protected override void HandleCreated() => view = Object.Get<Camera>()!;

    protected override void HandleFrame()
    {
        int state = GetState();
        if (state == arranged)
            return;
        arranged = state;
        Arrange(Math.Min(view.Size / UsualView, Largest), selection.selection.GetSelection());
    }

    /// <summary>Changes with all that decides where plates lie.</summary>
    private int GetState()
    {
        var state = default(HashCode);
        state.Add(view.Size);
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
        taken.Clear();
        foreach (NamePlate plate in NamePlate.Shown)
            order.Add((plate, plate.Rank(chosen)));
        // The same ones give way at each visit.
        order.Sort(static (one, other) => (other.Rank, one.Plate.Tile.x, one.Plate.Tile.y).CompareTo((one.Rank, other.Plate.Tile.x, other.Plate.Tile.y)));
        foreach ((NamePlate plate, int rank) in order)
        {
            Rect? room = FindRoom(plate.AreaAt(scale));
            plate.Lay(room, scale, rank);
            if (room is { } area)
                taken.Add(area);
        }
    }

    private Rect? FindRoom(Rect wished)
    {
        if (FindTaken(wished) is not { } other)
            return wished;
        (float left, float right) = (other.X - wished.High.X - Gap, other.High.X - wished.X + Gap);
        (float down, float up) = (other.Y - wished.High.Y - Gap, other.High.Y - wished.Y + Gap);
        (float near, float far) = -left < right ? (left, right) : (right, left);
        // Above, it covers a part of its place.
        return TryMove(wished, near, 0) ?? TryMove(wished, 0, down) ?? TryMove(wished, 0, up) ?? TryMove(wished, far, 0);
    }

    private Rect? TryMove(Rect wished, float right, float up)
    {
        if (Math.Abs(right) > wished.Width * MostAside || Math.Abs(up) > wished.Height * MostAway)
            return null;
        Rect moved = wished with { X = wished.X + right, Y = wished.Y + up };
        return FindTaken(moved) == null ? moved : null;
    }

    private Rect? FindTaken(Rect area)
    {
        foreach (Rect other in taken)
        {
            if (other.Overlaps(area))
                return other;
        }

        return null;
    }
}
