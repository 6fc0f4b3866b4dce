using System.Buffers;
using System.Globalization;
using System.Text.Json;

namespace Solvane.Engine;

/// <summary>Where settings are kept: one file, and a copy for the day when that cannot be read.</summary>
internal sealed class PreferencesFile(string path)
{
    private readonly string copy = path + ".copy";

    public override string ToString() => path;

    /// <summary>Adds what is in the file; false when there is none that can be read.</summary>
    public bool TryRead(Dictionary<string, object> values) => TryRead(path, values);

    /// <inheritdoc cref="TryRead(Dictionary{string, object})"/>
    public bool TryReadCopy(Dictionary<string, object> values) => TryRead(copy, values);

    /// <summary>Writes the values as they are now, beside the running frames.</summary>
    /// <returns>Ends with what has kept the file from being written, or with null.</returns>
    public Task<string?> Save(Dictionary<string, object> values)
    {
        var content = Write(values);
        return Task.Run(() =>
        {
            var problem = Replace(path, content);
            // A copy that is missing costs nothing yet.
            if (problem == null)
                Replace(copy, content);
            return problem;
        });
    }

    /// <summary>Replaces the file as a whole, so that a crash leaves either the old one or the new one.</summary>
    private static string? Replace(string file, byte[] content)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            var next = file + ".new";
            using (var stream = File.Create(next))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }

            File.Move(next, file, overwrite: true);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e.Message;
        }
    }

    private static bool TryRead(string file, Dictionary<string, object> values)
    {
        if (!File.Exists(file))
            return false;
        try
        {
            using var document = JsonDocument.Parse(HeldFile.WhenFree(() => File.ReadAllBytes(file)));
            foreach (var property in document.RootElement.EnumerateObject())
                values[property.Name] = Read(property.Value);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException
            or JsonException or InvalidOperationException or FormatException)
        {
            values.Clear();
            var aside = file + ".broken";
            ProgramLog.Error($"Preferences in {file} cannot be read, and the file becomes {aside}: {e.Message}");
            SetAside(file, aside);
            return false;
        }
    }

    private static void SetAside(string file, string aside)
    {
        try
        {
            File.Move(file, aside, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            ProgramLog.Error($"{file} cannot be moved: {e.Message}");
        }
    }

    private static object Read(JsonElement value)
    {
        if (value.ValueKind == JsonValueKind.String)
            return value.GetString()!;
        return value.TryGetInt32(out var whole) ? whole : (object)value.GetSingle();
    }

    private static byte[] Write(Dictionary<string, object> values)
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
}
