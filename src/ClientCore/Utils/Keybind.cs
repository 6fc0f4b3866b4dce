/*
 * Pairs a key with its modifiers and packs both into one int for storage, the key in the low 16
 * bits and the modifier flags above them. The static FromPrefs methods take that number apart
 * again.
 */
namespace Solvane.ClientCore.Utils;

/// <summary>A key, and what has to be held with it.</summary>
public sealed class Keybind
{
    public static readonly Keybind NONE = new(KeyCode.None);

    private const int KeyBits = 16;
    /// <summary>
    /// With Shift (flag 2) and key 313, GetPrefs gives 2 * 65536 + 313 = 131385; the mask returns
    /// 313 and the shift by 16 returns 2.
    /// </summary>
    private const int KeyMask = (1 << KeyBits) - 1;

    private readonly KeyCode keyCode;
    private readonly string name;

    public Keybind(KeyCode keyCode, params KeybindModifier[] modifiers)
    {
        this.keyCode = keyCode;
        // Without a key, modifiers mean nothing and are dropped.
        KeybindModifier[] held = keyCode == KeyCode.None ? [] : modifiers;
        ModifierFlags = KeybindModifier.GetFlagsFromModifiers(held);
        // Empty parts are left out, so a key without modifiers gets no leading plus.
        name = string.Join('+', new[] { KeybindModifier.GetString(held), KeyCodeToString(keyCode) }.Where(part => part.Length > 0));
    }

    public int ModifierFlags { get; }

    public static KeyCode GetKeyCodeFromPrefs(int prefs) => (KeyCode)(prefs & KeyMask);

    public static KeybindModifier[] GetModifiersFromPrefs(int prefs) => KeybindModifier.GetModifiersFromFlags(prefs >>> KeyBits);

    public static string KeyCodeToString(KeyCode keyCode) =>
        keyCode is >= KeyCode.Alpha0 and <= KeyCode.Alpha9 ? $"{keyCode - KeyCode.Alpha0}" : keyCode.ToString();

    public KeyCode GetKeyCode() => keyCode;

    /// <summary>All of it in one number, as it is stored.</summary>
    public int GetPrefs() => (int)keyCode | (ModifierFlags << KeyBits);

    /// <summary>Such as "Shift+W".</summary>
    public override string ToString() => name;
}
