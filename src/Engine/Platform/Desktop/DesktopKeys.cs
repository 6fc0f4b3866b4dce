/*
 * Translates Raylib's keys, which are named after their places on an American keyboard, into
 * engine codes that follow what is printed on the player's keys. Read fetches the present printing
 * and rebuilds All when it has changed; Follow, called in each input poll, repeats this at
 * intervals. The state is static, so everyone who looks up a key sees the same table.
 */
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>The window's keys and the engine's codes for them.</summary>
internal static class DesktopKeys
{
    private const int MillisecondsBetweenLooks = 500;

    /// <summary>
    /// The code a key gets when PrintedKeys has none for it. A key may stand here once, or
    /// ToDictionary in Read throws.
    /// </summary>
    private static readonly (KeyboardKey Key, KeyCode Code)[] american =
    [
        .. Run(KeyboardKey.A, KeyCode.A, 26),
        .. Run(KeyboardKey.Zero, KeyCode.Alpha0, 10),
        .. Run(KeyboardKey.Kp0, KeyCode.Keypad0, 10),
        .. Run(KeyboardKey.F1, KeyCode.F1, 12),
        (KeyboardKey.Space, KeyCode.Space),
        (KeyboardKey.Apostrophe, KeyCode.Quote),
        (KeyboardKey.Comma, KeyCode.Comma),
        (KeyboardKey.Minus, KeyCode.Minus),
        (KeyboardKey.Period, KeyCode.Period),
        (KeyboardKey.Slash, KeyCode.Slash),
        (KeyboardKey.Semicolon, KeyCode.Semicolon),
        (KeyboardKey.Equal, KeyCode.Equals),
        (KeyboardKey.LeftBracket, KeyCode.LeftBracket),
        (KeyboardKey.Backslash, KeyCode.Backslash),
        (KeyboardKey.RightBracket, KeyCode.RightBracket),
        (KeyboardKey.Grave, KeyCode.BackQuote),
        (KeyboardKey.Escape, KeyCode.Escape),
        (KeyboardKey.Enter, KeyCode.Return),
        (KeyboardKey.Tab, KeyCode.Tab),
        (KeyboardKey.Backspace, KeyCode.Backspace),
        (KeyboardKey.Insert, KeyCode.Insert),
        (KeyboardKey.Delete, KeyCode.Delete),
        (KeyboardKey.Right, KeyCode.RightArrow),
        (KeyboardKey.Left, KeyCode.LeftArrow),
        (KeyboardKey.Down, KeyCode.DownArrow),
        (KeyboardKey.Up, KeyCode.UpArrow),
        (KeyboardKey.PageUp, KeyCode.PageUp),
        (KeyboardKey.PageDown, KeyCode.PageDown),
        (KeyboardKey.Home, KeyCode.Home),
        (KeyboardKey.End, KeyCode.End),
        (KeyboardKey.CapsLock, KeyCode.CapsLock),
        (KeyboardKey.ScrollLock, KeyCode.ScrollLock),
        (KeyboardKey.NumLock, KeyCode.Numlock),
        (KeyboardKey.Pause, KeyCode.Pause),
        (KeyboardKey.KpDecimal, KeyCode.KeypadPeriod),
        (KeyboardKey.KpDivide, KeyCode.KeypadDivide),
        (KeyboardKey.KpMultiply, KeyCode.KeypadMultiply),
        (KeyboardKey.KpSubtract, KeyCode.KeypadMinus),
        (KeyboardKey.KpAdd, KeyCode.KeypadPlus),
        (KeyboardKey.KpEnter, KeyCode.KeypadEnter),
        (KeyboardKey.KpEqual, KeyCode.KeypadEquals),
        (KeyboardKey.LeftShift, KeyCode.LeftShift),
        (KeyboardKey.LeftControl, KeyCode.LeftControl),
        (KeyboardKey.LeftAlt, KeyCode.LeftAlt),
        (KeyboardKey.LeftSuper, KeyCode.LeftCommand),
        (KeyboardKey.RightShift, KeyCode.RightShift),
        (KeyboardKey.RightControl, KeyCode.RightControl),
        (KeyboardKey.RightAlt, KeyCode.RightAlt),
        (KeyboardKey.RightSuper, KeyCode.RightCommand),
    ];

    private static string printed = "";
    private static long nextLook;

    /// <summary>The wheel and the buttons at the thumb, which players can use like keys.</summary>
    public static (MouseButton Button, KeyCode Code)[] Buttons { get; } =
        [.. Enumerable.Range(0, 5).Select(i => (MouseButton.Middle + i, KeyCode.Mouse2 + i))];

    /// <summary>Empty without a window.</summary>
    public static Dictionary<KeyboardKey, KeyCode> All { get; private set; } = [];

    /// <summary>
    /// A key that is not in the table gives the enum's zero value.
    /// </summary>
    public static KeyCode Code(KeyboardKey key) => All.GetValueOrDefault(key);

    /// <summary>Learns what stands on the keys.</summary>
    public static void Read()
    {
        // Set before the comparison, so that an unchanged keyboard also waits for the next look.
        nextLook = Environment.TickCount64 + MillisecondsBetweenLooks;
        var present = PrintedKeys.Read();
        if (present == printed)
            return;
        printed = present;
        var codes = PrintedKeys.Codes(printed);
        // Keys come from the American table and just their codes change: if codes has Z for
        // KeyboardKey.Y, that key gives Z, and without an entry it gives Y. A new dictionary
        // replaces the old one whole.
        All = american.ToDictionary(one => one.Key, one => codes.GetValueOrDefault(one.Key, one.Code));
    }

    /// <summary>
    /// Looks now and then whether the player has switched to another keyboard. A key that is held down stays what it was when it went down.
    /// </summary>
    public static void Follow()
    {
        // The time is tested first, so the keys are gone through just when a look is due. A held
        // key puts the look off without moving nextLook: due at 1500 with a key down until 1800,
        // it happens in the first call after that. Changing codes in mid-press would release
        // another code than was pressed.
        if (Environment.TickCount64 >= nextLook && !All.Keys.Any(static key => Raylib.IsKeyDown(key)))
            Read();
    }

    /// <summary>
    /// Pairs neighbours by counting both enums up together, so Run(Zero, Alpha0, 10) ends with Zero
    /// + 9 and Alpha0 + 9. Both must number the range without gaps and in the same order.
    /// </summary>
    private static IEnumerable<(KeyboardKey Key, KeyCode Code)> Run(KeyboardKey key, KeyCode code, int count) =>
        Enumerable.Range(0, count).Select(i => (key + i, code + i));
}
