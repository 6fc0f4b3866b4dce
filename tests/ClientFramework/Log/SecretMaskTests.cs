/*
 * Checks that SecretMask.Hide replaces the values of secret names with *** and leaves the rest of
 * a line alone, and that ConsoleLogger masks both messages and exceptions. The cases cover query
 * strings, bracketed text, JSON, and JSON escaped inside a string.
 */
namespace Solvane.ClientFramework.Tests.Log;

public sealed class SecretMaskTests
{
    /// <summary>
    /// Names must match as a whole: receipts[] and name_key stay, receipt[] does not. An escaped
    /// quote does not end a value, a value that is cut off is masked to the end, and an empty one
    /// stays empty. An object under a secret name is kept and its members are looked at.
    /// </summary>
    [Theory]
    [InlineData("login login_code=a1b2&new=1", "login login_code=***&new=1")]
    [InlineData("call 7 /player/thirdparty_register?type=x_id&oauth_token=ab%2Fc&n=1",
        "call 7 /player/thirdparty_register?type=x_id&oauth_token=***&n=1")]
    [InlineData("/player/list?email=mira%40example.org", "/player/list?email=***")]
    [InlineData("Push: SNS [PushToken=a:b-c]", "Push: SNS [PushToken=***]")]
    [InlineData("receipts[]=x1 receipt%5B%5D=x2 receipt[]=x3", "receipts[]=x1 receipt%5B%5D=*** receipt[]=***")]
    [InlineData("""{"code": "a\"b", "data":{"push_token":"x","type":"y"}}""",
        """{"code": "***", "data":{"push_token":"***","type":"y"}}""")]
    [InlineData("""{"body":"{\"login_code\":\"x\",\"server\":\"h:1\"}"}""", """{"body":"{\"login_code\":\"***\",\"server\":\"h:1\"}"}""")]
    [InlineData("""{"receipt":{"signature":"s"},"code":12}""", """{"receipt":{"signature":"***"},"code":***}""")]
    [InlineData("""Failure happened without error code: {"type":"x"}""", """Failure happened without error code: {"type":"x"}""")]
    [InlineData("""{"name_key":"city","event_keys":["a"],"token":""}""", """{"name_key":"city","event_keys":["a"],"token":""}""")]
    [InlineData("token=", "token=")]
    [InlineData("\"token\":\"cut", "\"token\":\"***")]
    public void Values_of_secrets_are_hidden_and_the_rest_stays(string line, string logged) => Assert.Equal(logged, SecretMask.Hide(line));

    [Fact]
    public void What_is_written_down_hides_them_in_lines_and_exceptions()
    {
        TextWriter console = Console.Out;
        // The fixed line end makes the expected text the same on every system.
        using var written = new StringWriter { NewLine = "\n" };
        Console.SetOut(written);
        try
        {
            new ConsoleLogger().MessageLogWarning("token=1");
            new ConsoleLogger().MessageLogException(new IOException("token=2"));
        }
        finally
        {
            Console.SetOut(console);
        }

        Assert.Equal("token=***\nException: token=***\n", written.ToString());
    }
}
