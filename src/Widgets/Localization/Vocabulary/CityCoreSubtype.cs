namespace Solvane.Widgets.Localization;

/// <summary>What stands at the heart of a city.</summary>
public enum CityCoreSubtype
{
    other,
    headquarters,
    outpost_harvest,
    outpost_strategic,
}
