/*
 * Checks playing, loudness, the change from silence to a real device, and clip lengths read from
 * file headers. The tests move time themselves, by running the host or advancing a clock, so
 * expected times can be worked out by hand. Ear takes the place of a sound device and keeps the
 * last volume it was given, while MakeWave and MakeOgg write just enough of a file for its length
 * to be read.
 */
using System.Buffers.Binary;
using Solvane.Engine.Platform;
using Solvane.Engine.Tests.Content;

namespace Solvane.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// Stands before the source because field initialisers run from top to bottom, and the source
    /// is made on a running host.
    /// </summary>
    private readonly HeadlessHost host = HeadlessHost.Start();
    private readonly AudioSource source = new SceneObject("source").Add<AudioSource>();
    private readonly AudioClip second = new("second", 1);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Clips_end_after_their_length_and_repeat_when_asked()
    {
        source.Clip = second;
        source.Time = 0.25f;
        source.Play();
        host.Run(0.5f);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.75f, source.Time, 0.01f);
        // 0.75 and 0.3 pass the clip's one second, so the source stops by itself.
        host.Run(0.3f);
        Assert.False(source.IsPlaying);

        source.Loop = true;
        source.Play();
        // Two and a half rounds of a one second clip leave the source at 0.5.
        host.Run(2.5f);
        Assert.Equal(0.5f, source.Time, 0.01f);
        source.Time = 0.1f;
        Assert.Equal(0.1f, source.Time, 0.01f);
        source.Stop();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Single_sounds_play_over_each_other_and_end_with_their_source()
    {
        for (var i = 0; i < 40; i++)
            source.PlayOnce(second, 0.5f);
        source.PlayOnce(null);
        host.Step();
        Assert.Equal(40, Voices.Count);
        // IsPlaying speaks of the clip started by Play, not of single sounds.
        Assert.False(source.IsPlaying);

        source.Object.SetActive(false);
        source.PlayOnce(second);
        host.Step();
        Assert.Equal(0, Voices.Count);
    }

    [Fact]
    public void Loudness_follows_source_group_and_distance()
    {
        var heard = new Ear();
        var voice = new Voice(source, heard, 1, 0.5f, false);
        Assert.Equal(0.5f, heard.Volume);
        source.Group = "worldSfxVolume";
        // -20 decibels are a factor of 0.1, so 0.5 becomes 0.05 once Adjust has passed it on.
        AudioMixer.Set("worldSfxVolume", -20);
        voice.Adjust();
        Assert.Equal(0.05f, heard.Volume, 0.0001f);
        // -80 counts as silence: the plain factor of 0.0001 would leave 0.00005, but exactly 0 is
        // expected.
        AudioMixer.Set("worldSfxVolume", -80);
        voice.Adjust();
        Assert.Equal(0, heard.Volume);
        Assert.Equal(-80, AudioMixer.Get("worldSfxVolume"));

        AudioMixer.Set("worldSfxVolume", 0);
        (source.Near, source.Far) = (10, 20);
        source.Transform.Position = new Vector3(15, 0, 0);
        // Without a listener, distance does not count. With one at the origin, 15 lies halfway
        // between 10 and 20, which halves the volume to 0.25.
        voice.Adjust();
        Assert.Equal(0.5f, heard.Volume);
        new SceneObject("ears").Add<AudioListener>();
        voice.Adjust();
        Assert.Equal(0.25f, heard.Volume, 0.0001f);
    }

    [Fact]
    public void What_began_in_silence_goes_on_with_loudspeakers_that_come_later()
    {
        var clock = new HeadlessClock();
        SilentSound? speakers = null;
        var looks = 0;
        using var sound = new AwaitedSound(clock, () =>
        {
            looks++;
            return speakers;
        });
        var (music, beep) = (sound.Load(new AudioClip("music", 100)), sound.Load(second));
        var (playing, ended) = (sound.Play(music, 1, loop: true), sound.Play(beep, 1, loop: false));
        clock.Advance(10);
        Assert.True(Comes(() => looks == 1));
        Assert.True(sound.IsPlaying(playing));

        speakers = new SilentSound(clock);
        clock.Advance(10);
        Assert.True(Comes(() => speakers.Playing.Any()));
        // The music kept its time through the silence, 10 and 10 seconds, and its voice number
        // stays valid on the new device. The beep of one second ended meanwhile and is not started
        // again.
        Assert.Equal(20, sound.Time(playing));
        var next = sound.Play(beep, 1, loop: false);
        Assert.Equal(["music", "second"], speakers.Playing);
        Assert.False(sound.IsPlaying(ended));
        sound.Stop(playing);
        Assert.Equal((false, true), (sound.IsPlaying(playing), sound.IsPlaying(next)));

        // Calls Update until the condition holds, as the look for a device need not be done within
        // one call. After a minute it returns false and the assertion fails.
        bool Comes(Func<bool> isThere) => SpinWait.SpinUntil(
            () =>
            {
                sound.Update();
                return isThere();
            },
            TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void The_length_of_sound_files_is_read_from_their_headers()
    {
        using var content = new TestContent(("sounds/text.ogg", "no sound"), ("sounds/cut.wav", "RIFF"));
        File.WriteAllBytes(Path.Combine(content.Folder, "sounds", "beep.wav"), MakeWave(seconds: 1.5f));
        File.WriteAllBytes(Path.Combine(content.Folder, "sounds", "line.ogg"), MakeOgg(seconds: 2.25f));
        GameContent.Open(content.Folder);

        Assert.Equal(1.5f, Resources.Load<AudioClip>("beep")!.Length, 0.001f);
        Assert.Equal(2.25f, Resources.Load<AudioClip>("line")!.Length, 0.001f);
        Assert.Null(Resources.Load<AudioClip>("text"));
        Assert.Null(Resources.Load<AudioClip>("cut"));
        Assert.Equal(2, host.Errors.Count);
    }

    internal static byte[] MakeWave(float seconds)
    {
        const int rate = 8000;
        var samples = (int)(seconds * rate);
        // 44 bytes of header and 2 for each sample: 1.5 seconds give 12000 samples and 24044
        // bytes.
        var bytes = new byte[44 + (samples * 2)];
        "RIFF"u8.CopyTo(bytes);
        "WAVEfmt "u8.CopyTo(bytes.AsSpan(8));
        "data"u8.CopyTo(bytes.AsSpan(36));
        (int At, int Value)[] numbers =
            [(4, bytes.Length - 8), (16, 16), (20, 1 | (1 << 16)), (24, rate), (28, rate * 2), (32, 2 | (16 << 16)), (40, samples * 2)];
        // Two neighbouring 16-bit fields share one integer: 1 | (1 << 16) is format 1 with one
        // channel, 2 | (16 << 16) is 2 bytes a sample with 16 bits.
        foreach (var (at, value) in numbers)
            BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(at), value);
        return bytes;
    }

    /// <summary>Only what tells the length: the first page with the rate and the last one with the place of the last sample.</summary>
    private static byte[] MakeOgg(float seconds)
    {
        const int rate = 44100;
        var bytes = new byte[200];
        "OggS"u8.CopyTo(bytes);
        "\u0001vorbis"u8.CopyTo(bytes.AsSpan(28));
        // The packet begins at 28; 7 bytes of mark, 4 of version and 1 of channels come before the
        // rate.
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(40), rate);
        "OggS"u8.CopyTo(bytes.AsSpan(100));
        // The position stands 6 bytes into its page; 2.25 seconds give 99225 samples.
        BinaryPrimitives.WriteInt64LittleEndian(bytes.AsSpan(106), (long)(seconds * rate));
        return bytes;
    }

    private sealed class Ear : ISoundDevice
    {
        public float Volume { get; private set; }

        public int Load(AudioClip clip) => 1;

        public int Play(int sound, float volume, bool loop)
        {
            Volume = volume;
            return 1;
        }

        public float Time(int voice) => 0;

        public bool IsPlaying(int voice) => true;

        public void Stop(int voice)
        {
        }

        public void SetVolume(int voice, float volume) => Volume = volume;

        public void Seek(int voice, float seconds)
        {
        }

        public void Update()
        {
        }
    }
}
