using System.Globalization;
using System.Text;

namespace Solvane.ClientFramework.Net;

/// <summary>Joins form-encoded parameters, for HTTP bodies and for command lines.</summary>
public sealed class HttpPostParamBuilder
{
    private readonly StringBuilder builder = new();

    /// <summary>A missing value is left out with a warning.</summary>
    public void AddParam(string key, string? value)
    {
        if (value == null)
        {
            FrameworkLogger.Warning($"Param: {key} does not have a value set, ignoring.");
            return;
        }
        if (builder.Length > 0)
            builder.Append('&');
        builder.Append(Uri.EscapeDataString(key)).Append('=').Append(Uri.EscapeDataString(value));
    }

    public void AddParam(string key, long value) => AddParam(key, value.ToString(CultureInfo.InvariantCulture));

    public void AddParam(string key, int value) => AddParam(key, (long)value);

    public void AddParam(string key, bool value) => AddParam(key, value ? "1" : "0");

    /// <summary>One parameter for each element, all under the same key, which the caller ends in "[]".</summary>
    public void AddArrayParam<T>(string key, IEnumerable<T> list)
    {
        foreach (T element in list)
            AddParam(key, Convert.ToString(element, CultureInfo.InvariantCulture));
    }

    public override string ToString() => builder.ToString();
}
