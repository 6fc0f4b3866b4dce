/*
 * Turns a tap on one bubble into a collection task for each producer behind it that has something
 * to give and room to put it.
 */
namespace Solvane.Game.CityScene;

/// <summary>Collects what a producer holds, by a tap on its bubble.</summary>
public sealed class CurrencySelectionController : SelectionController
{
    public override ICurrentSelection? GetCurrentSelection() => null;

    protected override void OnFireButtonUp()
    {
        if (Pick(Layers.Mask("ResourceBubbles"))?.GetInParents<FacilityResourceIndicator>() is { } indicator)
            Collect(indicator);
    }

    private void Collect(FacilityResourceIndicator indicator)
    {
        if (Player.GetCurrentPlayer() is not { } player || indicator.GetStructure() is not { } structure)
            return;
        // Storage limits are left out here, so that producers held back only by a full store
        // remain in the list and can be reported.
        List<Structure> holders =
            [.. indicator.GetProducers().Where(one => SharedResourceCollectUtils.CanCollectResources(player, one, validateLimit: false))];
        bool isFull = false;
        foreach (Structure one in holders)
        {
            if (SharedResourceCollectUtils.CanCollectResources(player, one, validateLimit: true))
                this.Try(new CollectResourcesTask(one));
            else
                isFull = true;
        }

        // One notice serves for all: with three holders, one of them over the limit, two tasks go
        // out and the notice appears once.
        if (isFull)
            indicator.DoStorageFull();
    }
}
