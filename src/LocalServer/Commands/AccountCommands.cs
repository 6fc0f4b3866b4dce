namespace Solvane.LocalServer.Commands;

/// <summary>Begins a sign-in in the browser, with whichever account the player chooses.</summary>
public sealed class PlayerThirdPartyCode : CommandHandler
{
    public override string Path => CommandInterface.Player + WireWords.ThirdPartyCode;

    public override ServerReply Handle(CommandCall call)
    {
        string code = SignIns.Begin(call.Store, call.Player);
        var reply = new JsonData { [WireWords.Code] = code };
        foreach (SocialAccount account in SocialAccount.All.Values.Where(one => one.AddressKey != null))
            reply[account.AddressKey!] = SignInPage.AddressOf(call.World.Address, account.IdKey, code);
        return ServerReply.Success(reply);
    }
}

/// <summary>A command about an account elsewhere that the player has signed in with.</summary>
public abstract class AccountCommand : PlayerCommand
{
    /// <summary>Links the account, or tells whose it is and under which code the player can decide what follows.</summary>
    protected static ServerReply Link(CommandCall call, Player player, OuterAccount account)
    {
        if (account.Player is { } owner && owner != player.UniqueId)
        {
            return ServerReply.Success(new JsonData
            {
                [WireWords.Player] = PublicProfile.Of(call.Store.Documents.Read(WireWords.Player, owner)!),
                [WireWords.Code] = SignIns.Begin(call.Store, player.UniqueId, account),
            });
        }

        call.Store.OuterAccounts.Link(account, player.UniqueId);
        return Grant(new BrowserRegisterTask(player, TypeOf(account), account.Id), () => new JsonData { [WireWords.Value] = account.Id });
    }

    protected static SocialLinkType TypeOf(OuterAccount account) => SocialAccount.All.First(pair => pair.Value.IdKey == account.Field).Key;

    protected static ServerReply NotSignedIn() => ServerReply.Failure(Error.ConnectCodeNotFound, "The player has not signed in there.");
}

/// <summary>Links an account by the token of its sign-in.</summary>
public sealed class PlayerThirdPartyRegister : AccountCommand
{
    public override string Path => CommandInterface.Player + WireWords.ThirdPartyRegister;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string field = call.Parameters.Text(WireWords.Type);
        string? id = call.Parameters.Has(WireWords.AppleToken) ? call.Parameters.Text(WireWords.AppleId) : null;
        string token = call.Parameters.Text(id == null ? WireWords.OAuthToken : WireWords.AppleToken);
        return call.Store.OuterAccounts.FindByToken(field, token) is { } account && (id ?? account.Id) == account.Id
            ? Link(call, player, account)
            : NotSignedIn();
    }
}

/// <summary>
/// Links the account of a sign-in in the browser, or does what the player has decided about one that belongs to somebody else.
/// </summary>
public sealed class PlayerThirdPartyAction : AccountCommand
{
    public override string Path => CommandInterface.Player + WireWords.ThirdPartyAction;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string code = call.Parameters.Text(WireWords.ThirdPartyCode);
        if (SignIns.Find(call.Store, code, player.UniqueId) is not { } account)
            return NotSignedIn();
        long owner = SignIns.FindOwner(call.Store, code, player.UniqueId);
        SignIns.End(call.Store, player.UniqueId);
        var action = (ThirdPartyAction)call.Parameters.Int(WireWords.ThirdPartyAction);
        return action switch
        {
            ThirdPartyAction.Register => Link(call, player, account),
            ThirdPartyAction.MoveId => MoveId(call, player, account, code),
            // The city that the player has chosen may have let go of the account meanwhile, or a third one has taken it.
            ThirdPartyAction.MoveDevice => account.Player == owner ? MoveDevice(call, owner) : NotSignedIn(),
            _ => ServerReply.Failure(Error.InvalidRequest, $"Nothing is known of {action} here."),
        };
    }

    private static ServerReply MoveId(CommandCall call, Player player, OuterAccount account, string code)
    {
        if (account.Player is { } other && other != player.UniqueId)
        {
            call.VisitLater(other, one => SocialAccount.Find(account.Field)!.SetId(one, null));
            SignIns.TellLoss(call.Store, other, account);
        }

        call.Store.OuterAccounts.Link(account, player.UniqueId);
        return Grant(
            new ThirdPartyActionTask(player, TypeOf(account), code, ThirdPartyAction.MoveId),
            () => new JsonData { [WireWords.Field] = account.Field, [WireWords.Value] = account.Id });
    }

    private static ServerReply MoveDevice(CommandCall call, long other)
    {
        call.Store.Players.MoveDevice(call.Player, other);
        return ServerReply.Success();
    }
}

public sealed class PlayerThirdPartyDeregister : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.ThirdPartyDeregister;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        SocialAccount account = Known(SocialAccount.Find(call.Parameters.Text(WireWords.Type)), "kind of account");
        call.Store.OuterAccounts.Unlink(account.IdKey, player.UniqueId);
        account.SetId(player, null);
        return ServerReply.Success();
    }
}
