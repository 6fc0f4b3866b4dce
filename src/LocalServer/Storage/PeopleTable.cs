using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Solvane.LocalServer.Storage;

/// <summary>
/// What is asked of many players at once, so that nobody has to open all their documents for it. It follows
/// each player's document by itself.
/// </summary>
public sealed partial class PeopleTable
{
    /// <summary>The kind of players' documents.</summary>
    internal const string Kind = "player";

    private readonly Sql sql;

    /// <summary>What the changes of a store have read last.</summary>
    private readonly StrongBox<KnownScores?> scores;

    internal PeopleTable(Sql sql, StrongBox<KnownScores?> scores) => (this.sql, this.scores) = (sql, scores);

    /// <summary>How a name is looked up, whatever letters it is written with. Those that look the same are the same.</summary>
    public static string Fold(string name) => StringUtils.ToVisible(name).ToUpperInvariant();

    /// <summary>Whether anybody else is called so, or seems to be. Clients show a mere number where no name was chosen.</summary>
    public bool IsTaken(string name, long player)
    {
        string look = LookAlikes.Simplify(name);
        return NameOfUnnamed().IsMatch(look) || HasTag(look) || sql.First(
            "SELECT 1 FROM people WHERE (name = $1 OR look = $2) AND id <> $3 LIMIT 1", _ => true, Fold(name), look, player);
    }

    /// <summary>
    /// Whether the name has the tag of an alliance in brackets. So reports and the map tell who belongs to one, and whoever raids others as
    /// "Joel [SRD]" would bring their revenge upon Joel and that alliance.
    /// </summary>
    private bool HasTag(string look) => InBrackets().Matches(look).Any(part => sql.First(
        "SELECT 1 FROM documents WHERE kind = 'alliance' AND look(json ->> '$.tag') = $1 LIMIT 1", _ => true, part.Groups[1].Value));

    /// <summary>
    /// Whose names, as others see them, have this part. The shortest come first: whoever is called exactly so must be among them.
    /// </summary>
    public List<long> Search(string part, int most)
    {
        string folded = Fold(part).Trim();
        // "Müller" has "mull", too. Where all letters are plain ones, nobody needs to look as closely.
        return sql.All(
            """
            SELECT id FROM (SELECT id, name, CASE WHEN name GLOB '*[^0-9]*' THEN name ELSE 'PLAYER#' || name END AS shown FROM people)
                WHERE INSTR(shown, $1) OR (($3 OR shown GLOB '*[^ -~]*') AND has_part(shown, $1))
                ORDER BY name <> $1, LENGTH(shown), id LIMIT $2
            """,
            row => row.GetInt64(0), folded, most, !Ascii.IsValid(folded));
    }

    public int Count(long realm) => sql.First("SELECT COUNT(*) FROM people WHERE realm = $1", row => row.GetInt32(0), realm);

    /// <summary>The next players of a realm, in the order of their numbers.</summary>
    /// <param name="realm">Where they are.</param>
    /// <param name="last">Who was named last; 0 for nobody.</param>
    /// <param name="most">How many there may be.</param>
    public List<long> FindInRealm(long realm, long last, int most) => sql.All(
        "SELECT id FROM people WHERE realm = $1 AND id > $2 ORDER BY id LIMIT $3", row => row.GetInt64(0), realm, last, most);

    /// <summary>The place of a player in the realm by power: 0 for the first, -1 for whoever has none.</summary>
    public int FindPlace(long realm, long player) => sql.First(
        """
        SELECT (SELECT COUNT(*) FROM people WHERE realm = $1 AND (power > own.power OR (power = own.power AND id < own.id)))
            FROM people own WHERE id = $2 AND realm = $1 AND power > 0
        """,
        row => (int?)row.GetInt32(0), realm, player) ?? -1;

    /// <summary>The strongest player of a realm; null for an empty one.</summary>
    public long? FindStrongest(long realm) =>
        sql.First("SELECT id FROM people WHERE realm = $1 ORDER BY power DESC, id LIMIT 1", row => (long?)row.GetInt64(0), realm);

    /// <summary>The alliance whose members in a realm are the strongest together; null for none.</summary>
    public long? FindStrongestAlliance(long realm) => sql.First(
        "SELECT alliance FROM people WHERE realm = $1 AND alliance IS NOT NULL GROUP BY alliance ORDER BY SUM(power) DESC, MIN(id) LIMIT 1",
        row => (long?)row.GetInt64(0), realm);

    /// <summary>How many members an alliance has, and how strong they are together.</summary>
    public (int Members, long Power) SumUp(long alliance) => sql.First(
        "SELECT COUNT(*), COALESCE(SUM(power), 0) FROM people WHERE alliance = $1", row => (row.GetInt32(0), row.GetInt64(1)), alliance);

