namespace Solvane.GameModel.Rules;

/// <summary>Where outposts harvest. That there is such a service makes the stats of carriers count on marches.</summary>
public sealed class MarchService : IMarchService
{
    public string GetHarvestOutpostLocationSubtype() => "neutronium";
}
