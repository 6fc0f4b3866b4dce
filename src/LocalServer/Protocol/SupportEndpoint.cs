using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using HttpRequest = Microsoft.AspNetCore.Http.HttpRequest;

namespace Solvane.LocalServer.Protocol;

/// <summary>Keeps what players write to support in a file, since nobody answers them here.</summary>
internal static class SupportEndpoint
{
    public const string FileName = "support-tickets.txt";

    /// <summary>Anybody can write without signing in, and must not fill the disk.</summary>
    private const int MostBytes = 16 << 20;

    /// <summary>What clients take for a yes.</summary>
    private const string Taken = "0";

    private static readonly Lock writing = new();

    public static void Map(WebApplication app, string dataFolder) => app.MapPost("/support", async (HttpRequest request) =>
    {
        IFormCollection form = await request.ReadFieldsAsync();
        if (string.IsNullOrWhiteSpace(form["email"]) || string.IsNullOrWhiteSpace(form["info"]))
            return Results.Text("1", statusCode: StatusCodes.Status400BadRequest);
        string ticket = string.Concat(form.Select(field => $"{field.Key}: {field.Value}\n"));
        return TryKeep(dataFolder, ticket) ? Results.Text(Taken) : Results.Text("1", statusCode: StatusCodes.Status507InsufficientStorage);
    });

    /// <summary>Adds the ticket to the file, unless that is full.</summary>
    private static bool TryKeep(string dataFolder, string ticket)
    {
        // Two requests cannot have the file open at the same time.
        lock (writing)
        {
            Directory.CreateDirectory(dataFolder);
            string file = Path.Combine(dataFolder, FileName);
            PrivateFile.Secure(file);
            if (new FileInfo(file) is { Exists: true, Length: > MostBytes })
                return false;
            File.AppendAllText(file, $"{ticket}\n");
            return true;
        }
    }
}
