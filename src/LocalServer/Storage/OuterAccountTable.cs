using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Storage;

/// <summary>An account that players can link to theirs.</summary>
/// <param name="Field">The kind of account, as in a player's document: "facebook_id".</param>
/// <param name="Id">Its id, which players keep.</param>
/// <param name="Name">What its owner signs in with.</param>
/// <param name="Player">Who has linked it; null for nobody.</param>
public sealed record OuterAccount(string Field, string Id, string Name, long? Player);

/// <summary>
/// The accounts of the services that this server stands in for, each with a password. Neither passwords nor tokens can be read back.
/// </summary>
public sealed class OuterAccountTable(Sql sql)
{
    /// <summary>Whoever plays on several computers is signed in on each of them.</summary>
    public const int MostSignIns = 8;

    /// <summary>Each player has a few gifts a day from them. A crowd in everybody's list would hold up all who play.</summary>
    private const int MostLinked = 100;

    private const int Rounds = 100_000;
    private const int Length = 32;
    private const string Columns = "SELECT field, id, name, player FROM outer_accounts";

    /// <summary>What a password has to be sealed with for this account; for a new one something new.</summary>
    public byte[] FindSalt(string field, string name) =>
        sql.First("SELECT salt FROM outer_accounts WHERE field = $1 AND name = $2", row => row.GetFieldValue<byte[]>(0),
            field, FindSpelling(field, name))
        ?? RandomNumberGenerator.GetBytes(Length);

    /// <summary>Takes long on purpose, so nobody should have to wait for it: it needs no store.</summary>
    public static byte[] Seal(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, Length);

    /// <inheritdoc cref="SignIn(string, string, byte[], byte[])"/>
    public (OuterAccount Account, string Token)? SignIn(string field, string name, string password) =>
        FindSalt(field, name) is var salt ? SignIn(field, name, salt, Seal(password, salt)) : null;

    /// <summary>Opens an account with the first sign-in under its name.</summary>
    /// <param name="field">The kind of account.</param>
    /// <param name="name">Whose it is, however it is written.</param>
    /// <param name="salt">As <see cref="FindSalt"/> has told.</param>
    /// <param name="password">What the owner has typed, sealed with it.</param>
    /// <returns>The account and a new token, which ends the oldest of too many; null for a wrong password.</returns>
    public (OuterAccount Account, string Token)? SignIn(string field, string name, byte[] salt, byte[] password)
    {
        name = FindSpelling(field, name);
        sql.Run(
            "INSERT INTO outer_accounts (field, name, id, salt, password) VALUES ($1, $2, $3, $4, $5) ON CONFLICT DO NOTHING",
            field, name, RandomNumberGenerator.GetHexString(16, lowercase: true), salt, password);
        byte[]? known = sql.First(
            "SELECT password FROM outer_accounts WHERE field = $1 AND name = $2", row => row.GetFieldValue<byte[]>(0), field, name);
        if (!CryptographicOperations.FixedTimeEquals(known, password))
            return null;

        OuterAccount account = sql.First($"{Columns} WHERE field = $1 AND name = $2", Read, field, name)!;
        string token = RandomNumberGenerator.GetHexString(Length, lowercase: true);
        sql.Run("INSERT INTO outer_tokens (token, account) VALUES ($1, $2)", Hash(token), account.Id);
        sql.Run(
            """
            DELETE FROM outer_tokens WHERE account = $1
                AND id <= (SELECT id FROM outer_tokens WHERE account = $1 ORDER BY id DESC LIMIT 1 OFFSET $2)
            """,
            account.Id, MostSignIns);
        return (account, token);
    }

    public OuterAccount? Find(string field, string id) => sql.First($"{Columns} WHERE field = $1 AND id = $2", Read, field, id);

    /// <summary>The account that a token was given for.</summary>
    public OuterAccount? FindByToken(string field, string token) =>
        sql.First($"{Columns} WHERE field = $1 AND id = (SELECT account FROM outer_tokens WHERE token = $2)", Read, field, Hash(token));

    /// <summary>The accounts of a kind that belong to players; of very many, those whose players were here last.</summary>
    public List<OuterAccount> Linked(string field) => sql.All(
        """
        SELECT field, id, name, player FROM (
            SELECT field, outer_accounts.id, name, player FROM outer_accounts LEFT JOIN players ON players.id = player
                WHERE field = $1 AND player IS NOT NULL ORDER BY left_time = 0 DESC, left_time DESC LIMIT $2)
            ORDER BY name COLLATE NOCASE
        """,
        Read, field, MostLinked);

    /// <summary>Gives an account to a player, who has one of each kind.</summary>
    public void Link(OuterAccount account, long player)
    {
        Unlink(account.Field, player);
        sql.Run("UPDATE outer_accounts SET player = $3 WHERE field = $1 AND id = $2", account.Field, account.Id, player);
    }

    public void Unlink(string field, long player) =>
        sql.Run("UPDATE outer_accounts SET player = NULL WHERE field = $1 AND player = $2", field, player);

    /// <summary>
    /// How the account's name was written first. The database itself knows small letters and capitals for the same only in plain Latin,
    /// so worlds may have two accounts that differ in nothing else.
    /// </summary>
    private string FindSpelling(string field, string name) =>
        sql.First("SELECT name FROM outer_accounts WHERE field = $1 AND name = $2", row => row.GetString(0), field, name)
        ?? sql.First(
            "SELECT name FROM outer_accounts WHERE field = $1 AND fold(name) = $2", row => row.GetString(0), field, PeopleTable.Fold(name))
        ?? name;

    private static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));

    private static OuterAccount Read(SqliteDataReader row) =>
        new(row.GetString(0), row.GetString(1), row.GetString(2), row.IsDBNull(3) ? null : row.GetInt64(3));
}
