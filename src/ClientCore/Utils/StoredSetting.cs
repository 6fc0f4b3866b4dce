using System.Globalization;

namespace Solvane.ClientCore.Utils;

/// <summary>A number, text or flag that stays on the player's device; all of them are listed in <see cref="StoredSettings"/>.</summary>
/// <example><c>StoredSettings.LastPlayerUid.Value = "42";</c></example>
public sealed class StoredSetting<T>(string key, T whenMissing)
    where T : notnull
{
    public string Key { get; } = key;

    public bool IsStored => Preferences.Has(Key);

    public T Value
    {
        get => (T)(object)(whenMissing switch
        {
            int number => Preferences.GetInt(Key, number),
            long number => long.TryParse(Preferences.GetText(Key, ""), CultureInfo.InvariantCulture, out long stored) ? stored : number,
            float number => Preferences.GetFloat(Key, number),
            string text => Preferences.GetText(Key, text),
            bool flag => Preferences.GetInt(Key, flag ? 1 : 0) == 1,
            _ => throw Unknown(),
        });
        set
        {
            switch (value)
            {
                case int number:
                    Preferences.SetInt(Key, number);
                    break;
                case long number:
                    Preferences.SetText(Key, number.ToString(CultureInfo.InvariantCulture));
                    break;
                case float number:
                    Preferences.SetFloat(Key, number);
                    break;
                case string text:
                    Preferences.SetText(Key, text);
                    break;
                case bool flag:
                    Preferences.SetInt(Key, flag ? 1 : 0);
                    break;
                default:
                    throw Unknown();
            }
        }
    }

    public void Clear() => Preferences.Delete(Key);

    private static NotSupportedException Unknown() => new($"Settings of {typeof(T).Name} cannot be stored");
}
