/*
 * Keeps the player's decorations and tells whether a rectangle of cells can be built on. IsBlocked
 * is the full test: the city's bounds come first, then the structures and, on request, the
 * decorations in the way. A decoration is one entry that can stand in several places, so its
 * copies are tested one by one with the same size.
 */
namespace Solvane.GameModel.Data;

/// <content>Decorations, and what stands where on the city's grid. Rectangles are named by their lowest cell.</content>
public partial class City
{
    public readonly List<VanityStructure> vanityStructures = [];

    public void AddVanityStructure(VanityStructure vanityStructure) => vanityStructures.Add(vanityStructure);

    /// <summary>Lets the player own so many times as many copies of the decoration as the reward holds.</summary>
    public void GrantVanityReward(VanityStructure vanityStructure, int quantity)
    {
        int granted = quantity * vanityStructure.Quantity;
        // An owned decoration only grows in number, so its subtype keeps one entry. Otherwise the
        // entry is made from the template, not from the reward object; without a template nothing
        // is granted.
        if (vanityStructures.Get(vanityStructure.subtype) is { } owned)
            owned.Quantity += granted;
        else if (MoldManager.Get()?.FindMold<VanityStructureMold>(vanityStructure.subtype) is { } mold)
            AddVanityStructure(new VanityStructure(mold) { Quantity = granted });
    }

    /// <summary>
    /// Cells are counted from the middle of the grid: a width of 5 runs from -2 to 2, so a piece
    /// two cells wide fits at x = 1 but not at x = 2.
    /// </summary>
    public bool IsWithinCityBounds(int x, int y, int width, int height) =>
        IsWithin(x, width, Width) && IsWithin(y, height, Height);

    public bool IsOutsideCityBounds(int x, int y, int width, int height) => !IsWithinCityBounds(x, y, width, height);

    /// <summary>Whether something stands there already, apart from what is being moved itself.</summary>
    public bool IsOverlappingStructure(int x, int y, int width, int height, IPositionalStructure? ignored, bool includeVanity)
    {
        foreach (Structure one in structures)
        {
            if (one != ignored && IsOverlappingRange(x, y, width, height, one.X, one.Y, one.Width, one.Height))
                return true;
        }
        return includeVanity && IsOverlappingVanity(x, y, width, height, ignored);
    }

    public bool IsBlocked(
        int x, int y, int width, int height, bool ignoreOverlap, IPositionalStructure? ignored, bool includeVanity) =>
        IsOutsideCityBounds(x, y, width, height)
        || (!ignoreOverlap && IsOverlappingStructure(x, y, width, height, ignored, includeVanity));

    /// <summary>
    /// Edges that touch do not overlap: a piece at x = 0 with width 2 covers cells 0 and 1, and
    /// another may start at 2.
    /// </summary>
    public static bool IsOverlappingRange(int x, int y, int width, int height, int otherX, int otherY, int otherWidth, int otherHeight) =>
        otherY < y + height && otherX < x + width && x < otherX + otherWidth && y < otherY + otherHeight;

    private bool IsOverlappingVanity(int x, int y, int width, int height, IPositionalStructure? ignored)
    {
        var copies = new List<(int X, int Y)>();
        foreach (VanityStructure vanity in vanityStructures.Where(decoration => decoration.HasVanity()))
        {
            copies.Clear();
            vanity.ParseCoordinates(copies);
            foreach (var copy in copies)
            {
                // Copies share one entry, so the moved one is known by subtype and position
                // together; other copies of the same decoration still block.
                bool isIgnored = ignored?.GetSubtype() == vanity.subtype && (ignored.GetX(), ignored.GetY()) == copy;
                if (!isIgnored && IsOverlappingRange(x, y, width, height, copy.X, copy.Y, vanity.Width, vanity.Height))
                    return true;
            }
        }
        return false;
    }

    // An even size gives one cell more on the high side.
    private static bool IsWithin(int from, int size, int citySize) =>
        from >= -(citySize / 2) && from + size - 1 <= (citySize / 2) + (citySize % 2 == 0 ? 1 : 0);
}
