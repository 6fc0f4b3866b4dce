/*
 * Gathers facts about the machine from the runtime and, for the model, from a system file. Most
 * are read once when the class is first used; language and memory pressure are asked for anew each
 * time.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Solvane.Engine;

/// <summary>What the engine knows of the machine.</summary>
internal static class HostFacts
{
    private const string ModelFile = "/sys/devices/virtual/dmi/id/product_name";

    public static string DefaultDataFolder { get; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Solvane");

    public static string DeviceModel { get; } = ReadModel();

    public static string OperatingSystem => RuntimeInformation.OSDescription;

    /// <summary>
    /// The invariant culture answers "iv", which is no language, so English takes its place.
    /// </summary>
    public static string Language => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName is var code && code != "iv" ? code : "en";

    /// <summary>
    /// The shift divides by 1,048,576: 8,589,934,592 bytes give 8192.
    /// </summary>
    public static int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>As the last garbage collection has seen it.</summary>
    public static bool IsMemoryShort =>
        GC.GetGCMemoryInfo() is { HighMemoryLoadThresholdBytes: > 0 } seen && seen.MemoryLoadBytes >= seen.HighMemoryLoadThresholdBytes;

    private static string ReadModel()
    {
        try
        {
            // A missing or blank file falls through to the processor's kind, as in "X64 computer".
            if (File.Exists(ModelFile) && File.ReadAllText(ModelFile).Trim() is { Length: > 0 } model)
                return model;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Some systems keep it to themselves; the processor's kind is told instead.
        }

        return $"{RuntimeInformation.OSArchitecture} computer";
    }
}
