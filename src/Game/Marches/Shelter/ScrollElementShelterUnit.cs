namespace Solvane.Game.Marches;

/// <summary>How many troops of one kind go into the shelter, or come out of it.</summary>
public sealed class ScrollElementShelterUnit : UnitAmountRow
{
    private ShelterPagePanel page = null!;

    public void Init(Unit shown, ShelterPagePanel owner)
    {
        page = owner;
        Show(shown);
    }

    public override long GetMaximumCapacity() => page.Room;

    public override long GetCurrentCapacity() => Math.Min(page.Room, GetUnit().Quantity);
}
