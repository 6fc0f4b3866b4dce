namespace Solvane.Widgets.Localization;

/// <summary>The nine missile silos of every realm, by their place on the map.</summary>
public enum SiloType
{
    TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottomCenter, BottomRight, Error,
}
