using System.Runtime.InteropServices;

namespace Solvane.Desktop;

/// <summary>Whoever starts the game again has lost sight of it, so the one that runs already comes to the front.</summary>
internal static class SecondStart
{
    private const int AnyProgram = -1;
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(0.5);

    /// <returns>Null when another game keeps the folder, and comes to the front.</returns>
    /// <exception cref="IOException">The folder cannot be used; the message tells what to do.</exception>
    public static FolderClaim? Claim(string folder)
    {
        try
        {
            return new FolderClaim(folder);
        }
        catch (IOException)
        {
            // On Windows only the program that the player has just started may choose who comes to the front.
            if (OperatingSystem.IsWindows())
                _ = AllowSetForegroundWindow(AnyProgram);
            if (FolderClaim.CallOwner(folder, patience))
            {
                Console.WriteLine($"The game runs already with {folder}, and comes to the front. Another one needs another folder: --data.");
                return null;
            }
        }

        // The player may have left the other game just before, and it has ended meanwhile.
        return new FolderClaim(folder);
    }

    public static Timer HearCalls(FolderClaim claim) => new(
        _ =>
        {
            if (!Application.IsQuitting && claim.TakeCall())
                MessageQueue.InvokeAction(Application.ComeToFront);
        },
        null, pause, pause);

    [DllImport("user32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static extern bool AllowSetForegroundWindow(int process);
}
