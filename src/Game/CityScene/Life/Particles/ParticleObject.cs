namespace Solvane.Game.CityScene;

/// <summary>Marks an effect that stops while the view is too wide for it.</summary>
public sealed class ParticleObject : Component
{
    [Wired] private ParticleType type;

    protected override void HandleEnabled() => ParticleController.instance?.RegisterParticle(Object, type);

    protected override void HandleDisabled() => ParticleController.instance?.UnregisterParticle(Object, type);
}
