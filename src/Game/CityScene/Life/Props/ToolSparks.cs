/*
 * Switches sparks and glow on and off together, drawing a new length for each phase when it
 * begins.
 */
namespace Solvane.Game.CityScene;

/// <summary>Somebody welds, with pauses.</summary>
public sealed class ToolSparks : Component
{
    [Wired] public ParticleEffect toolSparks = null!;
    [Wired] public SpriteRenderer toolGlow = null!;

    /// <summary>Seconds of work and of pause, at least and at most.</summary>
    [Wired] public float sparkTimeMin = 0.5f;
    [Wired] public float sparkTimeMax = 2;
    [Wired] public float gapTimeMin = 2;
    [Wired] public float gapTimeMax = 5;

    public bool sparking;
    public double changeTime;

    protected override void HandleFrame()
    {
        // Both fields start at their defaults, so work begins on the first frame with a clock
        // above zero.
        if (Clock.Time <= changeTime)
            return;
        sparking = !sparking;
        toolGlow.Enabled = sparking;
        if (sparking)
            toolSparks.Play();
        else
            toolSparks.Stop();
        // sparking has been flipped by now, so the range is that of the phase just begun.
        changeTime = Clock.Time + (sparking ? Chance.Range(sparkTimeMin, sparkTimeMax) : Chance.Range(gapTimeMin, gapTimeMax));
    }
}
