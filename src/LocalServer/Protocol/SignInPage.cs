using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using HttpRequest = Microsoft.AspNetCore.Http.HttpRequest;

namespace Solvane.LocalServer.Protocol;

/// <summary>
/// The sign-in page of the services that this server stands in for. Whoever comes for the first time opens an account with it. The client
/// hears of the end by an event.
/// </summary>
internal sealed class SignInPage(GameServer server)
{
    private const string At = "/signin/";
    private const int LongestName = 40;

    private const string Head = """
        <!doctype html><html lang="en"><meta charset="utf-8"><title>Sign in</title><style>
        body { background: #0b1626; color: #dce9f7; font: 18px sans-serif; display: grid; place-items: center; min-height: 90vh }
        form, p { background: #14263d; border: 1px solid #2f5478; padding: 32px; width: 320px; display: grid; gap: 12px }
        input, button { font: inherit; padding: 10px; border: 1px solid #2f5478; background: #0b1626; color: inherit }
        button { background: #1f6fb5 } b { color: #ffb454 }
        </style>
        """;

    /// <summary>Where a player signs in with a kind of account.</summary>
    public static string AddressOf(string server, string field, string code) => $"{server}{At}{field}?code={code}";

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet(At + "{field}", (HttpContext context, string field, string? code) => Answer(context, Form(field, code ?? "", "")));
        routes.MapPost(At + "{field}", async (HttpContext context, HttpRequest request, string field) =>
        {
            IFormCollection form = await request.ReadFormAsync();
            return Answer(context, SignIn(field, form["code"].ToString(), form["name"].ToString().Trim(), form["password"].ToString()));
        });
    }

    private static IResult Answer(HttpContext context, string body)
    {
        // The address holds the code.
        context.Response.Headers["Referrer-Policy"] = "no-referrer";
        context.Response.Headers.CacheControl = "no-store";
        return Results.Text(Head + body, "text/html; charset=utf-8");
    }

    private string Form(string field, string code, string fault) =>
        SocialAccount.Find(field) == null || server.World.SignIns.FindPlayer(code) == null
            ? "<p>This sign-in is over. Please begin again in the game.</p>"
            : $"""
            <form method="post"><label for="name">Account</label><input id="name" name="name" maxlength="{LongestName}" required autofocus>
            <label for="password">Password</label><input id="password" name="password" type="password" required>
            <input name="code" type="hidden" value="{WebUtility.HtmlEncode(code)}"><b>{fault}</b><button>Sign in</button></form>
            """;

    private string SignIn(string field, string code, string name, string password)
    {
        if (SocialAccount.Find(field) == null || server.World.SignIns.FindPlayer(code) is not { } player)
            return Form(field, code, "");
        if (name.Length is 0 or > LongestName || password.Length == 0)
            return Form(field, code, "Please enter both.");
        bool isDone = server.Change(store =>
        {
            if (store.OuterAccounts.SignIn(field, name, password) is not { } signedIn)
                return false;
            server.World.SignIns.Complete(code, signedIn.Account);
            store.Events.Add(player, "player_third_party", new JsonData
            {
                [WireWords.Code] = code,
                [WireWords.Field] = field,
                [WireWords.Id] = signedIn.Account.Id,
                ["name"] = signedIn.Account.Name,
                ["access_token"] = signedIn.Token,
            });
            return true;
        });
        return isDone ? "<p>You are signed in. Please go back to the game.</p>" : Form(field, code, "The password is wrong.");
    }
}
