namespace Solvane.Engine.Platform;

/// <summary>Devices without a machine behind them.</summary>
public sealed class HeadlessPlatform : IPlatform
{
    public HeadlessPlatform(int width, int height)
    {
        Display = new HeadlessDisplay(width, height);
        Sound = new SilentSound(Clock);
    }

    public HeadlessDisplay Display { get; }

    public HeadlessInput Input { get; } = new();

    public SilentSound Sound { get; }

    public HeadlessClock Clock { get; } = new();

    /// <summary>What the program wanted to show in a browser.</summary>
    public List<string> OpenedAddresses { get; } = [];

    /// <summary>What the system was to tell the player.</summary>
    public List<(string Title, string Text)> Notices { get; } = [];

    /// <summary>A disk without any room.</summary>
    public bool IsDiskFull { get; set; }

    IDisplay IPlatform.Display => Display;

    IInputDevice IPlatform.Input => Input;

    ISoundDevice IPlatform.Sound => Sound;

    IClock IPlatform.Clock => Clock;

    bool IPlatform.CanShowNotices => true;

    void IPlatform.ShowNotice(string title, string text) => Notices.Add((title, text));

    long IPlatform.FreeSpace(string folder) => IsDiskFull ? 0 : long.MaxValue;

    bool IPlatform.OpenAddress(string address)
    {
        OpenedAddresses.Add(address);
        return true;
    }
}
