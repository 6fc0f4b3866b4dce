/*
 * Decodes a fetched body as UTF-8; Text stays empty until an attempt succeeds, and for an empty
 * body.
 */
using System.Text;

namespace Solvane.Packages.ContentBundles;

/// <summary>A text beside the bundles.</summary>
public sealed class FileRequest(string name, string url) : DownloadingRequest(name, url)
{
    public string Text { get; private set; } = "";

    protected override void Receive(WebRequest answer) => Text = Encoding.UTF8.GetString(answer.Data ?? []);
}
