namespace Solvane.Engine.Platform;

/// <summary>Plays loaded sounds as voices. Handles are plain numbers; 0 is none.</summary>
public interface ISoundDevice
{
    int Load(AudioClip clip);

    int Play(int sound, float volume, bool loop);

    /// <summary>Seconds from the sound's start.</summary>
    float Time(int voice);

    bool IsPlaying(int voice);

    void Stop(int voice);

    void SetVolume(int voice, float volume);

    void Seek(int voice, float seconds);

    /// <summary>Once a frame: feeds streams and ends finished voices.</summary>
    void Update();
}
