namespace Solvane.ClientCore.UI;

/// <summary>Something that answers a tap with a movement.</summary>
public interface IPokeable
{
    void Poke();
}

/// <summary>What a tap in the city can select: a plot, or the structure on it.</summary>
public abstract class CitySelectable : Component
{
    private IPokeable? bounceController;

    public virtual void Poke() => (bounceController ??= CreateBounceController(this)).Poke();

    public abstract ISlotIdentifier? GetSlotInstance();

    protected abstract IPokeable CreateBounceController(CitySelectable owner);
}
