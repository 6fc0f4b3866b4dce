using System.Collections.Concurrent;
using System.Text;

namespace Solvane.Packages.Tests;

/// <summary>Serves files from memory, and fails as it is told.</summary>
internal sealed class ContentServer : IDisposable
{
    private readonly HttpPeer peer;

    public ContentServer() => peer = new HttpPeer(Answer);

    public string Address => peer.Address.TrimEnd('/');

    public ConcurrentDictionary<string, byte[]> Files { get; } = new();

    /// <summary>Paths in the order of the requests.</summary>
    public ConcurrentQueue<string> Asked { get; } = new();

    /// <summary>The next answers for a path: false cuts the file in the middle, true serves another one in its place.</summary>
    public ConcurrentDictionary<string, Queue<bool>> Troubles { get; } = new();

    public void Dispose() => peer.Dispose();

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

    private byte[] Answer(string request)
    {
        string[] words = request.Split(' ', 3);
        (string method, string path) = (words[0], words[1].Split('?')[0]);
        Asked.Enqueue($"{method} {path}");
        if (!Files.TryGetValue(path, out byte[]? file))
            return HttpPeer.Reply("404 Not Found", "");

        byte[] body = file;
        if (method == "HEAD")
            body = [];
        else if (Troubles.TryGetValue(path, out Queue<bool>? troubles) && troubles.TryDequeue(out bool isOther))
            body = isOther ? new byte[file.Length] : file[..(file.Length / 2)];
        return HttpPeer.Reply("200 OK", body, file.Length);
    }
}
