using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Solvane.ClientFramework.Utils;

/// <summary>Writes a JSON tree so that reading it back gives the same kinds.</summary>
internal static class JsonText
{
    private static readonly JsonWriterOptions compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly JsonWriterOptions readable = compact with { Indented = true, NewLine = "\n" };

    public static string Write(JsonData data, bool indented)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, indented ? readable : compact))
            Write(writer, data);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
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
