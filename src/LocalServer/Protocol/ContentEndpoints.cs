using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using HttpRequest = Microsoft.AspNetCore.Http.HttpRequest;
using Microsoft.Extensions.FileProviders;

namespace Solvane.LocalServer.Protocol;

/// <summary>
/// Hands out content files with their checksums, the tree of bundles and the pictures of the news; takes diagnostics reports.
/// </summary>
internal static class ContentEndpoints
{
    public const string Pictures = "/news";

    private const string Checksum = ".md5";

    public static void Map(WebApplication app, ContentFiles content, LimitedLog log)
    {
        app.MapGet("/content/{version:int}/{name}", (string name) =>
        {
            bool wantsChecksum = name.EndsWith(Checksum, StringComparison.Ordinal);
            string? file = content.Find(wantsChecksum ? name[..^Checksum.Length] : name);
            if (file == null)
                return Results.Text($"There is no file {name}.", statusCode: StatusCodes.Status404NotFound);
            // As a stream it waits for its reader piece by piece. The web server would copy all of it at once, for each who never reads.
            return wantsChecksum ? Results.Text(content.Md5(file) + "\n")
                : Results.Stream(new MemoryStream(content.Read(file), writable: false), "application/octet-stream");
        });

        app.MapPost("/entry", async (HttpRequest request) =>
        {
            using var body = new StreamReader(request.Body);
            log.MessageLog($"Server: diagnostics: {await body.ReadToEndAsync()}");
            return Results.Text("""{"success":true}""", "application/json");
        });

        HandOutBundles(app, content.Bundles);
        HandOut(app, content.Pictures, Pictures);
    }

    /// <summary>
    /// The folder for players asks for bundles of another kind than a game that was built from its sources, and friends may have either.
    /// So whichever kind is missing here is answered with the one that is there.
    /// </summary>
    private static void HandOutBundles(WebApplication app, string? folder)
    {
        const string Address = "/bundles";
        HandOut(app, folder, Address);
        string[] kinds = [.. Enum.GetNames<ServerType>().Select(static kind => kind.ToLowerInvariant())];
        if (folder == null || kinds.Select(kind => Path.Combine(folder, kind)).FirstOrDefault(Directory.Exists) is not { } known)
            return;
        foreach (string kind in kinds.Where(kind => !Directory.Exists(Path.Combine(folder, kind))))
            HandOut(app, known, $"{Address}/{kind}");
    }

    private static void HandOut(WebApplication app, string? folder, string address)
    {
        if (folder != null)
            app.UseStaticFiles(new StaticFileOptions { FileProvider = new PhysicalFileProvider(folder),
                RequestPath = address, ServeUnknownFileTypes = true });
    }
}
