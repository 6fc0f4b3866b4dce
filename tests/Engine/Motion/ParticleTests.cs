/*
 * Checks how many particles live at given times and how playing, stopping and hiding act on an
 * effect and its child. The constructor seeds the random numbers and sets the effect up on an
 * inactive object, so that it starts with its settings complete once a test switches the object
 * on.
 */
namespace Solvane.Engine.Tests;

public sealed class ParticleTests : IDisposable
{
    private readonly HeadlessHost host = HeadlessHost.Start();
    private readonly ParticleEffect effect;

    public ParticleTests()
    {
        Chance.Seed(1);
        var o = new SceneObject("smoke");
        o.SetActive(false);
        effect = o.Add<ParticleEffect>();
        (effect.Rate, effect.Burst, effect.Lifetime, effect.Duration) = (60, 5, new Vector2(0.5f), 1);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Particles_come_in_bursts_and_streams_and_live_their_time()
    {
        effect.Object.SetActive(true);
        Assert.Equal(5, effect.Count);
        host.Run(0.4f);
        // 5 from the burst and 0.4 x 60 = 24 from the stream make 29.
        Assert.InRange(effect.Count, 27, 30);
        host.Run(0.4f);
        // The burst has died by now, and the stream keeps 0.5 x 60 = 30 alive.
        Assert.InRange(effect.Count, 28, 31);
        Assert.Equal(0, EngineStats.AllocatedBytes);
        host.Run(0.3f);
        Assert.False(effect.IsPlaying);
        // Emission ended at 1 second. At 1.1 those born since 0.6 remain, about 24, and the last
        // die at 1.5.
        Assert.InRange(effect.Count, 15, 28);
        host.Run(0.5f);
        Assert.Equal(0, effect.Count);
    }

    [Fact]
    public void Stopping_reaches_children_and_hiding_starts_afresh()
    {
        var child = new SceneObject("child", effect.Transform).Add<ParticleEffect>();
        (child.Rate, child.Autoplay) = (1000, false);
        effect.Object.SetActive(true);
        host.Step();
        Assert.False(child.IsPlaying);
        effect.Play();
        host.Run(2);
        Assert.Equal(1000, child.Count);
        effect.Stop();
        Assert.False(child.IsPlaying);
        // Stopping ends the births and lets the living run out, while clearing removes them at
        // once.
        Assert.NotEqual(0, child.Count);
        effect.StopAndClear();
        Assert.Equal(0, child.Count);

        effect.Object.SetActive(false);
        effect.Object.SetActive(true);
        // Counted without a step, so the burst comes with the switching on and nothing older is
        // left.
        Assert.Equal(5, effect.Count);
    }
}
