namespace Solvane.Game.WorldMap;

/// <summary>The canvas below a place that tells what it is. <see cref="NamePlates"/> decides where it lies and how large it is.</summary>
public sealed class NamePlate : Component
{
    /// <summary>Over all pictures, and over marches with their ways, which would strike the names through.</summary>
    private const float Height = WorldMapController.ObjectHeight + 4;

    private static readonly List<NamePlate> shown = [];

    private Canvas canvas = null!;
    private IWorldMapPoolable? place;
    private Vector3 rest;

    /// <summary>All on places that are shown.</summary>
    public static IReadOnlyList<NamePlate> Shown => shown;

    public RealmVectorStruct Tile => place == null ? default : new RealmVectorStruct(place.GetX(), place.GetY());

    /// <returns>Null where nothing that can be read lies below a place.</returns>
    public static NamePlate? Find(RealmVector tile)
    {
        foreach (NamePlate plate in shown)
        {
            if (plate.canvas.Enabled && plate.Tile == new RealmVectorStruct(tile.x, tile.y))
                return plate;
        }

        return null;
    }

    /// <summary>The player's own lie on top, then the chosen one, then cities.</summary>
    public int Rank(RealmVector? chosen)
    {
        City? city = (place as CityBaseCanvas)?.GetCity();
        return city?.Owner?.IsCurrentPlayer() == true ? 3
            : chosen != null && Tile == new RealmVectorStruct(chosen.x, chosen.y) ? 2
            : city != null || place == null ? 1
            : 0;
    }

    /// <summary>The middle of its lower edge.</summary>
    public Vector3 Foot => Transform.ToWorld(new Vector3(0, canvas.UIRect!.Rect.Y, 0));

    /// <summary>How long one of the canvas's own units is on the map.</summary>
    private float Unit => Transform.Parent!.WorldMatrix.M11;

    /// <summary>What is written on it is as wide as this, in its own units.</summary>
    public float Width => Transform.Children is [UIRect written, ..] ? written.Rect.Width : 0;

    /// <summary>
    /// What it covers of the ground, if it is drawn so many times as large as it was made. Its upper edge always touches the place.
    /// </summary>
    public Rect AreaAt(float scale)
    {
        (Transform parent, float height) = (Transform.Parent!, canvas.UIRect!.Rect.Height);
        float unit = Unit;
        Vector3 middle = parent.Position;
        Vector2 size = new Vector2(Width, height) * unit * scale;
        return new Rect(new Vector2(middle.X + (rest.X * unit) - (size.X / 2), middle.Z + ((rest.Y + (height / 2)) * unit) - size.Y), size);
    }

    /// <param name="area">Where it lies, as from <see cref="AreaAt"/>; null where there is no room for it.</param>
    /// <param name="scale">How many times as large as it was made.</param>
    /// <param name="rank">What lies on it has a higher one.</param>
    public void Lay(Rect? area, float scale, int rank)
    {
        canvas.Enabled = area != null;
        if (area is not { } room)
            return;
        Transform parent = Transform.Parent!;
        Vector2 way = (room.Centre - new Vector2(parent.Position.X, parent.Position.Z)) / Unit;
        Transform.LocalPosition = new Vector3(way, (Height + rank - parent.Position.Y) / parent.WorldMatrix.M32);
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }

    protected override void HandleCreated()
    {
        canvas = Object.Get<Canvas>()!;
        place = Object.GetInParents<WorldMapPoolable>();
        rest = Transform.LocalPosition;
    }

    protected override void HandleEnabled() => shown.Add(this);

    protected override void HandleDisabled() => shown.Remove(this);
}
