using static Solvane.Widgets.Localization.SiloType;

namespace Solvane.Widgets.Localization;

/// <summary>The names of the silos, and which one stands where.</summary>
public sealed class SiloDescriptions
{
    private static readonly TextKeys<SiloType> names = new()
    {
        { TopLeft, "top_left" },
        { TopCenter, "top_center" },
        { TopRight, "top_right" },
        { MiddleLeft, "middle_left" },
        { MiddleCenter, "middle_center" },
        { MiddleRight, "middle_right" },
        { BottomLeft, "bottom_left" },
        { BottomCenter, "bottom_center" },
        { BottomRight, "bottom_right" },
    };

    /// <summary>The middle tile of each silo, which covers one more tile on every side.</summary>
    private static readonly (SiloType Silo, int X, int Y)[] places =
    [
        (TopLeft, 113, 488), (TopCenter, 248, 438), (TopRight, 440, 444),
        (MiddleLeft, 52, 301), (MiddleCenter, 301, 327), (MiddleRight, 469, 275),
        (BottomLeft, 48, 63), (BottomCenter, 241, 83), (BottomRight, 507, 55),
    ];

    public string? Get(SiloType silo) => names.Text(silo);

    /// <summary>The silo whose middle is this tile, else <see cref="SiloType.Error"/>.</summary>
    public SiloType GetSiloNameFromCoords(int x, int y) => Find(x, y, reach: 0);

    /// <summary>The silo that covers this tile, else <see cref="SiloType.Error"/>.</summary>
    public SiloType GetStaticSiloNameFromCoords(int x, int y) => Find(x, y, reach: 1);

    private static SiloType Find(int x, int y, int reach)
    {
        foreach (var (silo, siloX, siloY) in places)
        {
            if (Math.Abs(x - siloX) <= reach && Math.Abs(y - siloY) <= reach)
                return silo;
        }

        return SiloType.Error;
    }
}
