namespace Solvane.Game.Settings;

/// <summary>The keys that actions can have. Escape leads back, and keys that are held with others do nothing alone.</summary>
public static class KeybindValidTypes
{
    // Also those that have no name: keys of the system, printing, and the first two mouse buttons.
    private static readonly HashSet<int> invalidMap =
    [
        (int)KeyCode.None, (int)KeyCode.Escape, .. Enumerable.Range((int)KeyCode.CapsLock, 13), 316, 317, 318, 319, 323, 324,
    ];

    public static bool IsValid(KeyCode keyCode) => !invalidMap.Contains((int)keyCode);
}
