using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>
/// Reads long and repeated sounds while they play. It does so beside the frames: one that takes long must not interrupt the music.
/// </summary>
internal sealed unsafe class SoundStreams : IDisposable
{
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(0.1);

    private readonly Lock gate = new();
    private readonly List<Music> playing = [];
    private readonly Timer timer;

    public SoundStreams() => timer = new Timer(_ => Feed(), null, pause, pause);

    public void Add(Music music)
    {
        lock (gate)
            playing.Add(music);
    }

    public void Unload(Music music)
    {
        lock (gate)
        {
            playing.RemoveAll(one => one.CtxData == music.CtxData);
            Raylib.UnloadMusicStream(music);
        }
    }

    public void Seek(Music music, float seconds)
    {
        lock (gate)
            Raylib.SeekMusicStream(music, seconds);
    }

    public float Time(Music music)
    {
        lock (gate)
            return Raylib.GetMusicTimePlayed(music);
    }

    public void Dispose() => timer.Dispose();

    private void Feed()
    {
        lock (gate)
            playing.ForEach(Raylib.UpdateMusicStream);
    }
}
