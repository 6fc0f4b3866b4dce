namespace Solvane.Engine;

/// <summary>Settings kept on this machine.</summary>
public static class Preferences
{
    private const double SecondsToSave = 1;

    private static readonly Dictionary<string, object> values = [];
    private static PreferencesFile? file;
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
        saving = file.Save(values);
    }

    /// <summary>Reads the file and keeps it up to date. Without a file nothing outlives the program.</summary>
    internal static void Open(string? path)
    {
        saving?.Wait();
        saving = null;
        values.Clear();
        (file, isChanged, hasFailed) = (path == null ? null : new PreferencesFile(path), false, false);
        if (file != null && !file.TryRead(values) && file.TryReadCopy(values))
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
        for (var tries = HeldFile.Tries; tries > 0 && (isChanged || saving != null) && file != null; tries--)
        {
            Save();
            saving?.Wait();
            NoteEndOfSave();
            if (hasFailed)
                Thread.Sleep(HeldFile.MillisecondsBetweenTries);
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
}
