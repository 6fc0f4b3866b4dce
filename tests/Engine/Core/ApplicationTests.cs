using System.Runtime.CompilerServices;

namespace Solvane.Engine.Tests;

public sealed class ApplicationTests
{
    [Theory]
    [InlineData("https://example.com/a?b=c", true)]
    [InlineData("http://localhost:8080/", true)]
    [InlineData("http://127.0.0.1/", true)]
    [InlineData("steam://store/480", true)]
    [InlineData("http://example.com/", false)]
    [InlineData("steam://store/", false)]
    [InlineData("steam://store/480/../run", false)]
    [InlineData("steam://run/480", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("calc.exe", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("", false)]
    public void Only_safe_addresses_are_handed_to_the_system(string address, bool isOpened)
    {
        using var host = HeadlessHost.Start();
        Assert.Equal(isOpened, Application.OpenAddress(address));
        Assert.Equal(isOpened ? [address] : [], host.Platform.OpenedAddresses);
    }

    [Fact]
    public void A_host_that_nobody_disposed_stands_in_nobodys_way()
    {
        Forget();
        using var host = HeadlessHost.Start();
        host.Step();
        Assert.Empty(Scenes.Active.Roots);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Forget()
        {
            HeadlessHost.Start().Step();
            _ = new SceneObject("left over");
        }
    }
}