    /// <summary>The players with a title in a realm: this one, or any.</summary>
    public List<long> FindTitled(long realm, string? title = null) => sql.All(
        "SELECT id FROM people WHERE realm = $1 AND title IS NOT NULL AND title = COALESCE($2, title) ORDER BY id",
        row => row.GetInt64(0), realm, title);

    /// <summary>The members of some alliances who are in a realm.</summary>
    public List<long> FindAllies(long realm, IEnumerable<long> alliances) => sql.All(
        "SELECT id FROM people WHERE realm = $1 AND alliance IN (SELECT value FROM json_each($2)) ORDER BY id",
        row => row.GetInt64(0), realm, $"[{string.Join(',', alliances)}]");

    /// <summary>
    /// A number that each change of a player's document draws anew, so that nobody has to read it to see whether it is still the same.
    /// </summary>
    public long? FindVersion(long player) => sql.First("SELECT version FROM people WHERE id = $1", row => (long?)row.GetInt64(0), player);

    /// <summary>The points in challenges of all who have some, and of the neighbours: as much of their documents as that takes.</summary>
    internal KnownScores ReadScores() => scores.Value ??= new KnownScores(
        sql.All("SELECT scores FROM standings WHERE scores IS NOT NULL ORDER BY player", row => JsonData.Parse(row.GetString(0))!));

    /// <summary>Somebody has other points, or what was changed is taken back.</summary>
    internal void ForgetScores() => scores.Value = null;

    /// <summary>What the rankings of a realm count: as much of its players' documents as is needed for it.</summary>
    /// <param name="realm">Where the players are.</param>
    /// <param name="mention">What must stand there: to read those of thousands takes many times as long as to look for a word.</param>
    internal List<JsonData> ListDeeds(long realm, string mention = "") => sql.All(
        """
        SELECT deeds FROM standings
        WHERE player IN (SELECT id FROM people WHERE realm = $1) AND ($2 = '' OR instr(deeds, $2)) ORDER BY player
        """,
        row => JsonData.Parse(row.GetString(0))!, realm, mention);

    /// <summary>Whether the player's record is damaged, so that nothing can happen to them. Only such players have no standing.</summary>
    public bool IsSetAside(long player) => sql.First(
        "SELECT 1 FROM people WHERE id = $1 AND id NOT IN (SELECT player FROM standings)", _ => true, player);

    internal List<long> FindSetAside() =>
        sql.All("SELECT id FROM people WHERE id NOT IN (SELECT player FROM standings)", row => row.GetInt64(0));

    /// <summary>What is still known of such a player, as a document with all that others look for.</summary>
    internal JsonData DescribeSetAside(long player) => new()
    {
        [WireWords.Uid] = player,
        ["name"] = sql.First("SELECT name FROM people WHERE id = $1", row => row.IsDBNull(0) ? null : row.GetString(0), player),
        ["cities"] = JsonData.NewArray([new JsonData { [WireWords.Uid] = 0, ["structures"] = JsonData.NewArray() }]),
    };

    /// <summary>The player keeps the name, and is in no realm or alliance any more.</summary>
    internal void SetAside(long player)
    {
        sql.Run(
            """
            INSERT INTO people (id, power) VALUES ($1, 0)
                ON CONFLICT DO UPDATE SET realm = NULL, alliance = NULL, power = 0, title = NULL, version = random()
            """,
            player);
        sql.Run("DELETE FROM standings WHERE player = $1", player);
        ForgetScores();
    }

    /// <summary>Notes what a player's document tells now.</summary>
    internal void Follow(long player, JsonData document)
    {
        FollowName(player, document);
        string? points = Standing.DescribeScores(player, document);
        if (!sql.First("SELECT TRUE FROM standings WHERE player = $1 AND scores IS $2", _ => true, player, points))
            ForgetScores();
        sql.Run(
            """
            INSERT INTO standings (player, scores, deeds) VALUES ($1, $2, $3)
                ON CONFLICT DO UPDATE SET scores = $2, deeds = $3 WHERE scores IS NOT $2 OR deeds <> $3
            """,
            player, points, Standing.DescribeDeeds(document));
    }

    private void FollowName(long player, JsonData document) => sql.Run(
        """
        INSERT INTO people (id, name, look, realm, alliance, power, title, version)
            VALUES ($1, fold($2), look($2), $3, $4, $5, $6, random())
        ON CONFLICT DO UPDATE SET
            name = fold($2), look = look($2), realm = $3, alliance = $4, power = $5, title = $6, version = random()
        """,
        player, document["name"].GetString(warn: false), Number(document["realm"]), Number(document["alliance"]),
        document["power"].GetLong(warn: false), document["title"].Get("subtype").GetString(warn: false));

    [GeneratedRegex("^(player#)?[0-9]+$")]
    private static partial Regex NameOfUnnamed();

    [GeneratedRegex(@"\p{Ps}\s*(\w+)\s*\p{Pe}")]
    private static partial Regex InBrackets();

    private static object? Number(JsonData? number) => number == null ? null : number.GetLong(warn: false);
}
