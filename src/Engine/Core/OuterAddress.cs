namespace Solvane.Engine;

/// <summary>Addresses of others, which can come from the server: few kinds pass.</summary>
public static class OuterAddress
{
    private const string StorePage = "steam://store/";

    internal static bool Open(string address)
    {
        if (IsAllowed(address))
            return FrameLoop.Platform.OpenAddress(address);
        ProgramLog.Warning($"Not an address to open: {address}");
        return false;
    }

    /// <summary>What the browser may open: pages of the web, and pages of the store by number.</summary>
    public static bool IsAllowed(string address) => address.StartsWith(StorePage, StringComparison.Ordinal)
        ? address.Length > StorePage.Length && address.AsSpan(StorePage.Length).IndexOfAnyExceptInRange('0', '9') < 0
        : IsOnTheWeb(address);

    /// <summary>Secure addresses, and those of this machine.</summary>
    public static bool IsOnTheWeb(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback));
}
