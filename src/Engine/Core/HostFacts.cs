using System.Globalization;
using System.Runtime.InteropServices;

namespace Solvane.Engine;

/// <summary>What the engine knows of the machine.</summary>
internal static class HostFacts
{
    private const string ModelFile = "/sys/devices/virtual/dmi/id/product_name";
    private static (string Folder, string Id)? device;

    public static string DefaultDataFolder { get; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Solvane");

    public static string DeviceModel { get; } = ReadModel();

    public static string OperatingSystem => RuntimeInformation.OSDescription;

    public static string Language => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName is var code && code != "iv" ? code : "en";

    public static int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>As the last garbage collection has seen it.</summary>
    public static bool IsMemoryShort => GC.GetGCMemoryInfo() is { HighMemoryLoadThresholdBytes: > 0 } seen && seen.MemoryLoadBytes >= seen.HighMemoryLoadThresholdBytes;

    /// <summary>Made once and kept in the data folder, so that it tells nothing of the machine itself.</summary>
    public static string DeviceId(string folder)
    {
        if (device is { } known && known.Folder == folder)
            return known.Id;
        var file = Path.Combine(folder, "device");
        var id = Guid.NewGuid().ToString("N");
        try
        {
            if (File.Exists(file) && Guid.TryParse(File.ReadAllText(file), out var stored))
            {
                id = stored.ToString("N");
            }
            else
            {
                Directory.CreateDirectory(folder);
                // Half written it would be another device at the next start, whose city nobody finds.
                File.WriteAllText(file + ".new", id);
                File.Move(file + ".new", file, overwrite: true);
            }

            // It is half of what signs the player in.
            if (!System.OperatingSystem.IsWindows())
                File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"The device's identifier cannot be kept in {file}: {e.Message}");
        }

        device = (folder, id);
        return id;
    }

    private static string ReadModel()
    {
        try
        {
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
