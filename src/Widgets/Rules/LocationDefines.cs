namespace Solvane.Widgets;

/// <summary>The subtypes of the places that the world map treats in their own way.</summary>
public static class LocationDefines
{
    public const string MotherShipSubtype = "mothership";
}
