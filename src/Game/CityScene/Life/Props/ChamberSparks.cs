/*
 * Starts one effect picked at random from sparkParticles, stops it after ShortSparkSeconds, and
 * draws a new gap at each start.
 */
namespace Solvane.Game.CityScene;

/// <summary>Short discharges, here and there.</summary>
public sealed class ChamberSparks : Component
{
    private const float ShortSparkSeconds = 0.2f;

    [Wired] public List<ParticleEffect> sparkParticles = [];
    [Wired] public float sparkGapMin = 0.4f;
    [Wired] public float sparkGapMax = 2;

    public double nextSparkTime;

    private ParticleEffect? shortSpark;
    private double shortSparkTime;

    protected override void HandleFrame()
    {
        // Stopping comes before starting because shortSpark remembers a single effect. Keep
        // sparkGapMin at 0.2 or more, or a running effect is overwritten and not stopped here.
        if (shortSpark != null && Clock.Time >= shortSparkTime)
        {
            shortSpark.Stop();
            shortSpark = null;
        }

        if (Clock.Time <= nextSparkTime)
            return;
        nextSparkTime = Clock.Time + Chance.Range(sparkGapMin, sparkGapMax);
        (shortSpark, shortSparkTime) = (sparkParticles[Chance.Int(0, sparkParticles.Count)], Clock.Time + ShortSparkSeconds);
        shortSpark.Play();
    }
}
