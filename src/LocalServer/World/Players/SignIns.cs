using System.Globalization;
using System.Security.Cryptography;

namespace Solvane.LocalServer.World;

/// <summary>
/// Sign-ins with accounts elsewhere that are under way in the browser: one for each player, known by a secret code. They are stored, since
/// the game waits for their end also while the server starts anew.
/// </summary>
internal static class SignIns
{
    private const string Kind = "sign_in";

    /// <summary>A new code for the player; earlier ones no longer count.</summary>
    /// <param name="store">Keeps it.</param>
    /// <param name="player">Who is about to sign in.</param>
    /// <param name="account">With what, if that is clear already.</param>
    public static string Begin(StoreChange store, long player, OuterAccount? account = null)
    {
        string code = string.Create(CultureInfo.InvariantCulture, $"{player}-{RandomNumberGenerator.GetHexString(32, lowercase: true)}");
        Write(store, player, code, account);
        return code;
    }

    /// <summary>Whose sign-in a code is for; null for an unknown one.</summary>
    public static long? FindPlayer(StoreChange store, string code) =>
        long.TryParse(code.Split('-')[0], NumberStyles.None, CultureInfo.InvariantCulture, out long player)
        && Read(store, code, player) != null
            ? player
            : null;

    /// <summary>The browser is done.</summary>
    public static void Complete(StoreChange store, string code, OuterAccount account)
    {
        if (FindPlayer(store, code) is { } player)
            Write(store, player, code, account);
    }

    /// <summary>The account with which this player has signed in, and only this one.</summary>
    public static OuterAccount? Find(StoreChange store, string code, long player) =>
        Read(store, code, player) is { } known && known[WireWords.Field] is { } field
            ? store.OuterAccounts.Find((string)field, (string)known[WireWords.Id])
            : null;

    /// <summary>Whose city the account opened when the player signed in; 0 for nobody's.</summary>
    public static long FindOwner(StoreChange store, string code, long player) =>
        Read(store, code, player).Get(WireWords.Player).GetLong(warn: false);

    /// <summary>What was to be done with it is done.</summary>
    public static void End(StoreChange store, long player) => store.Documents.Delete(Kind, player);

    /// <summary>Tells a player that a city on another device has taken their account: it has no id here any longer.</summary>
    public static void TellLoss(StoreChange store, long player, OuterAccount account) =>
        store.Events.Add(player, WireWords.PlayerThirdParty, new JsonData
        {
            [WireWords.Code] = "", [WireWords.Field] = account.Field, [WireWords.Id] = "", ["name"] = account.Name,
        });

    /// <summary>What a player who was away has not heard of. A snapshot does not show that there was an account.</summary>
    public static StoredEvent[] FindLosses(StoreChange store, long player) =>
        [.. store.Events.Waiting(player, type: WireWords.PlayerThirdParty).Where(one => (string)one.Data[WireWords.Id] == "")];

    private static JsonData? Read(StoreChange store, string code, long player) =>
        store.Documents.Read(Kind, player) is { } known && (string)known[WireWords.Code] == code ? known : null;

    private static void Write(StoreChange store, long player, string code, OuterAccount? account)
    {
        var document = new JsonData { [WireWords.Code] = code };
        if (account != null)
            (document[WireWords.Field], document[WireWords.Id]) = (account.Field, account.Id);
        if (account?.Player is { } owner)
            document[WireWords.Player] = owner;
        store.Documents.Write(Kind, player, document);
    }
}
