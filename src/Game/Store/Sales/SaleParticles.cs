/*
 * Sends up one light after another while the component is enabled. Rise makes a light, animates it
 * and schedules itself again, so enabling starts a chain that disabling has to break, clearing
 * away the lights still on their way.
 */
namespace Solvane.Game.Store;

/// <summary>Lets lights rise over the page of a sale.</summary>
public sealed class SaleParticles : Component
{
    /// <summary>
    /// Indexed by the number of the enum member, so the order must match it: blue 0, green 1,
    /// orange 2.
    /// </summary>
    private static readonly Colour[] colours = [new(0.4f, 0.75f, 1), new(0.45f, 1, 0.6f), new(1, 0.72f, 0.35f)];

    [Wired] private Image particleTemplate = null!;

    public FullScreenSaleParticleColour ParticleColour { get; set; }

    protected override void HandleEnabled() => Rise();

    protected override void HandleDisabled()
    {
        Cancel(nameof(Rise));
        // Copied first, since destroying children may change the collection being walked.
        foreach (Transform particle in Transform.Children.ToArray())
            SceneObject.Destroy(particle.Object);
    }

    private void Rise()
    {
        Vector2 room = UIRect!.Rect.Size;
        // A large light is fainter and slower than a small one.
        bool isLarge = Chance.Range(0, 1) > 0.8f;
        (float scale, float alpha, float seconds) = isLarge
            ? (Chance.Range(1, 1.5f), Chance.Range(0.2f, 0.4f), Chance.Range(2.5f, 4))
            : (Chance.Range(0.2f, 0.6f), Chance.Range(0.6f, 0.8f), Chance.Range(1.5f, 2.5f));
        Image particle = EngineUtils.InstantiateFromTemplate(particleTemplate, Transform);
        UIRect place = particle.UIRect!;
        place.AnchoredPosition = new Vector2(Chance.Range(0, room.X), 0);
        place.LocalScale = new Vector3(scale, scale, 1);
        particle.Colour = colours[(int)ParticleColour].WithAlpha(0);
        // The light fades in over the first 30% of its time and out over the last 30%: with 2
        // seconds it is full at 0.6, starts to fade at 1.4 and is destroyed at 2.
        new Sequence()
            .Append(place.AnchoredTo(place.AnchoredPosition + new Vector2(0, Chance.Range(0.2f, 0.6f) * room.Y), seconds))
            .Insert(0, particle.AlphaTo(alpha, 0.3f * seconds))
            .Insert(0.7f * seconds, particle.AlphaTo(0, 0.3f * seconds))
            .BindTo(particle.Object)
            .OnComplete(() => SceneObject.Destroy(particle.Object));
        // The wait is shorter than the 1.5 seconds a light lasts at least, so several are in the
        // air together.
        Schedule(nameof(Rise), Chance.Range(0.3f, 0.6f), Rise);
    }
}
