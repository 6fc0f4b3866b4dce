using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Solvane.Engine;

namespace Solvane.Packages.Tests;

/// <summary>Serves files from memory, and fails as it is told.</summary>
internal sealed class ContentServer : IDisposable
{
    private readonly HttpListener listener = new();

    public ContentServer()
    {
        // Another program may take a free port before the listener has it.
        for (int tries = 0; !listener.IsListening; tries++)
        {
            Address = $"http://127.0.0.1:{Random.Shared.Next(20_000, 60_000)}";
            listener.Prefixes.Clear();
            listener.Prefixes.Add(Address + "/");
            try
            {
                listener.Start();
            }
            catch (HttpListenerException) when (tries < 20)
            {
            }
        }

        _ = Task.Run(ServeAsync);
    }

    public string Address { get; private set; } = "";

    public ConcurrentDictionary<string, byte[]> Files { get; } = new();

    /// <summary>Paths in the order of the requests.</summary>
    public ConcurrentQueue<string> Asked { get; } = new();

    /// <summary>The next answers for a path: false cuts the file in the middle, true serves another one in its place.</summary>
    public ConcurrentDictionary<string, Queue<bool>> Troubles { get; } = new();

    public void Dispose() => listener.Close();

    /// <summary>Serves a bundle, another one that it needs, and the manifest of both.</summary>
    public BundleNameInfo Offer(string folder, string name, string needed)
    {
        var manifest = new BundleManifest();
        foreach (string one in new[] { name, needed })
        {
            byte[] data = BundleArchive.Pack([(one + ".txt", Encoding.UTF8.GetBytes($"text of {one}"))]);
            Files[folder + one] = data;
            manifest.Add(one, BundleArchive.HashOf(data), one == name ? [needed] : []);
        }

        Files[folder + "windows"] = BundleArchive.Pack([("AssetBundleManifest.json", manifest.ToBytes())]);
        return new BundleNameInfo { BundleName = name, LoadDependencies = true, Use = BundleUse.Anything };
    }

    private async Task ServeAsync()
    {
        while (listener.IsListening)
        {
            try
            {
                await AnswerAsync(await listener.GetContextAsync());
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                // The client has hung up, or the test is over.
            }
        }
    }

    private async Task AnswerAsync(HttpListenerContext context)
    {
        string path = context.Request.Url!.AbsolutePath;
        Asked.Enqueue($"{context.Request.HttpMethod} {path}");
        using HttpListenerResponse answer = context.Response;
        if (!Files.TryGetValue(path, out byte[]? file))
        {
            answer.StatusCode = 404;
            return;
        }

        answer.ContentLength64 = file.Length;
        if (context.Request.HttpMethod == "HEAD")
            return;
        if (!Troubles.TryGetValue(path, out Queue<bool>? troubles) || !troubles.TryDequeue(out bool isOther))
            await answer.OutputStream.WriteAsync(file);
        else if (isOther)
            await answer.OutputStream.WriteAsync(new byte[file.Length]);
        else
        {
            await answer.OutputStream.WriteAsync(file.AsMemory(0, file.Length / 2));
            answer.Abort();
        }
    }
}
