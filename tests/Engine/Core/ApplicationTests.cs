/*
 * Checks which addresses and files Application passes on to the system, and that a host left
 * undisposed does not disturb the next. The platform of the headless host only records what it is
 * asked to open, so a test can compare the return value with what really got through.
 */
using System.Runtime.CompilerServices;

namespace Solvane.Engine.Tests;

public sealed class ApplicationTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Plain http passes only for this machine itself, and a store address needs a number with
    /// nothing after it.
    /// </summary>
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
        // A refusal must return false and also leave the platform's list empty.
        Assert.Equal(isOpened ? [address] : [], host.Platform.OpenedAddresses);
    }

    [Fact]
    public void Only_the_programs_own_texts_are_shown()
    {
        using var host = HeadlessHost.Start(data: Path.Combine(folder, "data"));
        var (own, other, program) =
            (Path.Combine(folder, "data/own.txt"), Path.Combine(folder, "other.txt"), Path.Combine(folder, "data/own.sh"));
        Directory.CreateDirectory(Path.Combine(folder, "data"));
        // All three files exist, so a refusal cannot come from a missing file.
        foreach (var file in new[] { own, other, program })
            File.WriteAllText(file, "");
        // Refused are a file beside the data folder, a file inside it that is no text, and a path
        // that begins with the data folder but leads out of it through "..".
        Assert.Equal([true, false, false, false],
            new[] { own, other, program, Path.Combine(folder, "data/../other.txt") }.Select(Application.OpenOwnFile));
        Assert.Equal([own], host.Platform.OpenedAddresses);
    }

    [Fact]
    public void A_host_that_nobody_disposed_stands_in_nobodys_way()
    {
        Forget();
        using var host = HeadlessHost.Start();
        // The new host must also get through a frame, not merely start, before its scene is found
        // empty.
        host.Step();
        Assert.Empty(Scenes.Active.Roots);

        // Kept out of line so that the references to the forgotten host end with this call and do
        // not linger in the test's own frame.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Forget()
        {
            HeadlessHost.Start().Step();
            _ = new SceneObject("left over");
        }
    }
}
