namespace Solvane.Engine;

/// <summary>Many small pictures that fly, shrink and fade.</summary>
public sealed class ParticleEffect : Component
{
    public bool IsPlaying { get; private set; }

    public void Play(bool withChildren = true) => IsPlaying = true;

    /// <summary>Makes no more particles; those that fly live on.</summary>
    public void Stop(bool withChildren = true) => IsPlaying = false;

    public void StopAndClear(bool withChildren = true) => IsPlaying = false;
}
