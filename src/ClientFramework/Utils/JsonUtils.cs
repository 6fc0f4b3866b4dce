using System.Text.Json;

namespace Solvane.ClientFramework.Utils;

/// <summary>Turns text into JSON values; a syntax error is logged and gives null.</summary>
public static class JsonUtils
{
    private static readonly JsonSerializerOptions byField = new() { IncludeFields = true };

    public static JsonData? ConvertToJsonData(string? text)
    {
        try
        {
            return text == null ? null : JsonData.Parse(text);
        }
        catch (JsonException e)
        {
            FrameworkLogger.Exception(e);
            return null;
        }
    }

    /// <summary>A new T whose fields and properties take the object's members of the same names; null on any failure.</summary>
    public static T? ConvertToObject<T>(string? text)
    {
        try
        {
            return text == null ? default : JsonSerializer.Deserialize<T>(text, byField);
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
            return default;
        }
    }
}
