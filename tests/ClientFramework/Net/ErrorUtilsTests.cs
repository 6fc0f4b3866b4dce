/*
 * Checks which numeric codes ErrorUtils puts into each of its groups, and what it makes of a code
 * that has no Error value.
 */
namespace Solvane.ClientFramework.Tests.Net;

public sealed class ErrorUtilsTests
{
    [Theory]
    [InlineData(nameof(ErrorUtils.IsClientSafeError), "10005 10014 10053 10095 10100 10199",
        "10006 10015 10019 10020 10025 10054 10094 10096 10099 10200")]
    [InlineData(nameof(ErrorUtils.IsDesyncError), "10001 10003 10020 20001 90002", "10002 80001 10005 10103")]
    [InlineData(nameof(ErrorUtils.IsHttpError), "400 404 504", "402 501 502")]
    [InlineData(nameof(ErrorUtils.IsMarchError), "10100", "10200")]
    [InlineData(nameof(ErrorUtils.IsSupportError), "10097 10098 20003 20016 80001 90003 90004", "10099 20004")]
    public void Codes_are_grouped(string group, string members, string others)
    {
        // The method is looked up by name, so it must stay public and static, take an int and
        // return a bool, or the test fails before any code is checked.
        var test = typeof(ErrorUtils).GetMethod(group)!.CreateDelegate<Func<int, bool>>();

        Assert.All(members.Split(' '), code => Assert.True(test(int.Parse(code)), code));
        Assert.All(others.Split(' '), code => Assert.False(test(int.Parse(code)), code));
    }

    [Fact]
    public void An_unknown_code_counts_as_fatal()
    {
        using var host = new FrameworkHost();

        Assert.Equal(Error.ShutdownInProgress, ErrorUtils.GetError(10902));
        Assert.Equal(Error.FatalSyncError, ErrorUtils.GetError(10004));
        // The list holds a single warning, so 10902 was recognised silently and only 10004 fell
        // back to FatalSyncError.
        Assert.Equal(["W Missing Error Enum Value: 10004"], host.Log);
    }
}
