namespace Solvane.Engine;

/// <summary>Addresses that may be handed to the system's browser. They can come from the server, so few kinds pass.</summary>
internal static class OuterAddress
{
    private const string StorePage = "steam://store/";

    public static bool Open(string address)
    {
        if (IsAllowed(address))
            return FrameLoop.Platform.OpenAddress(address);
        EngineLog.Warning($"Not an address to open: {address}");
        return false;
    }

    /// <summary>Secure web pages, pages of this machine, and pages of the store by number.</summary>
    public static bool IsAllowed(string address)
    {
        if (address.StartsWith(StorePage, StringComparison.Ordinal))
            return address.Length > StorePage.Length && address.AsSpan(StorePage.Length).IndexOfAnyExceptInRange('0', '9') < 0;
        return Uri.TryCreate(address, UriKind.Absolute, out var uri)
            && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback));
    }
}
