using System.Globalization;
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using HttpRequest = Microsoft.AspNetCore.Http.HttpRequest;

namespace Solvane.LocalServer.Protocol;

/// <summary>
/// The sign-in page of the services that this server stands in for, in the player's language. Whoever comes for the first time opens an
/// account with it. The client hears of the end by an event.
/// </summary>
internal sealed class SignInPage(GameServer server, ContentFiles content, TimeProvider clock)
{
    private const string At = "/signin/";
    private const int LongestName = 40;

    private readonly PasswordGuard guard = new(clock);

    /// <summary>
    /// Passwords are sealed one after the other. Each takes a processor for a while, and a crowd would leave none for those who play.
    /// </summary>
    private readonly SemaphoreSlim sealing = new(1);

    /// <summary>
    /// The last password of each player that is not tried yet. Whoever sends many waits for their own, and others only for one of them.
    /// </summary>
    private readonly Dictionary<long, Task> waiting = [];

    private const string Style = """
        body { background: #0b1626; color: #dce9f7; font: 18px sans-serif; display: grid; place-items: center; min-height: 90vh; margin: 0 }
        form, p { background: #14263d; border: 1px solid #2f5478; border-radius: 4px; padding: 32px; width: 340px; display: grid; gap: 12px }
        h1 { font-size: 26px; margin: 0 } small { color: #8fa9c4 } b { color: #ffb454 }
        input, button { font: inherit; padding: 10px; border: 1px solid #2f5478; border-radius: 4px; background: #0b1626; color: inherit }
        button { background: #1f6fb5; cursor: pointer } :focus { outline: 2px solid #50d8ff }
        """;

    /// <summary>Where a player signs in with a kind of account.</summary>
    public static string AddressOf(string server, string field, string code) => $"{server}{At}{field}?code={code}";

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet(At + "{field}",
            (HttpContext context, string field, string? code) => AnswerAsync(context, field, code ?? "", _ => Task.FromResult("")));
        routes.MapPost(At + "{field}", async (HttpContext context, HttpRequest request, string field) =>
        {
            IFormCollection form = await request.ReadFieldsAsync();
            string code = form["code"].ToString();
            return await AnswerAsync(
                context, field, code,
                player => SignInAsync(player, field, code, form["name"].ToString().Trim(), form["password"].ToString()));
        });
    }

    /// <param name="context">The browser's wish.</param>
    /// <param name="field">The kind of account.</param>
    /// <param name="code">The sign-in.</param>
    /// <param name="signIn">Tells what has come of it, by the key of its text; nothing when nothing was tried yet.</param>
    private async Task<IResult> AnswerAsync(HttpContext context, string field, string code, Func<long, Task<string>> signIn)
    {
        // The address holds the code. Without any referrer the browser would hide that the form is the server's own.
        context.Response.Headers["Referrer-Policy"] = "same-origin";
        context.Response.Headers.CacheControl = "no-store";

        long? player = SocialAccount.Find(field) == null ? null : server.Change(store => SignIns.FindPlayer(store, code));
        string outcome = player == null ? "over" : await signIn(player.Value);
        string language = content.Offer(
            player == null ? ContentFiles.DefaultLanguage
                : server.Change(store => PlayerLanguages.Get(store, player.Value)) ?? ContentFiles.DefaultLanguage);
        string body = outcome is "over" or "done"
            ? $"<p>{Text(outcome)}</p>"
            : $"""
            <form method="post"><h1>{Text("title")}</h1>
            <span>{WebUtility.HtmlEncode(DescribeCity(player!.Value, language))}</span><small>{Text("hint")}</small>
            <label for="name">{Text("account")}</label><input id="name" name="name" maxlength="{LongestName}" required autofocus>
            <label for="password">{Text("password")}</label><input id="password" name="password" type="password" required>
            <input name="code" type="hidden" value="{WebUtility.HtmlEncode(code)}"><b>{(outcome.Length > 0 ? Text(outcome) : "")}</b>
            <button>{Text("title")}</button></form>
            """;
        return Results.Text(
            $"""<!doctype html><html lang="{language}"><meta charset="utf-8"><title>{Text("title")}</title><style>{Style}</style>{body}""",
            "text/html; charset=utf-8");

        string Text(string key) => WebUtility.HtmlEncode(FindText(key, language) ?? key);
    }

    private string? FindText(string key, string language) =>
        server.World.Design.Translate("~signin_" + key).GetValueOrDefault(language);

    /// <summary>Whoever is talked into signing in at another player's address would give them the account.</summary>
    private string DescribeCity(long player, string language) => server.Change(store =>
    {
        JsonData? known = store.Documents.Read(WireWords.Player, player);
        string? name = Player.GetDisplayName(known?.GetPlayerName() ?? $"{player}", player);
        // Newcomers have no place on the map yet.
        string? region = known == null ? null : Realms.Read(store, known.GetHomeRealm())?["name"].GetString(warn: false);
        string? city = region == null ? name : $"{name}, {region}";
        return string.Format(CultureInfo.InvariantCulture, FindText("city", language) ?? "{0}", city);
    });

    private async Task<string> SignInAsync(long player, string field, string code, string name, string password)
    {
        if (name.Length is 0 or > LongestName || password.Length == 0)
            return "empty";
        (string account, string visitor) = ($"{field} {PeopleTable.Fold(name)}", $"{player}");
        if (guard.Begin(account, visitor) is not { } delay)
            return "wait";
        await Task.Delay(delay, clock);
        string outcome = await InTurnAsync(player, async () =>
        {
            byte[] salt = server.Change(store => store.OuterAccounts.FindSalt(field, name));
            byte[] tried = await SealAsync(password, salt);
            return server.Change(store =>
            {
                if (store.OuterAccounts.SignIn(field, name, salt, tried) is not { } signedIn)
                    return "wrong";
                SignIns.Complete(store, code, signedIn.Account);
                store.Events.Add(player, WireWords.PlayerThirdParty, new JsonData
                {
                    [WireWords.Code] = code,
                    [WireWords.Field] = field,
                    [WireWords.Id] = signedIn.Account.Id,
                    ["name"] = signedIn.Account.Name,
                    ["access_token"] = signedIn.Token,
                });
                return "done";
            });
        });
        if (outcome == "done")
            guard.Succeed(account, visitor);
        return outcome;
    }

    /// <summary>
    /// Tries a player's passwords one after the other. Of two clicks on a new account the first one opens it, and the second would not
    /// know how its password is sealed.
    /// </summary>
    private async Task<string> InTurnAsync(long player, Func<Task<string>> signIn)
    {
        var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Task? before;
        lock (waiting)
        {
            before = waiting.GetValueOrDefault(player);
            waiting[player] = turn.Task;
        }

        await (before ?? Task.CompletedTask);
        try
        {
            return await signIn();
        }
        finally
        {
            lock (waiting)
            {
                if (waiting[player] == turn.Task)
                    waiting.Remove(player);
            }

            turn.SetResult();
        }
    }

    private async Task<byte[]> SealAsync(string password, byte[] salt)
    {
        await sealing.WaitAsync();
        try
        {
            return OuterAccountTable.Seal(password, salt);
        }
        finally
        {
            sealing.Release();
        }
    }
}
