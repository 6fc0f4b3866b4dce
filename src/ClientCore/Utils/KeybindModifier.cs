namespace Solvane.ClientCore.Utils;

public enum KeybindModifierType
{
    Control = 0,
    Shift = 1,
    Alt = 2,
    AltGr = 3,
    Command = 4,
    Apple = 5,
    MAX_SIZE = 6,
}

/// <summary>A family of keys that are held while another one is pressed, such as both shift keys.</summary>
public sealed class KeybindModifier
{
    /// <summary>No name of <see cref="KeyCode"/> stands for it, since not every keyboard has it.</summary>
    private const KeyCode AltGrKey = (KeyCode)313;

    /// <summary>In the order of their types.</summary>
    private static readonly KeybindModifier[] modifiers =
    [
        new(KeybindModifierType.Control, KeyCode.RightControl, KeyCode.LeftControl),
        new(KeybindModifierType.Shift, KeyCode.RightShift, KeyCode.LeftShift),
        new(KeybindModifierType.Alt, KeyCode.RightAlt, KeyCode.LeftAlt),
        new(KeybindModifierType.AltGr, AltGrKey),
        new(KeybindModifierType.Command, KeyCode.RightCommand, KeyCode.LeftCommand),
        new(KeybindModifierType.Apple, KeyCode.RightCommand, KeyCode.LeftCommand),
    ];

    private readonly KeybindModifierType type;
    private readonly KeyCode[] keyCodes;

    private KeybindModifier(KeybindModifierType type, params KeyCode[] keyCodes) => (this.type, this.keyCodes) = (type, keyCodes);

    private int Flag => 1 << (int)type;

    public static KeybindModifier Get(KeybindModifierType type) => modifiers[(int)type];

    public static int GetFlagsFromModifiers(KeybindModifier[] held) => held.Aggregate(0, (flags, modifier) => flags | modifier.Flag);

    public static KeybindModifier[] GetModifiersFromFlags(int flags) => Array.FindAll(modifiers, modifier => (flags & modifier.Flag) != 0);

    /// <summary>Such as "Control+Shift".</summary>
    public static string GetString(KeybindModifier[] held) => string.Join('+', held.Select(modifier => modifier.type));

    /// <summary>What is held now.</summary>
    public static int GetKeyModifierFlags()
    {
        // Asked for in each frame, so it makes nothing.
        int flags = 0;
        foreach (KeybindModifier one in modifiers)
        {
            foreach (KeyCode key in one.keyCodes)
                flags |= Input.Held(key) ? one.Flag : 0;
        }

        return flags;
    }
}
