namespace Solvane.Game.CityScene;

/// <summary>Answers a tap on something in the city: it stretches and flashes.</summary>
public sealed class BounceController(Component owner) : IPokeable
{
    private const float Rise = 0.15f;
    private const float Fall = 0.3f;
    private const float Stretch = 1.25f;

    private static readonly Colour plotFlash = new(0.23f, 1, 0.79f, 0.6f);

    // What the same flash leaves of a picture's own colours; the picture must not become transparent.
    private static readonly Colour structureFlash = new(0.54f, 1, 0.87f);

    private readonly SpriteRenderer? picture = owner switch
    {
        StructureInstance structure => structure.meshRenderer,
        SlotInstance slot => slot.shadowRenderer,
        _ => null,
    };

    private Sequence? running;
    private Colour original;

    public void Poke()
    {
        Finish();
        running = new Sequence()
            .Append(owner.Transform.ScaleTo(new Vector3(Stretch, 1, Stretch), Rise).Eased(Ease.OutQuad))
            .Append(owner.Transform.ScaleTo(Vector3.One, Fall).Eased(Ease.InQuad));
        if (picture == null)
            return;
        original = picture.Colour;
        running
            .Insert(0, picture.ColourTo(owner is SlotInstance ? plotFlash : structureFlash, Rise).Eased(Ease.OutQuad))
            .Insert(Rise, picture.ColourTo(original, Fall).Eased(Ease.InQuad));
    }

    /// <summary>A poke during a poke starts from the looks before the first.</summary>
    private void Finish()
    {
        if (running is not { IsActive: true })
            return;
        running.Kill();
        owner.Transform.LocalScale = Vector3.One;
        picture?.Colour = original;
    }
}
