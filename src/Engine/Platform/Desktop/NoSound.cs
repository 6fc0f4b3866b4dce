namespace Solvane.Engine.Platform;

/// <summary>Stands in until a sound device is opened: nothing is heard and nothing plays.</summary>
internal sealed class NoSound : ISoundDevice
{
    public int Load(AudioClip clip) => 0;

    public int Play(int sound, float volume, bool loop) => 0;

    public float Time(int voice) => 0;

    public bool IsPlaying(int voice) => false;

    public void Stop(int voice)
    {
    }

    public void SetVolume(int voice, float volume)
    {
    }

    public void Seek(int voice, float seconds)
    {
    }

    public void Update()
    {
    }
}
