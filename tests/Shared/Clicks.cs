namespace Solvane.Tests;

public static class Clicks
{
    /// <summary>Clicks an element, and waits before where the click would be the second half of a double click.</summary>
    public static void ClickOnce(this HeadlessHost host, string name)
    {
        try
        {
            host.Click(name);
        }
        catch (InvalidOperationException) when (host.IsShown("secondClickGuard/spot"))
        {
            host.Run(0.4f);
            host.Click(name);
        }
    }
}
