using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>
/// Hears each press and release of a pointer's button, each step of its wheel and each typed letter. The display library keeps only how the
/// buttons stand after a poll, the last step, and 16 letters. That loses the clicks of touch pads, which are down for less than a
/// millisecond, most of a turn of the wheel when frames are slow, and the end of what dictation and password stores type at once. So the
/// events are taken where that library gets them itself.
/// </summary>
internal static unsafe class InputEvents
{
    private const int WindowProcedure = -4;
    private const int Buttons = 3;
    private const string Loss = "Very quick clicks, letters and turns of the wheel may be lost";

    /// <summary>What Windows tells for one step of the wheel.</summary>
    private const float WheelStep = 120;

    private static readonly bool[] pressed = new bool[Buttons];
    private static readonly bool[] released = new bool[Buttons];
    private static readonly InputFrame typed = new();

    private static Vector2? pressedAt;
    private static Vector2? releasedAt;
    private static Vector2 turned;

    /// <summary>The function that heard the events before, and is still called first.</summary>
    private static nint next;
    private static nint nextOfWheel;
    private static nint nextOfLetters;

    /// <summary>In pixels from the lower left.</summary>
    public static Vector2 Pointer => new Vector2(Raylib.GetMouseX(), Raylib.GetScreenHeight() - Raylib.GetMouseY()) * ScreenPoints.Pixels;

    /// <summary>Begins to hear those of the open window.</summary>
    public static void Listen()
    {
        if (OperatingSystem.IsWindows())
        {
            next = SetWindowLongPtr((nint)Raylib.GetWindowHandle(), WindowProcedure,
                (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&OnMessage);
        }
        else if (HiddenFunctions.Find(
            ["glfwGetCurrentContext", "glfwSetMouseButtonCallback", "glfwSetScrollCallback", "glfwSetCharCallback"], Loss)
            is [var getWindow, var hearButtons, var hearWheel, var hearLetters])
        {
            nint window = ((delegate* unmanaged[Cdecl]<nint>)getWindow)();
            next = ((delegate* unmanaged[Cdecl]<nint, nint, nint>)hearButtons)(
                window, (nint)(delegate* unmanaged[Cdecl]<nint, int, int, int, void>)&OnButton);
            nextOfWheel = ((delegate* unmanaged[Cdecl]<nint, nint, nint>)hearWheel)(
                window, (nint)(delegate* unmanaged[Cdecl]<nint, double, double, void>)&OnWheel);
            nextOfLetters = ((delegate* unmanaged[Cdecl]<nint, nint, nint>)hearLetters)(
                window, (nint)(delegate* unmanaged[Cdecl]<nint, uint, void>)&OnLetter);
        }
    }

    /// <summary>Adds what happened since the last call.</summary>
    public static void MoveTo(InputFrame collected)
    {
        for (var i = 0; i < Buttons; i++)
        {
            collected.ButtonPressed[i] |= pressed[i];
            collected.ButtonReleased[i] |= released[i];
            pressed[i] = released[i] = false;
        }

        collected.PressedAt ??= pressedAt;
        collected.ReleasedAt ??= releasedAt;
        pressedAt = releasedAt = null;
        // Where nobody tells of the events there is still the last step.
        collected.Wheel += next == 0 ? Raylib.GetMouseWheelMoveV() : turned;
        turned = default;
        KeepTyped();
        collected.AddTyped(typed);
        typed.Clear();
    }

    private static void Note(int button, bool isDown)
    {
        if (button is >= 0 and < Buttons)
            (isDown ? pressed : released)[button] = true;
        if (isDown && Array.Find(DesktopKeys.Buttons, one => (int)one.Button == button).Code is var key and not KeyCode.None)
            typed.Press(key);
        if (button == 0 && isDown)
            pressedAt = Pointer;
        else if (button == 0)
            releasedAt = Pointer;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnButton(nint window, int button, int action, int modifiers)
    {
        ((delegate* unmanaged[Cdecl]<nint, int, int, int, void>)next)(window, button, action, modifiers);
        Note(button, action != 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnWheel(nint window, double across, double up)
    {
        ((delegate* unmanaged[Cdecl]<nint, double, double, void>)nextOfWheel)(window, across, up);
        turned += new Vector2((float)across, (float)up);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnLetter(nint window, uint letter)
    {
        ((delegate* unmanaged[Cdecl]<nint, uint, void>)nextOfLetters)(window, letter);
        KeepTyped();
    }

    /// <summary>Makes room in the display library for what is typed next.</summary>
    private static void KeepTyped()
    {
        // On Windows this comes before the display library has the letter of the last key: what it has is older than all keys.
        if (OperatingSystem.IsWindows())
            KeepLetters();
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            if (DesktopKeys.Code((KeyboardKey)key) is var code and not KeyCode.None)
                typed.Press(code);
        }

        KeepLetters();
    }

    private static void KeepLetters()
    {
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
        {
            // Some input programs send the halves of a letter one by one.
            if (Rune.IsValid(letter))
                typed.Text.Append(char.ConvertFromUtf32(letter));
        }
    }

    [UnmanagedCallersOnly]
    private static nint OnMessage(nint window, uint message, nint first, nint second)
    {
        const uint Letter = 0x102, LeftDown = 0x201, LeftUp = 0x202,
            RightDown = 0x204, RightUp = 0x205, MiddleDown = 0x207, MiddleUp = 0x208,
            Wheel = 0x20A, WheelAcross = 0x20E;
        switch (message)
        {
            case Letter:
                // The last one is with the display library already, this one not yet.
                KeepTyped();
                break;
            case LeftDown or LeftUp:
                Note(0, message == LeftDown);
                break;
            case RightDown or RightUp:
                Note(1, message == RightDown);
                break;
            case MiddleDown or MiddleUp:
                Note(2, message == MiddleDown);
                break;
            case Wheel:
                turned.Y += (short)(first >> 16) / WheelStep;
                break;
            case WheelAcross:
                turned.X -= (short)(first >> 16) / WheelStep;
                break;
        }

        return CallWindowProc(next, window, message, first, second);
    }

    [DllImport("user32.dll", EntryPoint = "SetWindowLongPtrW")]
    private static extern nint SetWindowLongPtr(nint window, int index, nint value);

    [DllImport("user32.dll", EntryPoint = "CallWindowProcW")]
    private static extern nint CallWindowProc(nint procedure, nint window, uint message, nint first, nint second);
}
