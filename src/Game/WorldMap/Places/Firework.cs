namespace Solvane.Game.WorldMap;

/// <summary>A rocket that rises, bursts and drifts on until it has gone out.</summary>
public sealed class Firework : Component
{
    private const float GlowSeconds = 1.3f;

    [Wired] private ParticleEffect fireworkTrail = null!;
    [Wired] private ParticleEffect fireworkExplosion = null!;

    private Vector3 velocity;

    public void Begin(Vector3 position, float speed, float lifeTime, Vector3 direction)
    {
        Object.SetActive(true);
        Transform.Position = position;
        velocity = direction * speed;
        fireworkTrail.Play();
        StartRoutine(Burst(lifeTime));
    }

    protected override void HandleFrame() => Transform.Position += velocity * Clock.Delta;

    /// <summary>Its burst does not come any more when the map is left, and it would fly on for ever.</summary>
    protected override void HandleDisabled() => Object.SetActive(false);

    private IEnumerator<Wait> Burst(float lifeTime)
    {
        yield return Wait.Seconds(lifeTime);
        fireworkTrail.Stop();
        fireworkExplosion.Play();
        yield return Wait.Seconds(GlowSeconds);
        Object.SetActive(false);
    }
}
