using System.ComponentModel;
using System.Diagnostics;

namespace Solvane.Engine.Platform;

/// <summary>The devices of one machine. The engine reaches them only through this.</summary>
public interface IPlatform
{
    IDisplay Display { get; }

    IInputDevice Input { get; }

    ISoundDevice Sound { get; }

    IClock Clock { get; }

    /// <inheritdoc cref="Application.ReturnMemory"/>
    void ReturnMemory()
    {
    }

    /// <summary>Gives the system back the memory of pictures that are gone, beside the running frames.</summary>
    void ReturnFreed()
    {
    }

    /// <summary>Whether the system shows notices of programs that are not in front.</summary>
    bool CanShowNotices => false;

    /// <summary>Lets the system tell the player something, beside whatever else is on the screen.</summary>
    void ShowNotice(string title, string text)
    {
    }

    /// <summary>Takes back what the system still shows.</summary>
    void ClearNotices()
    {
    }

    /// <summary>How many bytes can still be written in this folder.</summary>
    long FreeSpace(string folder) => new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace;

    /// <summary>Hands an address or a file to the program that the player's system has for it.</summary>
    bool OpenAddress(string address)
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo(address) { UseShellExecute = true });
            return true;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or FileNotFoundException)
        {
            // What follows the question mark can be a secret, and the message repeats it.
            ProgramLog.Warning($"Nothing opens {address.Split('?')[0]} ({e.GetType().Name}).");
            return false;
        }
    }
}
