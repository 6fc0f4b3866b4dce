namespace Solvane.Game.CityScene;

/// <summary>The picture of a structure on its plot.</summary>
public sealed class StructureInstance : CitySelectable
{
    [Wired] public SpriteRenderer meshRenderer = null!;
    [Wired] private OutlineCollider body = null!;

    private Structure? structure;
    private SlotInstance? slotInstance;

    /// <summary>The level that its picture tells of.</summary>
    public int ShownLevel { get; private set; }

    public Structure? GetStructure() => structure;

    public override SlotInstance? GetSlotInstance() => slotInstance;

    public void Set(Structure newStructure, int level, SlotInstance slot, Sprite picture)
    {
        (structure, ShownLevel, slotInstance) = (newStructure, level, slot);
        meshRenderer.Sprite = picture;
        body.Points = OutlineOf(picture, slot.ground.Points);
        CityLife.Get()?.Dress(Transform, newStructure.subtype);
    }

    protected override IPokeable CreateBounceController(CitySelectable owner) => new BounceController(owner);

    /// <summary>The front of the plot, and above it the structure as high as its picture.</summary>
    private static Vector2[] OutlineOf(Sprite picture, Vector2[] ground)
    {
        (float left, float right, float front) = (ground.Min(p => p.X), ground.Max(p => p.X), ground.Min(p => p.Y));
        float top = Math.Max((1 - picture.Pivot.Y) * picture.Size.Y * 0.85f, ground.Max(p => p.Y));
        return [new(left, 0), new(0, front), new(right, 0), new(right / 2, top), new(left / 2, top)];
    }
}
