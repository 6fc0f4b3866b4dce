using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using HttpRequest = Microsoft.AspNetCore.Http.HttpRequest;

namespace Solvane.LocalServer.Protocol;

/// <summary>Keeps what players write to support in a file, since nobody answers them here.</summary>
internal static class SupportEndpoint
{
    public const string FileName = "support-tickets.txt";

    /// <summary>Takes the letters that come when the first file is full.</summary>
    private const string LatestFileName = "support-tickets-latest.txt";

    /// <summary>Of each file: anybody can write without signing in, and must not fill the disk.</summary>
    private const int MostBytes = 8 << 20;

    /// <summary>What clients take for a yes.</summary>
    private const string Taken = "0";

    private static readonly Lock writing = new();

    public static void Map(WebApplication app, string dataFolder) => app.MapPost("/support", async (HttpRequest request) =>
    {
        IFormCollection form = await request.ReadFieldsAsync();
        if (string.IsNullOrWhiteSpace(form["email"]) || string.IsNullOrWhiteSpace(form["info"]))
            return Results.Text("1", statusCode: StatusCodes.Status400BadRequest);
        string ticket = string.Concat(form.Select(field => $"{field.Key}: {field.Value}\n"));
        Keep(dataFolder, ticket);
        return Results.Text(Taken);
    });

    /// <summary>
    /// Adds the ticket to the first file, which stays as it is once it is full. From then on the latest letters make room for each other.
    /// </summary>
    private static void Keep(string dataFolder, string ticket)
    {
        // Two requests cannot have the file open at the same time.
        lock (writing)
        {
            Directory.CreateDirectory(dataFolder);
            string file = Path.Combine(dataFolder, FileName);
            if (IsFull(file))
            {
                file = Path.Combine(dataFolder, LatestFileName);
                if (IsFull(file))
                    File.Delete(file);
            }

            PrivateFile.Secure(file);
            File.AppendAllText(file, $"{ticket}\n");
        }
    }

    private static bool IsFull(string file) => new FileInfo(file) is { Exists: true, Length: > MostBytes };
}
