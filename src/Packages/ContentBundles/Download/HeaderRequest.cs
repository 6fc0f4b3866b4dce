using System.Globalization;

namespace Solvane.Packages.ContentBundles;

/// <summary>Asks for the size of a bundle.</summary>
public sealed class HeaderRequest(string name, string url) : DownloadingRequest(name, url)
{
    /// <summary>In bytes; 0 when the server does not tell.</summary>
    public long Length { get; private set; }

    protected override string Method => "HEAD";

    protected override void Receive(WebRequest answer) =>
        Length = long.TryParse(answer.AnswerHeaders["Content-Length"], NumberStyles.None, CultureInfo.InvariantCulture, out long length)
            ? length
            : 0;
}
