using System.Security.Cryptography;
using System.Text;

namespace Solvane.ClientCore.Session;

/// <summary>A picture from the web, of which the device keeps a copy for a week.</summary>
/// <example><code>
/// var picture = new CachedWWW(address);
/// yield return Wait.For(StartRoutine(picture.GetCachedTexture()));
/// if (picture.Texture is { } texture)
///     ...
/// </code></example>
public sealed class CachedWWW(string url)
{
    private const string CacheFolder = "SLVCache";
    private const int StallSeconds = 30;
    private static readonly TimeSpan maxAge = TimeSpan.FromHours(168);

    /// <summary>The picture, which now belongs to the caller; null when it could not be had.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>Takes the copy if it is fresh, and else the picture itself.</summary>
    public IEnumerator<Wait> GetCachedTexture()
    {
        string path = Path.Combine(Application.DataFolder, CacheFolder, GetStringHash(url));
        Texture = ReadCopy(path);
        if (Texture != null)
            yield break;
        if (!OuterAddress.IsOnTheWeb(url))
        {
            LogUtils.LogError($"Not an address for pictures: {url}");
            yield break;
        }

        using var request = new WebRequest("GET", url) { StallSeconds = StallSeconds };
        request.Send();
        yield return Wait.For(request);
        if (request.Result == WebResult.Success)
            Texture = Texture.FromFile(request.Data);
        if (Texture == null)
        {
            LogUtils.LogError($"WWW Error [error={(request.Result == WebResult.Success ? "not a picture" : request.Error)}, url={url}]");
            yield break;
        }

        new StoredFile(path).Save(request.Data!);
        Guarded.Run(() => ForgetOld(Path.GetDirectoryName(path)!));
    }

    private static string GetStringHash(string text) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>Servers move, and nobody asks for the old addresses any more.</summary>
    private static void ForgetOld(string folder)
    {
        // Others are just being written, under a name with an ending.
        foreach (string copy in Directory.GetFiles(folder).Where(one => !Path.HasExtension(one) && IsOld(one)))
            File.Delete(copy);
    }

    private static bool IsOld(string copy) => Clock.UtcNow - File.GetLastWriteTimeUtc(copy) > maxAge;

    private static Texture? ReadCopy(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (!File.Exists(path) || IsOld(path))
                return null;
            if (Texture.FromFile(File.ReadAllBytes(path)) is { } texture)
                return texture;
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogUtils.LogException(e);
        }

        return null;
    }
}
