namespace Solvane.ClientFramework.Utils;

/// <summary>Keeps a folder for one program, however that ends: a second one would write over what the first has stored.</summary>
public sealed class FolderClaim : IDisposable
{
    public const string FileName = "game.lock";

    /// <summary>Lies there while another program waits for an answer of the one that keeps the folder.</summary>
    private const string CallName = "game.call";

    private const int CallPause = 50;

    private readonly string call;
    private readonly FileStream held;

    /// <exception cref="IOException">The folder cannot be used; the message tells what to do.</exception>
    public FolderClaim(string folder)
    {
        call = Path.Combine(folder, CallName);
        try
        {
            Directory.CreateDirectory(folder);
            // On a disk that takes nothing, a claim that is free would look like one that is held.
            FileUtils.Probe(folder);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw Closed(folder, fault);
        }

        try
        {
            held = new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException fault)
        {
            throw new IOException($"Another game uses {folder}. Close it, or name another folder with --data.", fault);
        }
        catch (UnauthorizedAccessException fault)
        {
            throw Closed(folder, fault);
        }

        // Whoever called then has given up.
        TakeCall();
    }

    /// <summary>What whoever starts the program can do about a folder that takes nothing.</summary>
    public static IOException Closed(string folder, Exception fault) =>
        new(
            $"Nothing can be stored in {folder}: {fault.Message.TrimEnd('.')}. "
                + "Let the game write there, or name another folder with --data.",
            fault);

    /// <summary>Calls the program that keeps the folder.</summary>
    /// <returns>Whether it has heard the call in that time.</returns>
    public static bool CallOwner(string folder, TimeSpan patience)
    {
        string call = Path.Combine(folder, CallName);
        try
        {
            File.Create(call).Dispose();
            for (TimeSpan waited = default; waited < patience; waited += TimeSpan.FromMilliseconds(CallPause))
            {
                Thread.Sleep(CallPause);
                if (!File.Exists(call))
                    return true;
            }

            File.Delete(call);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Why the folder takes nothing is told by the claim that has failed.
        }

        return false;
    }

    /// <summary>Whether another program has called since the last time.</summary>
    public bool TakeCall()
    {
        if (!File.Exists(call))
            return false;
        try
        {
            File.Delete(call);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Dispose() => held.Dispose();
}
