namespace Solvane.Game.CityScene;

/// <summary>Passes taps on to the city's props.</summary>
public sealed class CityObjectSelectionController : SelectionController
{
    public override ICurrentSelection? GetCurrentSelection() => null;

    protected override void OnFireButtonUp() => Pick(Layers.Mask("CityObjects"))?.GetInParents<CityObject>()?.OnSelect();
}
