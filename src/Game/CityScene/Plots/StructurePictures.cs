namespace Solvane.Game.CityScene;

/// <summary>Which picture a structure has: each kind grows in four steps.</summary>
public static class StructurePictures
{
    // The first levels of the second, third and fourth step.
    private static readonly int[] steps = [6, 12, 19];

    /// <summary>Null for a kind without pictures.</summary>
    public static Sprite? Find(Structure structure) => Find(structure.subtype, structure.Level);

    /// <inheritdoc cref="Find(Structure)"/>
    public static Sprite? Find(string subtype, int level) =>
        SpriteResourceUtils.GetBundleSprite($"structure_{subtype}_{StageOf(level)}");

    /// <summary>One of the pictures between which a structure moves; null for a kind that stands still.</summary>
    public static Sprite? FindStep(string subtype, int level, int step) =>
        SpriteResourceUtils.GetBundleSprite($"structure_{subtype}_{StageOf(level)}_{step}");

    /// <summary>The building site on a kind of plot; null where nothing is built.</summary>
    public static Sprite? FindConstruction(SlotType slotType) =>
        EnumUtils.GetConstructionType(slotType) is var kind and not ConstructionType.None
            ? SpriteResourceUtils.GetBundleSprite($"construction_{kind.ToString().ToLowerInvariant()}")
            : null;

    /// <summary>1 to 4.</summary>
    public static int StageOf(int level) => 1 + steps.Count(step => level >= step);
}
