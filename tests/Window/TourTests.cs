/*
 * Runs the tour script as a separate process, once for each case, and passes when it exits with 0.
 */
using System.Diagnostics;

namespace Solvane.Window.Tests;

/// <summary>Plays the tours beside this file through the real program.</summary>
public sealed class TourTests
{
    [Theory]
    [InlineData("gallery", "--scene", "Gallery")]
    [InlineData("city-windows", "--scene", "GalleryCity")]
    [InlineData("first-day")]
    [InlineData("trouble")]
    public async Task The_program_answers_every_step_of_a_tour(string tour, params string[] options)
    {
        var folder = Path.Combine(DrawingTests.Repository(), "tests", "Window");
        // The options follow the path of the tour, as in "gallery.tour --scene Gallery".
        var start = new ProcessStartInfo(Path.Combine(folder, "tour"), [Path.Combine(folder, "Tours", tour + ".tour"), .. options])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        };
        start.Environment["TOUR_NO_BUILD"] = "1";
        // Their steps expect English texts, whatever the machine speaks.
        start.Environment["LC_ALL"] = "C.UTF-8";
        using var process = Process.Start(start)!;
        // Both streams are read while the process runs; a pipe that nobody empties would fill up
        // and block it, and the wait below would not end.
        var (output, errors) = (process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        await process.WaitForExitAsync();

        Assert.True(process.ExitCode == 0, $"{await output}\n{await errors}");
    }
}
