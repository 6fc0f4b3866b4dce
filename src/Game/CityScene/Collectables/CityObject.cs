namespace Solvane.Game.CityScene;

/// <summary>Something in the city that answers a tap without being selected.</summary>
public abstract class CityObject : Component
{
    private BounceController? bounce;

    public virtual void OnSelect()
    {
        (bounce ??= new BounceController(this)).Poke();
        SoundManager.instance?.PlaySelectPressSFX();
    }
}
