namespace Solvane.Widgets.Audio;

/// <summary>Puts a structure's source of sound onto the ground, however high the structure's picture floats.</summary>
public sealed class BuildingAudioController : Component
{
    [Wired] private AudioSource? audioSource;

    private AudioSource? audioSourceInstance;

    public AudioSource? GetAudioSource() => audioSourceInstance;

    protected override void HandleCreated()
    {
        Transform.LocalPosition = Transform.LocalPosition with { Y = -(Transform.Parent?.Position.Y ?? 0) };
        if (audioSource == null)
            return;
        audioSourceInstance = SceneObject.Clone(audioSource, Transform);
        audioSourceInstance.Transform.Position = Transform.Position;
    }
}
