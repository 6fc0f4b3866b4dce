/*
 * Exchanges sound with outside programs through their standard input and output. Write, Read and
 * Decode convert between floats and 16-bit little-endian samples, with the channels taking turns,
 * and leave the process to Run. VoiceMaker calls Run directly for its speech.
 */
using System.Buffers.Binary;
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;

namespace Solvane.Sounds;

/// <summary>Reads and writes sound files through the program sox.</summary>
public static class Sox
{
    /// <summary>
    /// Must agree with the byte order and size used in the conversions below, and with
    /// Recording.Rate.
    /// </summary>
    private const string Raw = "-t raw -r 44100 -e signed -b 16 -L";

    public static void Write(Recording sound, string file, int quality)
    {
        var bytes = new byte[sound.Length * sound.Channels.Length * 2];
        var at = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            foreach (var samples in sound.Channels)
            {
                // Samples must lie within -1 and 1, or the cast would not hold them.
                // Recording.Level, which Studio calls first, keeps them within 0.75.
                BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(at), (short)(samples[i] * short.MaxValue));
                at += 2;
            }
        }

        var arguments = string.Create(CultureInfo.InvariantCulture, $"-D {Raw} -c {sound.Channels.Length} - -C {quality} \"{file}\"");
        Run("sox", arguments, bytes);
    }

    /// <summary>Runs sound bytes through effects and returns one channel.</summary>
    public static Recording Read(byte[] wave, string effects)
    {
        var bytes = Run("sox", $"-D -t wav - {Raw} -c 1 - {effects}", wave);
        var sound = new Recording(1, bytes.Length / 2);
        for (var i = 0; i < sound.Length; i++)
            sound.Channels[0][i] = BinaryPrimitives.ReadInt16LittleEndian(bytes.AsSpan(i * 2)) / 32768f;
        return sound;
    }

    /// <summary>A finished sound as players hear it.</summary>
    public static Recording Decode(string file, int channels)
    {
        var bytes = Run("sox", $"-D \"{file}\" {Raw} -c {channels} -", []);
        // Two bytes a sample, shared among the channels: 8 bytes of stereo make a length of 2.
        var sound = new Recording(channels, bytes.Length / 2 / channels);
        // With two channels, sample 5 goes to channel 1 at place 2.
        for (var i = 0; i < sound.Length * channels; i++)
            sound.Channels[i % channels][i / channels] = BinaryPrimitives.ReadInt16LittleEndian(bytes.AsSpan(i * 2)) / 32768f;
        return sound;
    }

    public static byte[] Run(string program, string arguments, byte[] input)
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo(program, arguments)
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
            })!;
            using var output = new MemoryStream();
            // Reading starts before writing. Otherwise the program could stop on a full output
            // pipe while this side waits for it to take more input.
            var reading = process.StandardOutput.BaseStream.CopyToAsync(output);
            process.StandardInput.BaseStream.Write(input);
            // Tells the program that its input is over; one that reads to the end would otherwise
            // wait for ever, and so would the next line.
            process.StandardInput.Close();
            reading.Wait();
            process.WaitForExit();
            return process.ExitCode == 0
                ? output.ToArray()
                : throw new RecipeException($"{program} {arguments} ended with {process.ExitCode}.");
        }
        catch (Win32Exception)
        {
            // Process.Start throws a Win32Exception when it cannot start the program.
            throw new RecipeException($"The program {program} is missing. On Debian: apt-get install sox libsox-fmt-all espeak-ng");
        }
    }
}
