namespace Solvane.LocalServer.Protocol;

/// <summary>A text on its way to clients. What goes to all who watch a realm is packed once, and not for each of them.</summary>
internal sealed class OutgoingText(string text)
{
    private readonly Lazy<byte[]?> frame = new(() => TcpFrame.Pack(text));

    public int Length => text.Length;

    /// <summary>As it goes over the link; null when it could not be packed.</summary>
    public byte[]? Frame => frame.Value;
}
