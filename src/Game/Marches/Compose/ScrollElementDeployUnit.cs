/*
 * Ties a troop row to a march that is being composed, which supplies both limits; Init has to
 * store the march before they can be read.
 */
namespace Solvane.Game.Marches;

/// <summary>How many troops of one kind march.</summary>
public sealed class ScrollElementDeployUnit : UnitAmountRow
{
    private StagingMarch stagingMarch = null!;

    public void Init(Unit shown, StagingMarch march)
    {
        stagingMarch = march;
        Show(shown);
    }

    public override long GetMaximumCapacity() => stagingMarch.GetMarchUnitCapacity();

    public override long GetCurrentCapacity() => stagingMarch.GetMaximumUnitCapacity(GetUnit());
}
