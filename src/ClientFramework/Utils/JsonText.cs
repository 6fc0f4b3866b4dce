using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Solvane.ClientFramework.Utils;

/// <summary>Writes a JSON tree so that reading it back gives the same kinds.</summary>
internal static class JsonText
{
    /// <summary>A longer text leaves no buffer behind for the next one.</summary>
    private const int LargestKept = 1 << 20;

    private static readonly JsonWriterOptions compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly JsonWriterOptions readable = compact with { Indented = true, NewLine = "\n" };

    /// <summary>
    /// Players are written with every command, and a buffer that has to grow for each of them costs as much as the writing.
    /// </summary>
    [ThreadStatic]
    private static ArrayBufferWriter<byte>? kept;

    public static string Write(JsonData data, bool indented)
    {
        ArrayBufferWriter<byte> buffer = kept ?? new ArrayBufferWriter<byte>();
        kept = null;
        using (var writer = new Utf8JsonWriter(buffer, indented ? readable : compact))
            Write(writer, data);
        string text = Encoding.UTF8.GetString(buffer.WrittenSpan);
        buffer.ResetWrittenCount();
        kept = buffer.Capacity <= LargestKept ? buffer : null;
        return text;
    }

    private static void Write(Utf8JsonWriter writer, JsonData? data)
    {
        switch (data?.Kind ?? JsonKind.None)
        {
            case JsonKind.None:
                writer.WriteNullValue();
                break;
            case JsonKind.Object:
                writer.WriteStartObject();
                foreach (var (name, value) in data!.Members)
                {
                    writer.WritePropertyName(name);
                    Write(writer, value);
                }
                writer.WriteEndObject();
                break;
            case JsonKind.Array:
                writer.WriteStartArray();
                foreach (JsonData? item in data!.Items)
                    Write(writer, item);
                writer.WriteEndArray();
                break;
            case JsonKind.String:
                writer.WriteStringValue((string)data);
                break;
            case JsonKind.Boolean:
                writer.WriteBooleanValue((bool)data);
                break;
            case JsonKind.Double:
                writer.WriteRawValue(Fraction((double)data));
                break;
            default:
                writer.WriteNumberValue((long)data);
                break;
        }
    }

    /// <summary>Without a fraction or exponent the number would come back as a whole one.</summary>
    private static string Fraction(double value)
    {
        string text = value.ToString("R", CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny('.', 'E') || !double.IsFinite(value) ? text : text + ".0";
    }
}
