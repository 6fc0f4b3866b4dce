/*
 * Offers two ways to find alliances: a text search that reports through a callback, and a request
 * for recommendations that reports through an event slot. Both turn the results in the answer into
 * a list with the same GetList helper. ValidateSearchText is static, so the text can be checked
 * without creating a task, and Validate applies the same rules before the search.
 */
using System.Text.RegularExpressions;

namespace Solvane.GameModel.Tasks;

/// <summary>Gets the alliances that a search has found.</summary>
public interface IAllianceSearchCallback
{
    void SearchSuccess(List<Alliance> alliances);

    void SearchFail();
}

/// <summary>Finds alliances of a realm by name or tag.</summary>
public sealed class AllianceSearchTask(long realmUid, string? nameTagSearch, IAllianceSearchCallback callback) : AnsweredTask
{
    /// <summary>
    /// Accepts three or four capitals or digits, or one to three words of 3 to 16 characters in
    /// total with single whitespace between them. "Red Fox Clan" matches with 12 characters; "a b c
    /// d" fails with its fourth word, and "Red  Fox" with its double space.
    /// </summary>
    public const string TagNamePattern = @"^([A-Z0-9]{3,4}|(?=.{3,16}$)\S+(\s\S+)?(\s\S+)?)$";

    protected override bool IsQuestion => true;

    public static SearchValidationResult ValidateSearchText(string? text)
    {
        if (text == null)
            return SearchValidationResult.EmptyText;
        if (Alliance.GetConstraint("name") is not { } name || Alliance.GetConstraint("tag") is not { } tag)
            return SearchValidationResult.ContainsInvalidText;
        // The text may be a name or a tag, so it is too long only when it exceeds both limits. If
        // names allowed 16 characters and tags 4, a text of 10 would pass as a name. The lower
        // limits work the same way.
        if (text.Length > name.maxLength && text.Length > tag.maxLength)
            return SearchValidationResult.SearchTooLong;
        if (text.Length < name.minLength && text.Length < tag.minLength)
            return SearchValidationResult.SearchTooShort;
        // The pattern alone would let a trailing line feed through, because $ also matches just
        // before one.
        return StringUtils.ContainsControlCharacters(text) || !Regex.IsMatch(text, TagNamePattern)
            ? SearchValidationResult.ContainsInvalidText
            : SearchValidationResult.Success;
    }

    public override bool Validate() =>
        Player.GetCurrentPlayer() != null && realmUid > 0 && ValidateSearchText(nameTagSearch) == SearchValidationResult.Success;

    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(WireWords.Search)
        .Add(WireWords.RealmUid, realmUid)
        .Add(WireWords.AllianceNameTagSearch, nameTagSearch)
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (request.Answer.Get(WireWords.Results) is not { } results)
            return;
        // An empty list counts as a failure, so SearchFail also covers a search that found
        // nothing.
        if (this.GetList<Alliance, AllianceMold>(results) is { Count: > 0 } found)
            callback.SearchSuccess(found);
        else
            callback.SearchFail();
    }
}

/// <summary>Asks which alliances would suit the player.</summary>
public sealed class AllianceRetrieveRecommendedTask : QueryTask<List<Alliance>>
{
    /// <summary>The list is both sender and argument; null when there is none.</summary>
    public EventSlot<List<Alliance>?> RecommendRetrieveEvent => Answered;

    public override bool Validate()
    {
        if (!base.Validate())
            return false;
        // Recommendations need a realm, so a player without one is refused before anything is
        // sent.
        if (Player.GetCurrentPlayer()!.realmUID.HasUniqueId())
            return true;
        LogUtils.LogError("Player does not have a realm when recommended alliance call is made.");
        return false;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(WireWords.Recommend).Build();

    protected override void Read(JsonData? data) => Answer(this.GetList<Alliance, AllianceMold>(data.Get(WireWords.Results)));
}
