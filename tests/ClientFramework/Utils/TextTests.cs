/*
 * Covers the text, arithmetic and version helpers at their edges: bad formats, cached number
 * strings, rounding near whole numbers and versions of unequal shape. The formatting helper
 * reports through the static LogUtils, so the constructor sets the host as its logger and Dispose
 * takes it out again.
 */
namespace Solvane.ClientFramework.Tests.Utils;

public sealed class TextTests : IDisposable
{
    private readonly FrameworkHost host = new();

    public TextTests() => LogUtils.SetLogger(host);

    public void Dispose()
    {
        // The static logger is cleared before the host goes, or later log calls would reach a
        // disposed host.
        LogUtils.SetLogger(null);
        host.Dispose();
    }

    [Fact]
    public void Formatting_never_fails()
    {
        Assert.Equal("-5 of 300", StringUtils.SafeFormat("{0} of {1}", -5, 300));
        Assert.Empty(host.Log);

        Assert.Equal("BAD_FORMAT 5", StringUtils.SafeFormat("", 5));
        // A format that asks for a missing argument gives BAD_FORMAT followed by the arguments, so
        // their values are not lost.
        Assert.Equal("BAD_FORMAT x", StringUtils.SafeFormat("{1}", "x"));
        // A null argument spoils its own place alone: BAD_PARAM stands for {0}, "b" is still
        // filled in, and the log counts from 1, hence param1.
        Assert.Equal("BAD_PARAM and b", StringUtils.SafeFormat("{0} and {1}", null, "b"));
        // The cast passes null as the array itself, not as one null argument. The array form
        // leaves a blank at the end, which the single argument above does not.
        Assert.Equal("BAD_FORMAT  ", StringUtils.SafeFormat("{0}", (object?[]?)null));
        Assert.Equal("BAD_FORMAT a ", StringUtils.SafeFormat("{2}", new object?[] { "a" }));
        Assert.Equal(
            ["X No format given", "X Invalid format [{1}]", "X Invalid param1 [format={0} and {1}]",
                "X Invalid format [{0}]", "X Invalid format [{2}]"],
            host.Log);
    }

    [Fact]
    public void Small_numbers_share_their_text()
    {
        // Same compares references: both ends, -128 and 255, must come back as one shared string,
        // for int and long alike. Just outside, 256 and -129 are checked by value alone.
        Assert.Same(SharedTextUtils.ToString(-128), SharedTextUtils.ToString(-128));
        Assert.Same(SharedTextUtils.ToString(255), SharedTextUtils.ToString(255L));
        Assert.Equal(("256", "-129", "300"),
            (SharedTextUtils.ToString(256), SharedTextUtils.ToString(-129), SharedTextUtils.ToString(300L)));
    }

    [Fact]
    public void Characters_are_tested_and_counted()
    {
        // An empty string passes as numeric, null does not.
        Assert.Equal((true, false, false),
            (CommonTextUtils.IsNumeric(""), CommonTextUtils.IsNumeric("1a"), CommonTextUtils.IsNumeric(null)));
        Assert.Equal((2, 0), (CommonTextUtils.Count("a.b.c", '.'), CommonTextUtils.Count(null, '.')));
        // The remaining letters are lowered as well, so "aBC" becomes "Abc".
        Assert.Equal(("Abc", ""), (StringUtils.FirstLetterUpperCase("aBC"), StringUtils.FirstLetterUpperCase("")));
        Assert.True(StringUtils.ContainsControlCharacters("a\tb"));
        Assert.Equal((32, 0), (CommonTextUtils.GenerateRandomKey().Length, CommonTextUtils.GenerateRandomKey(0).Length));
    }

    [Fact]
    public void Sums_round_as_the_rules_say()
    {
        Assert.Equal((-3, -2, -2), (GameMath.Floor(-2.5), GameMath.Ceiling(-2.5), GameMath.Truncate(-2.5)));
        // Rounding keeps five decimals and takes a half away from zero on both sides.
        Assert.Equal((1.00001, -1.00001), (GameMath.Round(1.000005), GameMath.Round(-1.000005)));
        // In doubles 4.35 * 100 falls a hair below 435, and Floor must forgive that; 434.999 is a
        // real shortfall and gives 434.
        Assert.Equal((435, 435, 434), (GameMath.Floor(4.35 * 100), GameMath.Floor(4.35f * 100), GameMath.Floor(4.34999 * 100)));
        // The same tolerance works upwards: (1 - 0.45) * 100 comes out slightly above 55 and stays
        // 55, but 55.00001 is already 56.
        Assert.Equal((3, 55, 56), (GameMath.Ceiling(0.2 * 3 * 5), GameMath.Ceiling((1 - 0.45) * 100), GameMath.Ceiling(55.00001)));
        // A result too large for a long stops at its maximum.
        Assert.Equal(long.MaxValue, GameMath.Floor(1e300));
        // Division by zero gives 0, or the value passed as ofNothing.
        Assert.Equal((0.25, 0, 1), (GameMath.Share(1.0, 4), GameMath.Share(1.0, 0), GameMath.Share(1.0, 0, ofNothing: 1)));
    }

    /// <summary>
    /// Sections compare as whole numbers, so 1.9 is older than 1.10, since 9 is below 10. Read like
    /// decimals, .9 is above .10 and the same client will do. The first section stays a whole
    /// number either way, as 2 against 10 shows. A client without the server's leading "v" is
    /// refused.
    /// </summary>
    [Theory]
    // What the server asks for, the client's version, whether it will do, also when sections are read like decimals.
    [InlineData("v1.2", "v1.2.0", true, true)]
    [InlineData("v1.2", "v1.3", true, true)]
    [InlineData("v1.2", "v1.1.9", false, false)]
    [InlineData("v1.2", "1.2", false, false)]
    [InlineData("1.10", "1.9", false, true)]
    [InlineData("1.45", "1.5", false, true)]
    [InlineData("1.5", "1.45", true, false)]
    [InlineData("2", "10", true, true)]
    [InlineData("", "", true, true)]
    public void A_client_that_is_as_new_or_newer_will_do(string server, string client, bool isValid, bool isFloatValid) =>
        Assert.Equal((isValid, isFloatValid),
            (VersionReader.IsVersionValid(server, client), VersionReader.IsVersionFloatValid(server, client)));

    [Fact]
    public void A_version_is_read_to_its_end()
    {
        // The "v" is skipped, the empty section and the "x" each count as 0, and -1 marks the end.
        var version = new VersionReader("v1..x");
        Assert.Equal([1, 0, 0, -1],
            [version.ReadNextVersion(), version.ReadNextVersion(), version.ReadNextVersion(), version.ReadNextVersion()]);
    }
}
