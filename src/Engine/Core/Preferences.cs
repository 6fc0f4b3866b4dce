using System.Globalization;
using System.Text.Json;

namespace Solvane.Engine;

/// <summary>Settings kept on this machine.</summary>
public static class Preferences
{
    private const double SecondsToSave = 1;

    /// <summary>Virus scanners and backups hold a file for a moment. There is no later frame to try again when the program starts or ends.</summary>
    private const int TriesAtOnce = 10;

    private const int MillisecondsBetweenTries = 100;

    private static readonly Dictionary<string, object> values = [];
    private static string? file;
    private static double changedAt;
    private static bool isChanged;
    private static bool hasFailed;

    public static bool Has(string key) => values.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => values.GetValueOrDefault(key) is int value ? value : fallback;

    public static float GetFloat(string key, float fallback = 0) => values.GetValueOrDefault(key) switch
    {
        float value => value,
        int value => value,
        _ => fallback,
    };

    public static string GetText(string key, string fallback = "") => values.GetValueOrDefault(key) as string ?? fallback;

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    public static void SetText(string key, string value) => Set(key, value);

    public static void Delete(string key)
    {
        if (values.Remove(key))
            Change();
    }

    /// <summary>Writes changes to the disk now instead of a moment later. What cannot be written is tried again a second later.</summary>
    public static void Save()
    {
        if (!isChanged || file == null)
            return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);

            // Replaced as a whole, so that a crash leaves either the old file or the new one.
            var next = file + ".new";
            using (var stream = File.Create(next))
            {
                Write(stream);
                stream.Flush(flushToDisk: true);
            }

            File.Move(next, file, overwrite: true);
            isChanged = hasFailed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!hasFailed)
                EngineLog.Warning($"Preferences cannot be written to {file} yet: {e.Message}");
            hasFailed = true;
            changedAt = Clock.RealTime;
        }
    }

    /// <summary>Reads the file and keeps it up to date. Without a file nothing outlives the program.</summary>
    internal static void Open(string? path)
    {
        values.Clear();
        (file, isChanged, hasFailed) = (path, false, false);
        if (!File.Exists(path))
            return;
        try
        {
            using var document = JsonDocument.Parse(ReadWhenFree(path));
            foreach (var property in document.RootElement.EnumerateObject())
                values[property.Name] = Read(property.Value);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException or FormatException)
        {
            values.Clear();
            var aside = path + ".broken";
            EngineLog.Error($"Preferences in {path} cannot be read and start anew; the old file becomes {aside}: {e.Message}");
            SetAside(path, aside);
        }
    }

    /// <summary>Once a frame: saves what has rested for a moment.</summary>
    internal static void RunFrame()
    {
        if (isChanged && Clock.RealTime - changedAt >= SecondsToSave)
            Save();
    }

    internal static void Close()
    {
        for (var tries = TriesAtOnce; tries > 0 && isChanged && file != null; tries--)
        {
            Save();
            if (isChanged)
                Thread.Sleep(MillisecondsBetweenTries);
        }

        if (isChanged && file != null)
            EngineLog.Error($"The last changes of the preferences are not in {file}.");
        Open(null);
    }

    private static byte[] ReadWhenFree(string path)
    {
        for (var tries = TriesAtOnce; ; tries--)
        {
            try
            {
                return File.ReadAllBytes(path);
            }
            catch (IOException) when (tries > 1)
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    private static void Set(string key, object value)
    {
        if (values.TryGetValue(key, out var old) && old.Equals(value))
            return;
        values[key] = value;
        Change();
    }

    private static void Change()
    {
        if (!isChanged)
            changedAt = Clock.RealTime;
        isChanged = true;
    }

    private static object Read(JsonElement value)
    {
        if (value.ValueKind == JsonValueKind.String)
            return value.GetString()!;
        return value.TryGetInt32(out var whole) ? whole : (object)value.GetSingle();
    }

    private static void Write(Stream stream)
    {
        using var writer = new Utf8JsonWriter(stream, new JsonWriterOptions { Indented = true });
        writer.WriteStartObject();
        foreach (var (key, value) in values)
        {
            writer.WritePropertyName(key);
            if (value is int whole)
                writer.WriteNumberValue(whole);
            else if (value is float number)
                writer.WriteRawValue(Format(number));
            else
                writer.WriteStringValue((string)value);
        }

        writer.WriteEndObject();
    }

    // The point tells fractions from whole numbers when the file is read again.
    private static string Format(float value)
    {
        var text = (float.IsFinite(value) ? value : 0).ToString("R", CultureInfo.InvariantCulture);
        return text.AsSpan().IndexOfAny('.', 'E') < 0 ? text + ".0" : text;
    }

    private static void SetAside(string path, string aside)
    {
        try
        {
            File.Move(path, aside, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"{path} cannot be moved: {e.Message}");
        }
    }
}
