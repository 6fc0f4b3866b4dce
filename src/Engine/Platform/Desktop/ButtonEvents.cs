using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>
/// Hears each press and release of a pointer's button. The display library keeps only how the buttons stand after a poll, which loses the
/// clicks of touch pads: they are down for less than a millisecond. So the events are taken where that library gets them itself.
/// </summary>
internal static unsafe class ButtonEvents
{
    private const int WindowProcedure = -4;
    private const int Buttons = 3;

    private static readonly bool[] pressed = new bool[Buttons];
    private static readonly bool[] released = new bool[Buttons];

    /// <summary>Who heard the events before, and is told of them first.</summary>
    private static nint next;

    /// <summary>Begins to hear those of the open window.</summary>
    public static void Listen()
    {
        if (OperatingSystem.IsWindows())
        {
            next = SetWindowLongPtr((nint)Raylib.GetWindowHandle(), WindowProcedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&OnMessage);
        }
        else if (HiddenFunctions.Find("glfwGetCurrentContext", "glfwSetMouseButtonCallback") is [var getWindow, var setCallback])
        {
            nint window = ((delegate* unmanaged[Cdecl]<nint>)getWindow)();
            next = ((delegate* unmanaged[Cdecl]<nint, nint, nint>)setCallback)(
                window, (nint)(delegate* unmanaged[Cdecl]<nint, int, int, int, void>)&OnButton);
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
    }

    private static void Note(int button, bool isDown)
    {
        if (button is >= 0 and < Buttons)
            (isDown ? pressed : released)[button] = true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnButton(nint window, int button, int action, int modifiers)
    {
        ((delegate* unmanaged[Cdecl]<nint, int, int, int, void>)next)(window, button, action, modifiers);
        Note(button, action != 0);
    }

    [UnmanagedCallersOnly]
    private static nint OnMessage(nint window, uint message, nint first, nint second)
    {
        const uint LeftDown = 0x201, LeftUp = 0x202, RightDown = 0x204, RightUp = 0x205, MiddleDown = 0x207, MiddleUp = 0x208;
        switch (message)
        {
            case LeftDown or LeftUp:
                Note(0, message == LeftDown);
                break;
            case RightDown or RightUp:
                Note(1, message == RightDown);
                break;
            case MiddleDown or MiddleUp:
                Note(2, message == MiddleDown);
                break;
        }

        return CallWindowProc(next, window, message, first, second);
    }

    [DllImport("user32.dll", EntryPoint = "SetWindowLongPtrW")]
    private static extern nint SetWindowLongPtr(nint window, int index, nint value);

    [DllImport("user32.dll", EntryPoint = "CallWindowProcW")]
    private static extern nint CallWindowProc(nint procedure, nint window, uint message, nint first, nint second);
}
