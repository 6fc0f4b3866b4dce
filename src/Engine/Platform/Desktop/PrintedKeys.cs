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

    /// <summary>Tells the name of a key; 0 on Windows, and where the display library hides it.</summary>
    private static readonly nint getName = HiddenFunctions.Find(["glfwGetKeyName"], Loss) is [var function] ? function : 0;

    /// <summary>What those keys bear now, row by row.</summary>
    public static string Read() => string.Create(rows.Sum(static row => row.Letters.Length), 0, static (printed, next) =>
    {
        foreach (var (letters, place) in rows)
        {
            for (var i = 0; i < letters.Length; i++)
                printed[next++] = char.ToUpperInvariant(OperatingSystem.IsWindows() ? Read(place + (uint)i) : Read(letters[i]));
        }
    });

    /// <summary>
    /// The codes of keys that bear these letters. One with a letter of another script, such as Cyrillic, bears the American one as well,
    /// and is left out.
    /// </summary>
    public static Dictionary<KeyboardKey, KeyCode> Codes(string printed)
    {
        var american = string.Concat(rows.Select(static row => row.Letters));
        return american.Zip(printed).Where(one => american.Contains(one.Second))
            .ToDictionary(static one => (KeyboardKey)one.First, static one => (KeyCode)char.ToLowerInvariant(one.Second));
    }

    private static char Read(uint place) => (char)MapVirtualKey(MapVirtualKey(place, PlaceToKey), KeyToLetter);

    private static char Read(char american)
    {
        var name = getName == 0 ? null : ((delegate* unmanaged[Cdecl]<int, int, byte*>)getName)(american, 0);
        return name != null && name[0] != 0 && name[1] == 0 ? (char)name[0] : american;
    }

    [DllImport("user32.dll", EntryPoint = "MapVirtualKeyW")]
    private static extern uint MapVirtualKey(uint code, uint kind);
}
