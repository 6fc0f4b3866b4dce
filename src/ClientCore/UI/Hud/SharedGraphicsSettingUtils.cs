namespace Solvane.ClientCore.UI;

/// <summary>What the player's screen can show, for the graphics settings.</summary>
public static class SharedGraphicsSettingUtils
{
    /// <param name="isMobile">Takes the present size of the picture; else that of the whole screen.</param>
    public static DisplayMode GetNativeResolution(bool isMobile)
    {
        var present = new DisplayMode((int)Application.ScreenSize.X, (int)Application.ScreenSize.Y, FullScreen: true);
        IEnumerable<DisplayMode> screen = Application.DisplayModes.Where(mode => mode.FullScreen && !isMobile);
        DisplayMode native = SetValidRefreshRate(screen.Append(present).First());
        GameClient.OnManagerInit(_ => LogUtils.Log($"[nativeResolution={native}]"));
        return native;
    }

    /// <summary>The same size with the highest rate that the screen offers for it.</summary>
    public static DisplayMode SetValidRefreshRate(DisplayMode nativeResolution) => nativeResolution with
    {
        RefreshRate = Application.DisplayModes.Where(mode => (mode.Width, mode.Height) == (nativeResolution.Width, nativeResolution.Height))
            .Select(mode => mode.RefreshRate).DefaultIfEmpty(nativeResolution.RefreshRate).Max(),
    };

    /// <summary>The highest rate that the screen offers at any size, in whole pictures a second.</summary>
    /// <param name="minTargetFrameRate">The least answer.</param>
    public static int GetHighestScreenRefreshRate(int minTargetFrameRate)
    {
        int highest = Application.DisplayModes.Select(mode => (int)MathF.Round(mode.RefreshRate)).Append(minTargetFrameRate).Max();
        LogUtils.Log($"GetHighestScreenRefreshRate [highestRefreshRate={highest}]");
        return highest;
    }
}
