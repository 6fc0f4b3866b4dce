namespace Solvane.GameModel.Data;

/// <summary>How the cells of placed decorations are written.</summary>
public static class VanityCoordinatesReader
{
    public const char CoordinatesSeparator = ',';
    public const char CoordinatesValueSeparator = ':';
}
