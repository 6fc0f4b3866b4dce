namespace Solvane.LocalServer.Tests;

/// <summary>The server with the commands of these tests as a program of its own, for a test that kills it.</summary>
public static class Program
{
    public static async Task Main(string[] arguments)
    {
        await using GameServer server = await GameServer.StartAsync(TestServer.OptionsFor(arguments[0]));
        Console.WriteLine(server.Address);
        // Ends with whoever started it, even when that was killed itself.
        await Console.In.ReadToEndAsync();
    }
}
