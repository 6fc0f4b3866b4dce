namespace Solvane.LocalServer.Protocol;

/// <summary>Decides who is let in over a new link. Whoever is not hears why, and what to do instead.</summary>
internal sealed class LoginGate(LinkServer server, LinkConnection link)
{
    /// <summary>Finds out who wants to log in, and whether they may. It logs nobody in.</summary>
    /// <returns>Null for whoever is not let in.</returns>
    public async Task<LoginCodes.Visitor?> AdmitAsync(FormParameters login)
    {
        if (FindVisitor(login.Text(LinkWords.LoginCode, "")) is not { } visitor)
            return null;
        if (!login.Flag(LinkWords.New))
            return CanGoOn(visitor, login.Text(LinkWords.BegunWith, "")) ? visitor : null;
        // A game that has slept or had no network for long begins anew by itself.
        if (!login.Flag(LinkWords.Unattended) || !IsOvertaken(visitor, "") || !await server.ComesBackAsync(visitor.Player))
            return visitor;
        GiveWay(visitor.Player);
        return null;
    }

    /// <summary>Whose login code it is; null for nobody's, and while the server lets nobody in.</summary>
    private LoginCodes.Visitor? FindVisitor(string code)
    {
        ServerReply? refusal = server.Switches.Refusal();
        if (refusal == null && server.LoginCodes.Take(code) is { } visitor)
            return visitor;
        Answer(refusal ?? ServerReply.Failure(Error.ReLoginRequired, "The login code is unknown or used up."));
        return null;
    }

    /// <summary>Whether a client that was cut off can go on with what it knows.</summary>
    private bool CanGoOn(LoginCodes.Visitor visitor, string begunWith)
    {
        if (IsOvertaken(visitor, begunWith))
        {
            GiveWay(visitor.Player);
            return false;
        }

        if (!server.Store.Ask(view => view.Events.AreTooMany(visitor.Player)))
            return true;
        Answer(ServerReply.Failure(Error.CallHistoryLost, "Too much has happened since."));
        return false;
    }

    /// <summary>Whether the player has gone on elsewhere since this client was cut off.</summary>
    private bool IsOvertaken(LoginCodes.Visitor visitor, string begunWith) =>
        server.Store.Ask(view => view.Players.IsOvertaken(visitor.Player, visitor.Device, begunWith));

    /// <summary>An overtaken client has to load anew, unless that would throw out who plays elsewhere.</summary>
    private void GiveWay(long player)
    {
        if (server.IsPresent(player))
        {
            Answer(ServerReply.Success());
            link.Replace(server.WriteKick());
        }
        else
        {
            Answer(ServerReply.Failure(Error.CallHistoryLost, "The player has played on another device."));
        }
    }

    private void Answer(ServerReply reply) => link.Send(reply.ToJson(server.Store.Now));
}
