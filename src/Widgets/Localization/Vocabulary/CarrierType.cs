namespace Solvane.Widgets.Localization;

/// <summary>The classes of dropships, and the two trucks that travel like them.</summary>
public enum CarrierType
{
    Generic, Combat, Speed, Contest, Cargo, Build, Peace,
}
