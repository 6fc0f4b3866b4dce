namespace Solvane.Game.CityScene;

/// <summary>Answers a tap on a plot or structure: it stretches and flashes.</summary>
public sealed class BounceController(Component citySelectable) : IPokeable
{
    private const float Rise = 0.15f;
    private const float Fall = 0.3f;
    private const float Stretch = 1.25f;

    private static readonly Colour FlashColor = new(0.23f, 1, 0.79f, 0.6f);
    private static readonly Colour FlashColorInverted = new(0.23f, 1, 0.79f, 0.4f);

    private Sequence? running;

    public void Poke()
    {
        // A second poke starts from the looks before the first.
        Finish();
        Transform owner = citySelectable.Transform;
        running = new Sequence()
            .Append(owner.ScaleTo(new Vector3(Stretch, 1, Stretch), Rise).Eased(Ease.OutQuad))
            .Append(owner.ScaleTo(Vector3.One, Fall).Eased(Ease.InQuad));
        (SpriteRenderer? picture, Colour flash) = citySelectable switch
        {
            StructureInstance structure => (structure.meshRenderer, FlashColorInverted),
            SlotInstance slot => (slot.shadowRenderer, FlashColor),
            _ => (null, default),
        };
        if (picture == null)
            return;
        Colour original = picture.Colour;
        running.Insert(0, picture.ColourTo(flash, Rise).Eased(Ease.OutQuad)).Insert(Rise, picture.ColourTo(original, Fall).Eased(Ease.InQuad));
        finish = () => picture.Colour = original;
    }

    private Action? finish;

    private void Finish()
    {
        if (running is not { IsActive: true })
            return;
        running.Kill();
        citySelectable.Transform.LocalScale = Vector3.One;
        finish?.Invoke();
    }
}
