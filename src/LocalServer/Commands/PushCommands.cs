namespace Solvane.LocalServer.Commands;

/// <summary>Notes by what the player's device can be reached. This server sends nothing there.</summary>
public sealed class PlayerRegisterPush : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.RegisterPush;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string endpoint = call.Parameters.Text(WireWords.SnsEndpointArn, "");
        ServerReply reply = Grant(new RegisterPushTask(new PushRegistrationData { snsEndpointArn = endpoint }));
        if (reply.IsSuccess && endpoint.Length > 0)
            player.GetActiveDevice()!.SnsEndpointArn = endpoint;
        return reply;
    }
}

public sealed class PlayerEnablePush : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.EnablePush;

    protected override ServerReply Handle(CommandCall call, Player player) => Do(new EnablePushTask());
}

public sealed class PlayerDisablePush : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.DisablePush;

    protected override ServerReply Handle(CommandCall call, Player player) => Do(new DisablePushTask());
}

public sealed class PlayerSetPushPreferences : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.SetPushPreferences;

    protected override ServerReply Handle(CommandCall call, Player player) => Do(new SetPushPreferencesTask(
        call.Parameters.Long(WireWords.PushPreferences), call.Parameters.Long(WireWords.PushPreferencesExtra)));
}
