namespace Solvane.Engine;

/// <summary>Places children one after the other.</summary>
/// <remarks>
/// Along the line each gets the size it prefers, less when there is too little room, and more when it is flexible.
/// Across it they fill the room, unless <see cref="Stretch"/> is off.
/// </remarks>
public abstract class LineLayout : LayoutGroup
{
    private float spacing;
    private bool stretch = true;

    [Wired] public float Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>Children fill the room across the line.</summary>
    [Wired] public bool Stretch
    {
        get => stretch;
        set => Set(ref stretch, value);
    }

    private protected abstract Axis Along { get; }

    protected override (float Min, float Preferred, float Flexible) Measure(Axis axis)
    {
        var (min, preferred, flexible) = (0f, 0f, 0f);
        foreach (var child in Placed)
        {
            var (childMin, childPreferred, childFlexible) =
                (LayoutSizes.Min(child, axis), LayoutSizes.Preferred(child, axis), LayoutSizes.Flexible(child, axis));
            min = axis == Along ? min + childMin : Math.Max(min, childMin);
            preferred = axis == Along ? preferred + childPreferred : Math.Max(preferred, childPreferred);
            flexible = axis == Along ? flexible + childFlexible : Math.Max(flexible, childFlexible);
        }
        var gaps = axis == Along ? spacing * Math.Max(Placed.Count - 1, 0) : 0;
        return (min + gaps, preferred + gaps, flexible);
    }

    protected override void Place(Axis axis, float room)
    {
        if (axis == Along)
            PlaceAlong(room);
        else
            PlaceAcross(axis, room);
    }

    private void PlaceAcross(Axis axis, float room)
    {
        foreach (var child in Placed)
        {
            var size = stretch ? room : Math.Min(LayoutSizes.Preferred(child, axis), room);
            Put(child, axis, Start(axis, room, size), size);
        }
    }

    private void PlaceAlong(float room)
    {
        var (min, preferred, flexible) = Measure(Along);
        // Between the least and the preferred size everyone gives up the same share.
        var share = preferred > min ? Math.Clamp((room - min) / (preferred - min), 0, 1) : 1;
        var perFlexible = flexible > 0 ? Math.Max(room - preferred, 0) / flexible : 0;
        var place = flexible > 0 ? 0 : Start(Along, room, Math.Min(preferred, Math.Max(room, min)));
        foreach (var child in Placed)
        {
            var size = float.Lerp(LayoutSizes.Min(child, Along), LayoutSizes.Preferred(child, Along), share) +
                (LayoutSizes.Flexible(child, Along) * perFlexible);
            Put(child, Along, place, size);
            place += size + spacing;
        }
    }
}
