using System.Buffers;
using System.Globalization;
using System.Text.Json;

namespace Solvane.Engine;

/// <summary>Settings kept on this machine.</summary>
public static class Preferences
{
    /// <summary>Ends the name of the copy that the settings come from when their file cannot be read.</summary>
    private const string CopyExtension = ".copy";

    private const double SecondsToSave = 1;

    /// <summary>Virus scanners and backups hold a file for a moment. There is no later frame to try again when the program starts or ends.</summary>
    private const int TriesAtOnce = 10;

    private const int MillisecondsBetweenTries = 100;

    private static readonly Dictionary<string, object> values = [];
    private static string? file;
    private static double changedAt;
    private static bool isChanged;
    private static bool hasFailed;

    /// <summary>Ends with what has kept the file from being written, or with null.</summary>
    private static Task<string?>? saving;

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

    /// <summary>
    /// Writes changes to the disk now instead of a moment later, beside the running frames. What cannot be written is tried again a second
    /// later.
    /// </summary>
    public static void Save()
    {
        if (!isChanged || file == null)
            return;
        if (saving != null)
        {
            // Due as soon as the disk is done with the last one.
            changedAt = 0;
            return;
        }

        isChanged = false;
        saving = Start(file, Write());
    }

    /// <summary>Reads the file and keeps it up to date. Without a file nothing outlives the program.</summary>
    internal static void Open(string? path)
    {
        saving?.Wait();
        saving = null;
        values.Clear();
        (file, isChanged, hasFailed) = (path, false, false);
        if (path != null && !TryRead(path) && TryRead(path + CopyExtension))
            Change();
    }

    /// <summary>Once a frame: saves what has rested for a moment.</summary>
    internal static void RunFrame()
    {
        NoteEndOfSave();
        if (isChanged && Clock.RealTime - changedAt >= SecondsToSave)
            Save();
    }

    internal static void Close()
    {
        for (var tries = TriesAtOnce; tries > 0 && (isChanged || saving != null) && file != null; tries--)
        {
            Save();
            saving?.Wait();
            NoteEndOfSave();
            if (hasFailed)
                Thread.Sleep(MillisecondsBetweenTries);
        }

        if (isChanged && file != null)
            ProgramLog.Error($"The last changes of the preferences are not in {file}.");
        Open(null);
    }

    /// <summary>What could not be written is still to be written.</summary>
    private static void NoteEndOfSave()
    {
        if (saving is not { IsCompleted: true } ended)
            return;
        saving = null;
        if (ended.Result is not { } problem)
        {
            hasFailed = false;
            return;
        }

        if (!hasFailed)
            ProgramLog.Warning($"Preferences cannot be written to {file} yet: {problem}");
        hasFailed = isChanged = true;
        changedAt = Clock.RealTime;
    }

    /// <summary>In a method of its own: what a thread is given would otherwise be made whenever something might be to save.</summary>
    private static Task<string?> Start(string path, byte[] content) => Task.Run(() =>
    {
        var problem = Replace(path, content);
        // A copy that is missing costs nothing yet.
        if (problem == null)
            Replace(path + CopyExtension, content);
        return problem;
    });

    /// <summary>Replaces the file as a whole, so that a crash leaves either the old one or the new one.</summary>
    private static string? Replace(string path, byte[] content)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            var next = path + ".new";
            using (var stream = File.Create(next))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }

            File.Move(next, path, overwrite: true);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e.Message;
        }
    }

    private static bool TryRead(string path)
    {
        if (!File.Exists(path))
            return false;
        try
        {
            using var document = JsonDocument.Parse(ReadWhenFree(path));
            foreach (var property in document.RootElement.EnumerateObject())
                values[property.Name] = Read(property.Value);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException or FormatException)
        {
            values.Clear();
            var aside = path + ".broken";
            ProgramLog.Error($"Preferences in {path} cannot be read, and the file becomes {aside}: {e.Message}");
            SetAside(path, aside);
            return false;
        }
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

    private static byte[] Write()
    {
        var content = new ArrayBufferWriter<byte>();
        using var writer = new Utf8JsonWriter(content, new JsonWriterOptions { Indented = true });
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
        writer.Flush();
        return content.WrittenSpan.ToArray();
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
            ProgramLog.Error($"{path} cannot be moved: {e.Message}");
        }
    }
}
