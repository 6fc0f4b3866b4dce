using System.Runtime.InteropServices;
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>
/// What stands on the keys of this keyboard. The display library names them by their places on an American one, where others have another
/// letter: Germans would find Y on their Z, and the French A on their Q.
/// </summary>
internal static unsafe class PrintedKeys
{
    private const uint PlaceToKey = 1;
    private const uint KeyToLetter = 2;
    private const string Loss = "Keys may be taken for those at the same places of an American keyboard";

    /// <summary>
    /// The American keys that bear something else elsewhere, row by row, and the number that Windows has for the place of each first one.
    /// </summary>
    private static readonly (string Letters, uint Place)[] rows = [("QWERTYUIOP[]", 0x10), ("ASDFGHJKL;'`", 0x1E), (@"\ZXCVBNM,./", 0x2B)];

    /// <summary>
    /// The codes of those keys. One with a letter of another script, such as Cyrillic, bears the American one as well, and is left out.
    /// </summary>
    public static Dictionary<KeyboardKey, KeyCode> Find()
    {
        var getName = HiddenFunctions.Find(["glfwGetKeyName"], Loss) is [var function] ? function : 0;
        var found = new Dictionary<KeyboardKey, KeyCode>();
        foreach (var (letters, place) in rows)
        {
            for (var i = 0; i < letters.Length; i++)
            {
                var printed = char.ToUpperInvariant(OperatingSystem.IsWindows() ? Read(place + (uint)i) : Read(letters[i], getName));
                if (Array.Exists(rows, row => row.Letters.Contains(printed)))
                    found[(KeyboardKey)letters[i]] = (KeyCode)char.ToLowerInvariant(printed);
            }
        }

        return found;
    }

    private static char Read(uint place) => (char)MapVirtualKey(MapVirtualKey(place, PlaceToKey), KeyToLetter);

    private static char Read(char american, nint getName) =>
        getName != 0 && Marshal.PtrToStringUTF8(((delegate* unmanaged[Cdecl]<int, int, nint>)getName)(american, 0)) is [var letter]
            ? letter
            : american;

    [DllImport("user32.dll", EntryPoint = "MapVirtualKeyW")]
    private static extern uint MapVirtualKey(uint code, uint kind);
}
