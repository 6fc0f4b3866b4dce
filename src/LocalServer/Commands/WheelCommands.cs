/*
 * Draws the prize first and then runs the spin task with it, so that the reply can name it. The
 * two sealed commands differ only in their path and in whose rewards, high or ordinary, they draw
 * from.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Turns the casino's wheel. The player's client grants what it stops at a moment later.</summary>
public abstract class WheelCommand(string verb, bool highSpin) : PlayerCommand
{
    public sealed override string Path => CommandInterface.Player + verb;

    protected sealed override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        JsonData won = Luck.Draw(highSpin ? player.highSpinRewards : player.spinRewards);
        // Read takes a list, so the one prize is wrapped in an array. A spin that fails grants
        // nothing.
        ServerReply reply = Do(new SpinTask(highSpin), () => won);
        if (reply.IsSuccess)
            RandomRewards.Read(JsonData.NewArray([won])).ForEach(reward => player.Controller!.GrantReward(reward, RewardSource.Spin));
        return reply;
    }
}

public sealed class PlayerSpin() : WheelCommand(WireWords.Spin, highSpin: false);

public sealed class PlayerHighSpin() : WheelCommand(WireWords.HighSpin, highSpin: true);
