/*
 * Fills a command queue from a short text, empties it one command at a time and compares the order
 * of the names. A name's last mark sets its haste, and a leading bracket gives it a prerequisite
 * that is never met.
 */
namespace Solvane.ClientFramework.Tests.Net;

/// <summary>
/// In "a? b? c! d! e! f! g!" three orders pass the questions, then a? and b? both go before f!, so
/// questions cannot be held back for ever.
/// </summary>
public sealed class CommandQueueTests
{
    /// <summary>Questions have a "?", and orders a "!". Those in brackets wait for something else.</summary>
    [Theory]
    [InlineData("a? b c? d", "a? b c? d")]
    [InlineData("a? b c? d! e? f!", "b d! f! a? c? e?")]
    [InlineData("a? b? c! d! e! f! g!", "c! d! e! a? b? f! g!")]
    [InlineData("a? b! c! d! e? f! g!", "b! c! d! a? f! g! e?")]
    [InlineData("a (b!) c? d", "a c? d")]
    [InlineData("a? (b!) c d!", "c d! a?")]
    public void Orders_go_before_questions_that_still_have_their_turn(string queued, string sent)
    {
        var queue = new NetCommandQueue();
        foreach (string name in queued.Split(' '))
        {
            queue.Add(new NetCommand(name)
            {
                Haste = name.TrimEnd(')')[^1] switch
                {
                    '?' => NetCommandHaste.Patient,
                    '!' => NetCommandHaste.Urgent,
                    _ => NetCommandHaste.Ordinary,
                },
                Prerequisite = name[0] == '(' ? new Never() : null,
            });
        }

        var order = new List<string>();
        // Get must take the command out, or the loop would not end. "(b!)" is never returned and
        // so is missing from the result.
        while (queue.Get(1) is [var next])
            order.Add(next.Command);
        Assert.Equal(sent, string.Join(' ', order));
    }

    private sealed class Never : IPrerequisite
    {
        public bool IsMet() => false;

        public void AddListener(EventHandler listener)
        {
        }

        public void RemoveListener(EventHandler listener)
        {
        }
    }
}
